namespace Drive;

/// <summary>Somebody who has just come, and is below most levels, on a day with other sales.</summary>
public sealed class YoungChoiceTests
{
    [Test]
    public void WhoHasJustComeSeesWhatWaits() => new PlayerWalk("young").Check(new(2027, 2, 16, 12, 0, 0));
}
