/*
 * Checks helpers for copies, keyed lists, names of enumerations and dates against literal values;
 * no test leans on another.
 */
namespace Rules.Tests.Common;

public sealed class CommonTests
{
    /// <summary>
    /// Holds its own type in a list and an array in a dictionary, so that a copy which stops at the
    /// first level is noticed.
    /// </summary>
    sealed class Boxer
    {
        public string Name = "";
        public List<Boxer> Rivals = [];
        public Dictionary<int, int[]> Scores = [];
    }

    [Test]
    public void ACopySharesNothing()
    {
        var boxer = new Boxer { Name = "a", Rivals = [new() { Name = "b" }], Scores = { [1] = [2, 3] } };
        var copy = (Boxer)DeepCopyUtility.CopyObject(boxer)!;
        boxer.Rivals[0].Name = "c";
        boxer.Scores[1][0] = 9;

        Assert.That((copy.Name, copy.Rivals[0].Name, copy.Scores[1][0]), Is.EqualTo(("a", "b", 2)));
        // One element, asked for two: the place left over is null.
        Assert.That(new[] { boxer }.SubArray(0, 2)[1], Is.Null);
    }

    [Test]
    public void ListsByKey()
    {
        var lists = new MultiSortedDictionary<int, string>();
        lists.Add(3, "a");
        lists.Add(1, "b");
        lists.Add(3, "c");

        Assert.That(lists.keys, Is.EqualTo(new[] { 1, 3 }));
        // Tuples are evaluated from left to right: the second call takes the last value of key 3,
        // so the third finds nothing.
        Assert.That((lists.Remove(3, "a"), lists.Remove(3, "c"), lists.Remove(3, "c")), Is.EqualTo((true, true, false)));
        Assert.That(lists[1], Is.EqualTo(new[] { "b" }));
    }

    [Test]
    public void NamesOfAnEnumeration()
    {
        var languages = EnumUtil<LangId>.Instance;

        Assert.That((languages.EnumCount, languages.EnumStringValues[0], languages.EnumStringValues[^1]), Is.EqualTo((17, "None", "All")));
        Assert.That((languages.TryParse("en_us", out var none), none), Is.EqualTo((false, LangId.None)));
        // Case counts, and a name that isn't known becomes en_US.
        Assert.That((StringTable.Parse("ko_KR"), StringTable.Parse("ko_kr"), StringTable.Parse("pt_PT")), Is.EqualTo((LangId.ko_KR, LangId.en_US, LangId.en_US)));
    }

    /// <summary>
    /// 7,891,234 ticks are 789.1234 milliseconds; what is below a whole millisecond is dropped.
    /// </summary>
    [Test]
    public void TicksBecomeDates() => Assert.That(
        DataUtils.TickToDateTime(new DateTime(2020, 2, 29, 12, 34, 56).AddTicks(7891234).Ticks), Is.EqualTo(new DateTime(2020, 2, 29, 12, 34, 56, 789)));
}
