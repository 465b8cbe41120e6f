namespace Game.Fight.Effects;

/// <summary>Stars over a dazed boxer: stays at one of his bones.</summary>
public sealed class GroggyEffect : SceneComponent
{
    Transform? _target;

    public string _targetName = "Head";
    public Vector3 _offset;

    public Transform? target => _target;

    public void UpdateTarget(Character boxer) => _target = boxer.FindTransform(_targetName);

    protected override void LateFrame()
    {
        if (_target.OrNull() is { } bone)
            transform.position = bone.position + _offset;
    }
}
