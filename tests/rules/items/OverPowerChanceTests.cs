namespace Rules.Tests.Items;

/// <summary>Three results with the weights 50, 30 and 20. Choosing one adds 20 to its own.</summary>
public sealed class OverPowerChanceTests
{
    TestTables _tables = null!;

    [SetUp]
    public void Fill()
    {
        _tables = new TestTables();
        _tables.Build(GearRandomOverPowerTable.Instance, new GearRandomOverPowerContainer
        {
            groups = [new() { GroupID = 1, ResultGearID = 1, Rate = 50, ProbRate = 20 }, new() { GroupID = 1, ResultGearID = 2, Rate = 30, ProbRate = 20 },
                new() { GroupID = 1, ResultGearID = 3, Rate = 20, ProbRate = 20 }],
        });
    }

    [TearDown]
    public void Empty() => _tables.Dispose();

    [TestCase(0, new[] { 600, 360, 240 })]
    [TestCase(2, new[] { 500, 500, 200 })]
    public void AChosenResultComesMoreOften(int chosen, int[] of1200) =>
        Assert.That(GearRandomOverPowerTable.Instance.GetResultGearIDByRandomOverPowerGroupID(1)!
            .ConvertAll(row => (int)Math.Round(1200 * GearRandomOverPowerTable.Instance.GetChance(row, chosen))), Is.EqualTo(of1200));
}
