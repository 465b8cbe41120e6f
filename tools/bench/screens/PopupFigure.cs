using System.Diagnostics;

namespace Bench;

/// <summary>From the call to the end of the frame in which the popup with the most parts stands there. The drawing is not counted.</summary>
public sealed class PopupFigure : IFigure
{
    public string Name => "opening the largest popup, ms";

    /// <summary>Two frames of a screen.</summary>
    public double Limit => 2 * 1000 / 60.0;

    public double Measure() => FreshGame.Play(driver =>
    {
        var walk = driver.WaitFor("Screens").Get<Desktop.ScreenWalk>()!;
        driver.WaitUntil(() => walk.hasPlayer, () => "nobody logs in");

        var (largest, parts) = (0, 0);
        for (var i = 0; i < walk.Count; i++)
        {
            walk.Show(i);
            driver.Wait(1);
            if (UIPopupManager.instance.CurPopup?.sceneObject.AllBelow<Transform>(hiddenToo: true).Count is { } count && count > parts)
                (largest, parts) = (i, count);
        }

        return Enumerable.Range(0, 21).Select(_ => Open(largest)).Median();

        double Open(int popup)
        {
            UIPopupManager.instance.CloseAllPopup();
            driver.Wait(1);
            var watch = Stopwatch.StartNew();
            walk.Show(popup);
            driver.Look();
            return watch.Elapsed.TotalMilliseconds;
        }
    }, stage: "screens");
}
