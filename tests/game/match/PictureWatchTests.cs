using Game.Tests.Fight;
using Settings = Game.Core.Options;

namespace Game.Tests.Match;

public sealed class PictureWatchTests
{
    /// <summary>Whoever sees few pictures for most of a match gets faster ones, once. A slow moment is none, nor is a match that was given up at once.</summary>
    [TestCase(12, 0, true)]
    [TestCase(7, 5, true)]
    [TestCase(3, 9, false)]
    [TestCase(0, 12, false)]
    [TestCase(5, 0, false)]
    public void ASlowMachineGetsFasterPictures(int slowSeconds, int quickSeconds, bool isHelped)
    {
        using var ring = new TestRing();
        LocalStore.DeleteAll();
        var first = Settings.quality;
        Box();
        Assert.That(Settings.quality > first, Is.EqualTo(isHelped));

        // What he chooses himself stays.
        Settings.quality = first;
        Box();
        Assert.That(Settings.quality, Is.EqualTo(first));

        void Box()
        {
            var watch = new SceneObject("Hall").Add<PictureWatch>();
            foreach (var (rate, seconds) in new[] { (10f, slowSeconds), (60f, quickSeconds) })
            {
                typeof(Clock).GetProperty(nameof(Clock.pictureRate))!.SetValue(null, rate);
                ring.Run(seconds);
            }
            watch.sceneObject.active = false;
        }
    }
}
