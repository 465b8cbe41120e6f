using System.Numerics;

namespace Engine;

/// <summary>An event that leads its object from value to value, in equal times.</summary>
abstract class PathEvent<T> : TimelineEvent
{
    [Chief] public T[] path = [];
    public KeyCurve ease = KeyCurve.linear;

    /// <summary>Of the way, 0 to 1.</summary>
    protected float share { get; private set; }

    protected abstract T Mix(T from, T to, float share);
    protected abstract void Show(SceneObject o, T value);

    public override void Process(float sinceFire)
    {
        if (affectedObject is not { } o || path.Length == 0)
            return;
        share = duration > 0 ? ease.Evaluate(Math.Clamp(sinceFire / duration, 0, 1)) : 1;
        var way = share * (path.Length - 1);
        var part = Math.Clamp((int)way, 0, Math.Max(0, path.Length - 2));
        Show(o, path.Length == 1 ? path[0] : Mix(path[part], path[part + 1], way - part));
    }
}

/// <summary>
/// Moves the object along points of the world, or around another object and as that one stands. A camera that goes around somebody keeps so
/// much more distance as the largest of those who play is larger than usual: so everybody is in the picture.
/// </summary>
[Named("move")]
sealed class MoveEvent : PathEvent<Vector3>
{
    /// <summary>The points count from this object, in its directions at the moment of firing.</summary>
    public string around = "";

    /// <summary>Faces this object on the way, or a place beside it, in the same directions.</summary>
    public string look = "";
    public Vector3 lookAbove;

    /// <summary>How much higher it looks at the end than at the beginning: somebody gets up.</summary>
    public float lookRises;
    Vector3 _origin;
    Quaternion _turn = Quaternion.Identity;
    SceneObject? _seen;
    float _size = 1;

    public override void Fire()
    {
        (_origin, _turn) = around.Length > 0 && timeline.Find(around) is { } middle
            ? (middle.transform.position, middle.transform.rotation)
            : (Vector3.Zero, Quaternion.Identity);
        _seen = look.Length > 0 ? timeline.Find(look) : null;
        _size = around.Length > 0 && affectedObject?.Get<Camera>() != null ? timeline.tracks.Max(track => track.affectedObject?.Get<IActor>()?.size ?? 1) : 1;
    }

    protected override Vector3 Mix(Vector3 from, Vector3 to, float share) => Vector3.Lerp(from, to, share);

    protected override void Show(SceneObject o, Vector3 value)
    {
        o.transform.position = _origin + Vector3.Transform(_size * value, _turn);
        if (_seen.OrNull() is { } seen)
            o.transform.LookAt(seen.transform.position + Vector3.Transform(_size * (lookAbove + (share * lookRises * Vector3.UnitY)), _turn));
    }
}

/// <summary>Turns the object through local angles.</summary>
[Named("turn")]
sealed class TurnEvent : PathEvent<Vector3>
{
    protected override Vector3 Mix(Vector3 from, Vector3 to, float share) => Vector3.Lerp(from, to, share);
    protected override void Show(SceneObject o, Vector3 value) => o.transform.localAngles = value;
}

/// <summary>Changes the angle of a camera.</summary>
[Named("zoom")]
sealed class ZoomEvent : PathEvent<float>
{
    protected override float Mix(float from, float to, float share) => from + (to - from) * share;
    protected override void Show(SceneObject o, float value) => o.Get<Camera>()?.fieldOfView = value;
}

/// <summary>Faces another object as long as it lasts.</summary>
[Named("look")]
sealed class LookEvent : TimelineEvent
{
    [Chief] public string target = "";
    public Vector3 above;
    SceneObject? _seen;

    public override void Fire() => _seen = timeline.Find(target);

    public override void Process(float sinceFire)
    {
        if (_seen.OrNull() is { } seen)
            affectedObject?.transform.LookAt(seen.transform.position + above);
    }
}
