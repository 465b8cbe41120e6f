namespace Game.Tests.UI;

public sealed class CountdownTests
{
    /// <summary>Whoever hears of an end asks the server at once: a moment too early, and it would tell of what ends.</summary>
    [TestCase(0.4)]
    [TestCase(1.6)]
    [TestCase(3)]
    public void ItEndsOnceTheMomentHasPassed(double seconds)
    {
        using var screens = new TestScreens();
        var countdown = new SceneObject("Countdown", screens.root).Add<UIRemainTime>();
        var end = CommonUtil.UTCNow.AddSeconds(seconds);
        List<double> ends = [];
        countdown.Finished += () => ends.Add((CommonUtil.UTCNow - end).TotalSeconds);
        countdown.Set(end);

        for (var i = 0; i < 100; i++)
            screens.Step(0.05f);

        Assert.That(ends, Has.Count.EqualTo(1));
        Assert.That(ends[0], Is.InRange(0, 0.2));
    }
}
