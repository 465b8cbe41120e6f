using System.Diagnostics;

namespace Bench;

/// <summary>From the call to the end of the frame in which the popup with the most parts stands there. The drawing is not counted.</summary>
public sealed class PopupFigure : IFigure
{
    public string Name => "opening the largest popup, ms";

    /// <summary>Two frames of a screen.</summary>
    public double Limit => 2 * 1000 / 60.0;

    public double Measure()
    {
        Game.GameAssembly.Load();
        using var loop = new GameLoop(new() { contentFolder = ContentBuild.Run(Desktop.Play.FindCheckout()!).Folder, seed = 1 });
        Desktop.Stages.Find("screens")!.Open();
        var walk = SceneObject.FindFirst<Desktop.ScreenWalk>()!;
        loop.Step(1 / 60f);

        var (largest, parts) = (0, 0);
        for (var i = 0; i < walk.Count; i++)
        {
            walk.Show(i);
            loop.Step(1);
            if (UIPopupManager.instance.CurPopup?.sceneObject.AllBelow<Transform>(hiddenToo: true).Count is { } count && count > parts)
                (largest, parts) = (i, count);
        }

        return Enumerable.Range(0, 21).Select(_ => Open(largest)).Median();

        double Open(int popup)
        {
            UIPopupManager.instance.CloseAllPopup();
            loop.Step(1);
            var watch = Stopwatch.StartNew();
            walk.Show(popup);
            loop.Step(1 / 60f);
            return watch.Elapsed.TotalMilliseconds;
        }
    }
}
