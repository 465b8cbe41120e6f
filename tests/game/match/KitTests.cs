using Game.Match.Waiting;
using Game.Tests.UI;

namespace Game.Tests.Match;

/// <summary>What a boxer brings into the ring, as the room before the match tells it.</summary>
public sealed class KitTests
{
    const int Gloves = 901, Guard = 902, Plain = 903;

    [TestCase(new[] { Gloves, Plain }, "star")]
    [TestCase(new[] { Plain, Guard }, "protector")]
    [TestCase(new[] { Plain }, "")]
    public void AnyPieceMayBringTheMegaPunch(int[] worn, string punch)
    {
        using var screens = new TestScreens();
        ConstantTable.Items[ConstantsType.GearDefaultMaxLV] = ConstantTable.Items[ConstantsType.GearUpgradeAddMaxLV] = 5;
        foreach (var id in new[] { Gloves, Guard, Plain })
        {
            GearItemTable.Items[id] = new() { itemID = id, gearItemType = id == Guard ? GearItemType.ARMOR : GearItemType.GLOVE, rarity = 1 };
            SkillTable.Items[id] = new() { Skill_ID = (short)id, Skill_Type = SkillType.MEGAPUNCH, Skill_ImgName = id == Guard ? "protector" : "star" };
        }
        GameItemTable.Instance.Build(new());
        GearOptionTable.Instance.Fill(new()
        {
            items = [.. new[] { Gloves, Guard }.Select(id => new GearOption { OptionGroupID = 1, ID = id, Type = GearOptionType.MEGAPUNCH_SKILL, Param = $"{id}", valueLevels = "1" })],
        });
        var player = new BasePlayerDataBuilder(new MatchUserProfile
        {
            Character_preset_data = new() { Character_id = 1001, Main = true },
            GearItems = [.. worn.Select(id => new GearItem { sn = id, id = id, level = 1, MainOption_ID = id == Plain ? 0 : GearOption.MakeOptionId(1, id) })],
        }).Build()!;
        var row = ResourceManager.LoadPrefab("prefabs/ui/popups/GroupMatchPopup")!.Copy(screens.root).GetBelow<OpponentPreviewGlove>(hiddenToo: true)!;

        row.Init(player.ToOpponentData(OpponentType.Target));

        Assert.That(row._opponentSkill.sceneObject.active ? row._opponentSkill.icon.spriteName : "", Is.EqualTo(punch));
    }

    /// <summary>A player's boxers share one list of chips.</summary>
    [Test]
    public void HeBringsOnlyHisOwnChips()
    {
        var player = new BasePlayerDataBuilder(new MatchUserProfile
        {
            Character_preset_data = new() { Character_id = 1001, Main = true },
            BioList = [new() { item_id = 8001, equip_character_id = 1001 }, new() { item_id = 8002, equip_character_id = 1002 }, new() { item_id = 8003 }],
        }).Build()!;

        Assert.That(player.ToOpponentData(OpponentType.Target).bioslot.Select(chip => chip.item_id), Is.EqualTo(new[] { 8001 }));
    }
}
