namespace Drive;

/// <summary>The master of a clan, at the highest level and with every pass, on the last day of a season.</summary>
public sealed class LeaderChoiceTests
{
    [Test]
    public void WhoLeadsMayDoMore() => new PlayerWalk("leader").Check(new(2027, 2, 13, 12, 0, 0));
}
