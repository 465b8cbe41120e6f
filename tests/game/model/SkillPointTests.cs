namespace Game.Tests.Model;

public sealed class SkillPointTests
{
    const int Boxer = 1001;

    PlayerAccountData _player = null!;
    AccountCharacterData _boxer = null!;

    [SetUp]
    public void Fill()
    {
        XmlUtil.ReleaseTables();
        SkillTable.Instance.Fill(new()
        {
            Skills =
            [
                Skill(1, parents: "0", unlock: 3), Skill(2, parents: "1", unlock: 2), Skill(3, parents: "-1,-7", unlock: 4),
            ],
            SkillAbilities = [.. Enumerable.Range(0, 4)
                .Select(level => new SkillAbilityItemData { Ability_ID = 50, Level = level, UpgradePriceValue = 10 + level })],
            skillPresetDataList = [new() { PresetType = SkillPresetType.ABSENCE }],
        });

        _player = new();
        _player.InitPresetCharacterInfoList([new() { Character_id = Boxer, Main = true, skillpoint = 33 }]);
        _boxer = _player.GetCharacterData(Boxer)!;
    }

    [TearDown]
    public void Empty() => XmlUtil.ReleaseTables();

    [Test]
    public void SkillsOpenOneAfterAnother()
    {
        Assert.That(_boxer.IsUnlockSkill(1), Is.False, "the player's level opens the first skill");
        _player.InitWithProfileData(new() { Level = 3 });
        Assert.That((_boxer.IsUnlockSkill(1), _boxer.IsUnlockSkill(2)), Is.EqualTo((true, false)));

        _boxer.AddOwnedSkill(new() { Skill_ID = 1, AbilityLevel_1 = 2 });
        Assert.That((_boxer.IsUnlockSkill(2), _boxer.IsUnlockSkill(3)), Is.EqualTo((true, true)),
            "a group counts by category and by punch");
    }

    [Test]
    public void PointsAreCountedWhetherSpentOrNot()
    {
        _player.InitWithProfileData(new() { Level = 3 });
        _boxer.AddOwnedSkill(new() { Skill_ID = 1, AbilityLevel_1 = 2 });

        Assert.That(_boxer.GetTotalSkillPoint(), Is.EqualTo(33 + 5 + 10 + 11));
    }

    static SkillItemData Skill(int id, string parents, int unlock) => new()
    {
        Skill_ID = id, Parent_Skill_ID_STR = parents, Unlock_LV = unlock, PurchasePriceValue = 5, strAbilityId_01 = "50",
        Category = SkillCategoryType.COUNTER, Control = SkillControlType.HOOK,
    };
}
