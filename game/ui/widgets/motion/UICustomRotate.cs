namespace Game.UI.Widgets.Motion;

/// <summary>Turns some nodes when they show, and lets them come to rest.</summary>
public sealed class UICustomRotate : SceneComponent
{
    float totalTime;

    /// <summary>They stand still.</summary>
    [Runtime] public bool RotateDone { get; private set; }

    public SceneObject[] targetObjects = [];

    /// <summary>Degrees in a second, and seconds of a turn that ends.</summary>
    public float speed = 5, duration = 5;

    protected override void Enabled() => (totalTime, RotateDone) = (0, false);

    protected override void EachFixedStep()
    {
        if (RotateDone)
            return;
        totalTime += Clock.fixedStep;
        RotateDone = totalTime > duration;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, speed * Clock.fixedStep * MathF.PI / 180);
        foreach (var one in targetObjects)
            one.OrNull()?.transform.localRotation *= turn;
    }
}
