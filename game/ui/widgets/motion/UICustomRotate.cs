namespace Game.UI.Widgets.Motion;

/// <summary>Turns some nodes on the screen: for good, or for a while and then never again.</summary>
public sealed class UICustomRotate : SceneComponent
{
    float totalTime;

    public SceneObject[] targetObjects = [];

    /// <summary>Degrees in a second, and seconds of a turn that ends.</summary>
    public float speed = 5, duration = 5;
    public bool loop;

    protected override void EachFixedStep()
    {
        if (!loop && totalTime > duration)
            return;
        totalTime += Clock.fixedStep;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, speed * Clock.fixedStep * MathF.PI / 180);
        foreach (var one in targetObjects)
            one.OrNull()?.transform.localRotation *= turn;
    }
}
