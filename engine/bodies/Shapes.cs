using System.Numerics;

namespace Engine;

/// <summary>A simple volume that bodies touch. It belongs to the <see cref="SolidBody"/> on or above its object; without one it stands still.</summary>
public abstract class SolidShape : SceneComponent
{
    /// <summary>Of its transform, when it was last measured.</summary>
    private protected int _version = -1;

    public Vector3 center { get; set => (field, _version) = (value, -1); }

    internal SolidBody? body { get; private set; }

    /// <summary>The object that hears of contacts.</summary>
    internal SceneObject owner => body?.sceneObject ?? sceneObject;

    /// <summary>Looks in every step, since bodies come and go and shapes move in the tree.</summary>
    internal void FindBody() => body = sceneObject.GetAbove<SolidBody>();

    protected override void Enabled() => GameLoop.Part<BodyRunner>().shapes.Add(this);
    protected override void Disabled() => GameLoop.Part<BodyRunner>().shapes.Remove(this);

    /// <summary>Whether it has to be measured again. Many ask for its place, and mostly it stands where it stood.</summary>
    private protected bool HasMoved()
    {
        var before = _version;
        _version = transform.worldVersion;
        return _version != before;
    }

    /// <summary>The largest of the three, since round things stay round.</summary>
    protected float scale
    {
        get
        {
            var s = Vector3.Abs(transform.worldScale);
            return Math.Max(s.X, Math.Max(s.Y, s.Z));
        }
    }
}

public sealed class BoxShape : SolidShape
{
    SolidBox _box;

    public Vector3 size { get; set => (field, _version) = (value, -1); } = Vector3.One;

    internal ref readonly SolidBox box
    {
        get
        {
            if (HasMoved())
                _box = new(transform.ToWorld(center), transform.rotation, Vector3.Abs(size * transform.worldScale) / 2);
            return ref _box;
        }
    }
}

/// <summary>A shape with one thickness all around.</summary>
public abstract class RoundShape : SolidShape
{
    Rod _rod;

    public float radius { get; set => (field, _version) = (value, -1); } = 0.5f;

    internal ref readonly Rod rod
    {
        get
        {
            if (HasMoved())
                _rod = Measure();
            return ref _rod;
        }
    }

    private protected abstract Rod Measure();
}

public sealed class SphereShape : RoundShape
{
    private protected override Rod Measure() => new(transform.ToWorld(center), transform.ToWorld(center), radius * scale);
}

/// <summary>Stands upright on its object's own axes.</summary>
public sealed class CapsuleShape : RoundShape
{
    /// <summary>From end to end, the round caps included.</summary>
    public float height { get; set => (field, _version) = (value, -1); } = 2;

    private protected override Rod Measure()
    {
        var half = Vector3.UnitY * Math.Max(0, height / 2 - radius);
        return new(transform.ToWorld(center - half), transform.ToWorld(center + half), radius * scale);
    }
}
