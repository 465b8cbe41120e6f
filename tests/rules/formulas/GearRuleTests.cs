/*
 * Tests the rules for gear: level limits, experience, prices, options and places. MakeTables fills
 * small tables before each test, and the tests call CommonLogicFunc, GearOption or a table
 * directly and compare with worked numbers. Some build one more table for themselves. Items,
 * options and upgrade rows refer to each other by number, so a changed row can move the results of
 * several tests.
 */
namespace Rules.Tests.Formulas;

/// <summary>
/// The tests fill tables that exist once for the whole process.
/// </summary>
[NonParallelizable]
public sealed class GearRuleTests
{
    TestTables _tables = null!;

    [SetUp]
    public void MakeTables()
    {
        _tables = new(
            (ConstantsType.GearDefaultMaxLV, 10), (ConstantsType.GearUpgradeAddMaxLV, 5),
            (ConstantsType.SameTypeExpBonus, 20), (ConstantsType.UniqueUpgradeIDExpBonus, 50),
            (ConstantsType.GloveUpgradeMaxExp, 100), (ConstantsType.DefaultGradeUpPrice, 1000), (ConstantsType.RarityGradeUpPriceUpHandler, 0.5),
            (ConstantsType.GloveOptionChange_Rarity_6, 60), (ConstantsType.GloveOptionChange_Rarity_7, 70));
        _tables.Build(GearItemTable.Instance, new GearItemContainer
        {
            items =
            [
                new() { itemID = 21001, rarity = 1, UniqueUpgradeID = 1, mainOptionType = MainOptionType.HP },
                new() { itemID = 23003, rarity = 3 }, new() { itemID = 25004, rarity = 5 },
                new() { itemID = 26002, rarity = 6, UniqueUpgradeID = 2, mainOptionType = MainOptionType.HP },
            ],
        });
        // The first row mixes 0 and -5 into its values on purpose: both are dropped on loading,
        // which leaves 10, 20 and 30 as levels 1 to 3.
        _tables.Build(GearOptionTable.Instance, new GearOptionContainer
        {
            items =
            [
                new() { OptionGroupID = 1, ID = 5, Type = GearOptionType.STAT_LEVEL, Param = "3", valueLevels = "10,20,0,-5,30" },
                new() { OptionGroupID = 2, ID = 6, Type = GearOptionType.GLOVE_LEVELUP_PRICE_BONUS, GroupType = GearOptionGroupType.SUB, Rarity = 5, valueLevels = "10" },
                new() { OptionGroupID = 3, ID = 7, IsMaxRarity = true, valueLevels = "1" },
            ],
        });
        // The key fits the gloves of GlovesLearnFromGloves: rarity 6 at level 3, fed with rarity 1
        // at level 1.
        _tables.Build(GearUpgradeTable.Instance, new GearUpgradeContainer { items = [new() { key = "6|3|1|1", UpgradeExp = 100, UpgradePrice = 1000 }] });
        _tables.Build(GameCustomTable.Instance, new GameCustomContainer { items = [new() { ItemKey = "ZR_GLOVE_UPGRADE_EXP_RATE_HP_6", ItemValue = "1.1" }] });
    }

    [TearDown]
    public void RemoveTables() => _tables.Dispose();

    /// <summary>
    /// Grade 1 ends at 10 and each further grade adds 5, so grade 6 gives 10 + 5 x 5 = 35. Grades
    /// below 1 count as 1, and very high ones stop at 50.
    /// </summary>
    [TestCase(0, 10)]
    [TestCase(1, 10)]
    [TestCase(3, 20)]
    [TestCase(5, 30)]
    [TestCase(6, 35)]
    [TestCase(7, 40)]
    [TestCase(99, 50)]
    [TestCase(100, 50)]
    public void RareGearGrowsFurther(int rarity, int level) => Assert.That(CommonLogicFunc.GetGearCurMaxUpgradeLevel(rarity), Is.EqualTo(level));

    /// <summary>
    /// Above the highest grade with a price, that price goes on: 99 costs 70 like grade 7.
    /// </summary>
    [TestCase(6, 60)]
    [TestCase(99, 70)]              // no gloves change for nothing
    [TestCase(100, 70)]
    public void NewOptionsForDiamondsHaveAPriceInEachGrade(int rarity, int price) =>
        Assert.That(CommonLogicFunc.GetGloveOptionChangeCost(new() { rarity = rarity }, isRetry: false, GloveFixedOption.None), Is.EqualTo(price));

    /// <summary>
    /// A level takes 100. 40 + 124 = 164 makes one level and leaves 64. 40 + 186 = 226 would leave
    /// 26 after two, but 20 is the limit for rarity 3, so the experience is set to 100.
    /// </summary>
    [TestCase(124, 19, 64)]
    [TestCase(186, 20, 100)]        // the last level stays full
    public void ExperienceFillsLevelAfterLevel(int gained, int level, int exp) =>
        Assert.That(CommonLogicFunc.CalcGloveLevelUp(new() { id = 23003, level = 18, Exp = 40 }, gained), Is.EqualTo(((byte)level, (byte)exp)));

    [Test]
    public void LocksAndGradesMakeWorkDearer()
    {
        var (table, twoLocks) = (GearOptionChangeTable.Instance, new GearOptionFixRate { PriceRate = 2.5, OCoinRate = 1.5, ValuePriceRate = 1.25 });
        // The results are whole numbers: 25 x 1.5 = 37.5 becomes 38, and 70 x 1.25 = 87.5 becomes
        // 88.
        Assert.That((table.CalcPrice(twoLocks, 1200), table.CalcOCoin(twoLocks, 25), table.CalcValuePrice(twoLocks, 70)), Is.EqualTo((3000, 38, 88)));
        // Grade 5 stands four above the first: 1000 x (1 + 4 x 0.5) = 3000.
        Assert.That(CommonLogicFunc.GetGearGradeUpPrice(GearItemTable.Instance.Get(25004)!), Is.EqualTo(3000));
    }

