namespace Drive;

/// <summary>The same player when nothing is left: no money, no energy, no room, and all that may be done so often is done.</summary>
public sealed class SpentChoiceTests
{
    [Test]
    public void WhoHasNothingLeftIsTold() => new PlayerWalk("spent").Check(new(2027, 2, 11, 12, 0, 0));
}
