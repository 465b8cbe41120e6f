using System.Diagnostics;

namespace Bench;

/// <summary>A frame of the lobby, with its server and a living boxer. The drawing is not counted.</summary>
public sealed class LobbyFigure : IFigure
{
    const int Frames = 3000;

    public string Name => "a frame of the lobby, ms";
    public double Limit => 3;

    public double Measure() => FreshGame.Play(driver =>
    {
        driver.EnterLobby();
        driver.Wait(10);

        var watch = Stopwatch.StartNew();
        for (var frame = 0; frame < Frames; frame++)
            driver.Look();
        return watch.Elapsed.TotalMilliseconds / Frames;
    });
}
