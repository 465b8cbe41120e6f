namespace Engine;

/// <summary>
/// What the legs of a build lift or lower, they do so only while somebody stands on them: whoever lies touches the floor. Needs the bones Root and
/// Hips below its object.
/// </summary>
[FrameOrder(90)]
public sealed class LyingLow : SceneComponent
{
    /// <summary>How high the hips are while the legs carry all of him.</summary>
    const float Standing = 8;

    Transform? _root, _hips;

    /// <summary>As the build says, and as it was set here.</summary>
    float _lift, _set = float.NaN;

    protected override void Started() => _hips = (_root = transform.Find("Root"))?.Find("Hips");

    protected override void LateFrame()
    {
        if (_root == null || _hips == null)
            return;

        // Nobody poses him while he is out of sight; then this is what was set last.
        if (_root.localPosition.Y != _set)
            _lift = _root.localPosition.Y;
        if (_lift == 0)
            return;

        _set = _lift * Math.Clamp(_hips.localPosition.Y / Standing, 0, 1);
        _root.localPosition = _root.localPosition with { Y = _set };
    }
}
