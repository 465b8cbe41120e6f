namespace Game.UI.Widgets.Motion;

/// <summary>Turns some nodes for as long as it shows.</summary>
public sealed class UIAutoRotate : SceneComponent
{
    public SceneObject[] targetObjects = [];

    /// <summary>Degrees in a second.</summary>
    public float speed = 10;

    protected override void EachFrame()
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, speed * Clock.realDelta * MathF.PI / 180);
        foreach (var one in targetObjects)
            one.transform.localRotation *= turn;
    }
}
