using Game.Tests.UI;

namespace Game.Tests.Features.Gear;

public sealed class GloveWeightTests
{
    /// <summary>Two legendary pairs of 6 are worn, and the third one may fill the limit.</summary>
    [TestCase(17, Rarity.Legendary, false)]
    [TestCase(18, Rarity.Legendary, true)]
    [TestCase(18, Rarity.OverPower, false)]
    [TestCase(19, Rarity.OverPower, true)]
    [TestCase(0, Rarity.OverPower, true, Description = "the server has told no limit")]
    public void ThreePairsWeighNoMoreThanAllowed(int limit, Rarity third, bool fits)
    {
        const int Ben = 1002;
        using var screens = new TestScreens();
        foreach (var rarity in new[] { Rarity.Legendary, Rarity.OverPower })
            GearItemTable.Items[(int)rarity] = new() { itemID = (int)rarity, gearItemType = GearItemType.GLOVE, rarity = (int)rarity };
        GameItemTable.Instance.Build(new());
        var it = new Intent
        {
            { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", GloveCost = limit } },
            { AccountPlayerDataBuilder.PRESET_CHARACTER_INFO, new List<PresetChacterInfo> { new() { Character_id = Ben, Main = true } } },
            { QuorinsInventory.GEAR_LIST, [new() { sn = 1, id = (int)Rarity.Legendary }, new() { sn = 2, id = (int)Rarity.Legendary }, new() { sn = 3, id = (int)third }] },
            {
                AccountPlayerDataBuilder.EQUIPPED_GEAR_SLOT,
                [new() { Character_id = Ben, SlotIdx = (byte)GearSlotType.GLOVE_SLOT1, GloveSn = 1 }, new() { Character_id = Ben, SlotIdx = (byte)GearSlotType.GLOVE_SLOT2, GloveSn = 2 }]
            },
        };
        QuorinsInventory.Instance.Init(it);
        AccountDataManager.instance.Init(it);

        Assert.That(GameItemManager.CheckGloveCost(3, GearSlotType.GLOVE_SLOT3, Ben), Is.EqualTo(fits));
    }
}
