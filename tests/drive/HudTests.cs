using Engine;

namespace Drive;

/// <summary>What lies over the ring, in all its states.</summary>
public sealed class HudTests
{
    [TestCase(1280, 720)]
    [TestCase(1920, 1080)]
    [TestCase(1024, 768)]
    public void NoTextIsCutOffOrCovered(int width, int height)
    {
        using var game = new DrivenGame("hud", width, height);
        for (var moment = 0; moment < HudStage.MomentCount; moment++)
        {
            game.Driver.Step(10);
            // What lies below a popup is blurred.
            Assert.That(TextFaults.Of(game.Driver, UIPopupManager.instance.CurPopup?.sceneObject), Is.Empty, $"moment {moment}");
            game.Driver.Type(Key.Right);
        }
    }

    [Test]
    public void ThePauseExplainsTheBuffs()
    {
        using var game = new DrivenGame("hud");
        game.Driver.Press("pauseButton");
        game.Driver.Press("tooltipBtn");

        game.Driver.WaitFor("BuffInfoRow");
        Assert.That(TextFaults.Of(game.Driver, UIPopupManager.instance.CurPopup?.sceneObject), Is.Empty);
    }

    /// <summary>Garbage would stop the fight for a moment.</summary>
    [Test]
    public void LookingAtTheBoxersCostsNoMemory()
    {
        using var game = new DrivenGame("hud");
        game.Driver.Type(Key.Right);        // to a moment without buffs
        game.Driver.Step(200);
        var withPanel = BytesOf(60);
        UIPanelManager.instance.Hide();
        game.Driver.Step(60);

        Assert.That(withPanel - BytesOf(60), Is.LessThan(60 * 100));

        long BytesOf(int frames)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            game.Driver.Step(frames);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }
}
