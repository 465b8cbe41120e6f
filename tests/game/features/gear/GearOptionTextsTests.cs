namespace Game.Tests.Features.Gear;

/// <summary>What players read of gear.</summary>
public sealed class GearOptionTextsTests
{
    const int Mix = 9;

    [SetUp]
    public void FillTables()
    {
        XmlUtil.ReleaseTables();
        StringTable.Language = LangId.en_US;
        var texts = StringTable.AddTable(LangId.en_US);
        texts["Stat_POWER_HOOK"] = "Hook power";
        texts["Combo"] = "Combinations: {0}";
        texts["Plain"] = "+{0}";
        texts["Tip"] = "{0} and {1}";
        GearOptionTable.Instance.Fill(new()
        {
            optionNames = [new() { Type = GearOptionType.STAT_LEVEL, Name = "Stat_{0}" }],
            optionValueDescs = [new() { Type = GearOptionType.CRITICAL_DAMAGE_PCT, Name = "Plain" }, new() { Type = GearOptionType.CRITICAL_UP_BY_BUFF_COUNT, Name = "Plain" }],
            mixedOption =
            [
                new() { TypeParam = Mix, option_TypeID = GearOptionType.CRITICAL_DAMAGE_PCT, valueLevels = "500,1500" },
                new() { TypeParam = Mix, option_TypeID = GearOptionType.CRITICAL_UP_BY_BUFF_COUNT, valueLevels = "2,3" },
            ],
        });
    }

    [TearDown]
    public void EmptyTables() => XmlUtil.ReleaseTables();

    [TestCase(GearOptionType.STAT_LEVEL, "1", "", "Hook power")]        // the argument makes the key
    [TestCase(GearOptionType.EXP, "5", "Combo", "Combinations: 5")]     // a name of its own
    [TestCase(GearOptionType.EXP, "5", "", "")]
    public void OptionsHaveNames(GearOptionType type, string param, string own, string expected) =>
        Assert.That(GearOptionTexts.GetOptionName(new() { Type = type, Param = param, OptionTitleStringID = own }), Is.EqualTo(expected));

    [Test]
    public void AMixedOptionTellsAllItsValues()
    {
        var option = new GearOption { Type = GearOptionType.MIXED_OPTION, Param = $"{Mix}", toolTip_string = "Tip" };

        Assert.That(GearOptionTexts.GetToolTipDesc(option, 2), Is.EqualTo("+1.5 and +3"));
    }
}
