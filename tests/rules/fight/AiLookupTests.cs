using Rules.Fight.Ai;

namespace Rules.Tests.Fight;

public sealed class AiLookupTests
{
    /// <summary>Whoever has no row of his own takes the next higher one, and the strongest the last.</summary>
    [TestCase(5, ExpectedResult = 10)]
    [TestCase(10, ExpectedResult = 10)]
    [TestCase(11, ExpectedResult = 20)]
    [TestCase(30, ExpectedResult = 20)]
    public int EachReactsAsHisClass(int id)
    {
        var table = new DelayTimeTable { DelayTimes = [new() { ID = 10 }, new() { ID = 20 }] };
        table.Init();
        return table.Find(id)![0]!.ID;
    }
}
