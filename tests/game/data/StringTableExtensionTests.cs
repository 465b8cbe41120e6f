namespace Game.Tests.Data;

[NonParallelizable]
public sealed class StringTableExtensionTests
{
    static StringTable Table => StringTable.Instance;

    [SetUp]
    public void Write()
    {
        StringTable.Language = LangId.en_US;
        var texts = StringTable.AddTable(LangId.en_US);
        texts["Common_TimeExpressWay_Day"] = "{0}d";
        texts["Common_TimeExpressWay_Hour"] = "{0}h";
        texts["Common_TimeExpressWay_Minute"] = "{0}m";
        texts["Common_TimeExpressWay_Second"] = "{0}s";
        texts["Common_RemainTimeExpressWay_TwoUnit"] = "{0} {1}";
        texts["Common_RankExpressWay_nd"] = "{0}nd";
        texts["Common_RankExpressWay_th"] = "{0}th";
        texts["Common_Hook_Name"] = "Hook";
        texts["Common_StatsCategory_SPEED"] = "Speed";
        texts["Passes"] = "{0:a pass|# passes}";
    }

    [TearDown]
    public void Forget() => Table.Release();

    [TestCase("1.02:00:05", "1d", "1d 2h", "1d 2h")]
    [TestCase("2.00:30:00", "2d", "2d 30m", "2d")]
    [TestCase("00:00:00", "0s", "0s", "0s")]
    [TestCase("-00:01:30", "0s", "0s", "0s")]
    public void SpansOfTime(string span, string one, string two, string shown)
    {
        var t = TimeSpan.Parse(span, CultureInfo.InvariantCulture);

        Assert.That((t.ToString(1), t.ToString(2), t.InTwoUnits()), Is.EqualTo((one, two, shown)));
    }

    [Test]
    public void NamesArePutTogether()
    {
        Assert.That(Table.GetRankingString("112"), Is.EqualTo("112th"));
        Assert.That(Table.GetAttackName(AttackType.Hook), Is.EqualTo("Hook"));
        Assert.That((Table.GetStatCategory(StatType.SPEED_HOOK), Table.GetStatCategory(StatType.ALL)), Is.EqualTo(("Speed", "")));
        Assert.That(StringTableExtension.ConvertString("Nobody_Knows"), Is.Empty);
        Assert.That((StringTableExtension.ConvertString("Passes", 1), StringTableExtension.ConvertString("Passes", 3)), Is.EqualTo(("a pass", "3 passes")));
    }
}
