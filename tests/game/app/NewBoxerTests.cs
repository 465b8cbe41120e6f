namespace Game.Tests.App;

/// <summary>What the lists of the first boxer's screen work out.</summary>
public sealed class NewBoxerTests
{
    [TestCase(10, 1, 30f / 120)]        // halves go to the even neighbour
    [TestCase(30, 3, 50f / 120)]
    [TestCase(50, 3, 70f / 120)]
    [TestCase(100, 6, 1)]
    public void ARatingHasALevelAndAShare(float value, int level, float share)
    {
        var rated = UICostumeOptionGauge.Rate(value, 100, 5);
        Assert.That((rated.level, rated.share), Is.EqualTo((level, share)));
    }
}
