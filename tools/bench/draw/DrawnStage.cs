namespace Bench;

/// <summary>Whole frames of a scene, against handing the same geometry to the graphics.</summary>
public abstract class DrawnStage : IMeasurement
{
    GameLoop? _loop;
    FrameRecorder _recorder = null!;

    public abstract string Name { get; }
    public double Limit => 1.3;

    protected abstract void Open();

    public void Game()
    {
        Begin();
        _loop!.Step(1 / 60f);
    }

    public void Bare()
    {
        Begin();
        _recorder.Repeat();
    }

    public void Dispose() => _loop?.Dispose();

    void Begin()
    {
        if (_loop != null)
            return;
        _loop = new(new() { hasWindow = true, contentFolder = ContentBuild.Run(Desktop.Play.FindCheckout()!).Folder, seed = 1 });
        Open();
        for (var frame = 0; frame < 10; frame++)
            _loop.Step(1 / 60f);

        Backend.Wrap(device => _recorder = new(device));
        _loop.Step(1 / 60f);
        _recorder.Records = false;
    }
}

public sealed class RingMeasurement : DrawnStage
{
    public override string Name => "the ring with two boxers";

    protected override void Open() => Desktop.Stages.Find("ring")!.Open();
}
