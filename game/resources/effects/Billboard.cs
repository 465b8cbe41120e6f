namespace Game.Resources.Effects;

/// <summary>Keeps a picture in the world turned to the camera.</summary>
public sealed class Billboard : SceneComponent
{
    Transform? _target;

    public Vector3 _ExtraRotation;

    public Transform? target => _target.OrNull() ?? (_target = Camera.main?.transform);

    public void UpdateTransform()
    {
        if (target is not { } eye)
            return;
        transform.LookAt(eye.position);
        transform.Turn(_ExtraRotation);
    }

    protected override void Created() => UpdateTransform();

    protected override void EachFixedStep()
    {
        if (sceneObject.Get<Renderer>()?.isSeen ?? false)
            UpdateTransform();
    }
}
