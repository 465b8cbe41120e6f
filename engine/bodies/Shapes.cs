using System.Numerics;

namespace Engine;

/// <summary>A simple volume that bodies touch. It belongs to the <see cref="SolidBody"/> on or above its object; without one it stands still.</summary>
public abstract class SolidShape : SceneComponent
{
    public Vector3 center;

    internal SolidBody? body { get; private set; }

    /// <summary>The object that hears of contacts.</summary>
    internal SceneObject owner => body?.sceneObject ?? sceneObject;

    /// <summary>Looks in every step, since bodies come and go and shapes move in the tree.</summary>
    internal void FindBody() => body = sceneObject.GetAbove<SolidBody>();

    protected override void Enabled() => GameLoop.Part<BodyRunner>().shapes.Add(this);
    protected override void Disabled() => GameLoop.Part<BodyRunner>().shapes.Remove(this);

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
    public Vector3 size = Vector3.One;

    internal SolidBox box => new(transform.ToWorld(center), transform.rotation, Vector3.Abs(size * transform.worldScale) / 2);
}

/// <summary>A shape with one thickness all around.</summary>
public abstract class RoundShape : SolidShape
{
    public float radius = 0.5f;

    internal abstract Rod rod { get; }
}

public sealed class SphereShape : RoundShape
{
    internal override Rod rod => new(transform.ToWorld(center), transform.ToWorld(center), radius * scale);
}

/// <summary>Stands upright on its object's own axes.</summary>
public sealed class CapsuleShape : RoundShape
{
    /// <summary>From end to end, the round caps included.</summary>
    public float height = 2;

    internal override Rod rod
    {
        get
        {
            var half = Vector3.UnitY * Math.Max(0, height / 2 - radius);
            return new(transform.ToWorld(center - half), transform.ToWorld(center + half), radius * scale);
        }
    }
}