    [TestCase(0, 0)]
    [TestCase(1, 4)]
    [TestCase(3, 12)]
    public void EachOfTheBestOptionsLeavesCoins(int best, int coins)
    {
        _tables.Build(GearOptionChangeTable.Instance, new GearOptionChangeContainer { items = [new() { OptionChangeID = 1, Gear_Grade = 3, Dismantle_OCoin = 4 }] });
        var gear = new GearItem { id = 23003, MainOption_ID = GearOption.MakeOptionId(1, 5) };
        // Slots 1 to 3 hold the further options. The main option isn't of the highest rarity, so
        // with best = 0 nothing is paid.
        for (var slot = 1; slot <= best; slot++)
            gear.SetOptionId(slot, GearOption.MakeOptionId(3, 7));

        Assert.That(CommonLogicFunc.GetGearDismantleCount(gear, gear.GearItemData!), Is.EqualTo(coins));
    }

    [Test]
    public void GlovesLearnFromGloves()
    {
        var glove = new GearItem { id = 26002, level = 3 };
        var material = new GearItem { id = 21001, level = 1, Option2_ID = GearOption.MakeOptionId(2, 6) };

        // The row's 100 times the rate of 1.1 is 110. Both gloves have HP as main option, which
        // brings 20 percent, and the season 5; their UniqueUpgradeID differs, so the 50 stay out.
        // 110 x 1.25 = 137.5 is rounded to 138.
        Assert.That(CommonLogicFunc.GetGloveLevelUpExp(glove, material, staffbonus: false, seasonBonus: 5, vipBonus: 0), Is.EqualTo(138m), "110 and 25 %");
        // Two materials at 1000 each, less the 10 percent from the option that they carry.
        Assert.That(CommonLogicFunc.GetGloveLevelUpPrice(glove, material, material), Is.EqualTo(1800m));
    }

    [Test]
    public void OptionsFollowTheLevelOfTheirGear()
    {
        var option = GearOptionTable.Instance.GetOption(1, 5)!;
        var glove = new GearItem { id = 26002, level = 2, MainOption_ID = GearOption.MakeOptionId(1, 5), Option1_ID = GearOption.MakeOptionId(2, 6) };

        Assert.That(option.OptionValues, Is.EqualTo(new[] { 10, 20, 30 }));
        // GetOptionValue counts from 1, gives 0 for level 0 and stays at the last value beyond the
        // end; GetValueFromLevelIndex gives 0 there instead.
        Assert.That((option.GetOptionValue(9), option.GetOptionValue(0), option.GetValueFromLevelIndex(9)), Is.EqualTo((30, 0, 0)));
        Assert.That(CommonLogicFunc.GetMainGloveStat(glove), Is.EqualTo(20));
        Assert.That((glove.MaxLevel, glove.Rarity), Is.EqualTo((35, 6)));
    }

    /// <summary>
    /// The ID fills the upper 32 bits and the group the lower: 50012 x 2^32 + 1001. A negative ID
    /// makes the whole number negative and still has to come back unchanged.
    /// </summary>
    [TestCase(1001, 50012, 214799904408553)]
    [TestCase(2002, -3, -12884899886)]
    public void AnOptionAndItsGroupMakeOneNumber(int group, int id, long packed)
    {
        Assert.That(GearOption.MakeOptionId(group, id), Is.EqualTo(packed));
        GearOption.ParseOptionId(packed, out var againGroup, out var againId);
        Assert.That((againGroup, againId), Is.EqualTo((group, id)));
    }

    [Test]
    public void RareLuckIsTold()
    {
        // The three lists are read by position: a glove of rarity 6 needs 2 options of rarity 5,
        // while the 1 belongs to rarity 4. One rare option therefore isn't enough below.
        _tables.Build(SystemMessageTable.Instance, new SystemMessageContainer
        {
            items = [new() { Type = eSystemMessageType.GEAROPTION_CHANGE, _Values = "4,6", _Values2 = "3,5", _Values3 = "1,2" }],
        });
        var rare = GearOption.MakeOptionId(2, 6);
        var glove = new GearItem { id = 26002, Option1_ID = rare };

        Assert.That(SystemMessageTable.Instance.CheckSystemMsg(eSystemMessageType.GEAROPTION_CHANGE, glove), Is.False);
        glove.Option2_ID = rare;
        Assert.That(SystemMessageTable.Instance.CheckSystemMsg(eSystemMessageType.GEAROPTION_CHANGE, glove), Is.True);
    }

    /// <summary>
    /// Digits are positions in GearPlaces.All, counted from 1. The glove fits three places, while
    /// armor is told apart by its main option.
    /// </summary>
    [TestCase(GearItemType.GLOVE, MainOptionType.Power_Hook, "123")]
    [TestCase(GearItemType.ARMOR, MainOptionType.HP, "4")]
    [TestCase(GearItemType.ARMOR, MainOptionType.DEF, "5")]
    public void EachPieceOfGearHasItsPlace(GearItemType type, MainOptionType option, string places) => Assert.That(
        string.Concat(GearPlaces.All.Select((place, n) => (place, n)).Where(one => GearPlaces.IsFor(one.place, new() { gearItemType = type, mainOptionType = option })).Select(one => one.n + 1)),
        Is.EqualTo(places));
}
