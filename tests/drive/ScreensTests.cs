using Engine;

namespace Drive;

/// <summary>A walk through every panel and popup with sample data.</summary>
public sealed class ScreensTests
{
    [TestCase(1280, 720)]
    [TestCase(1920, 1080)]
    [TestCase(800, 600)]
    public void EveryScreenCanBeRead(int width, int height)
    {
        using var game = new DrivenGame("screens", width, height);
        var walk = game.Driver.WaitFor("Screens").Get<ScreenWalk>()!;
        var faults = new List<string>();
        for (var i = 0; i < walk.Count; i++, game.Driver.Type(Key.Right))
        {
            game.Driver.Wait(0.4f);
            faults.AddRange(TextFaults.Of(width, height, UIPopupManager.instance.CurPopup?.sceneObject).Select(f => $"{walk.Current}: {f}"));
        }
        Assert.That(faults, Is.Empty, () => string.Join('\n', faults));
    }
}
