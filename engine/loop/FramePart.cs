namespace Engine;

/// <summary>The moments of a frame in which the engine's own parts run, in order. Between them lie the hooks of the components.</summary>
public enum FrameStep
{
    /// <summary>First of all: window and keys become touches.</summary>
    Input,
    /// <summary>In every fixed step, before <c>EachFixedStep</c>.</summary>
    Bodies,
    /// <summary>Touched objects are told.</summary>
    Touches,
    /// <summary>After <c>EachFrame</c>, routines and delayed calls.</summary>
    Tweens,
    Clips,
    Timelines,
    Particles,
    /// <summary>After <c>LateFrame</c>: places, texts and geometry of what changed.</summary>
    Layout,
    /// <summary>Cameras draw; <c>DrawOverlay</c> follows.</summary>
    Draw,
    /// <summary>What <c>DrawOverlay</c> asked for is drawn.</summary>
    Overlay,
    /// <summary>At the very end, after <c>Destroyed</c>.</summary>
    CleanUp,
}

/// <summary>
/// What the engine does itself in every frame. The loop finds the classes by itself, makes one object of each when it starts
/// and drops them at its end; so what is kept in their fields never leaks from one run into the next.
/// </summary>
public abstract class FramePart : IDisposable
{
    static Type[]? _types;
    static FramePart[] _parts = [];

    public abstract FrameStep step { get; }

    /// <summary>Within a step lower ones run first.</summary>
    public virtual int order => 0;

    public abstract void Run();

    /// <summary>The loop ends; the world is empty by then.</summary>
    public virtual void Dispose() => GC.SuppressFinalize(this);

    internal static void EndAll()
    {
        foreach (var part in _parts)
            part.Dispose();
        _parts = [];
    }

    /// <summary>A fresh one of each class, by step and order.</summary>
    internal static FramePart[][] MakeAll()
    {
        _types ??= [.. typeof(FramePart).Assembly.GetTypes().Where(t => t.IsSubclassOf(typeof(FramePart)) && !t.IsAbstract)];
        _parts = [.. _types.Select(t => (FramePart)Activator.CreateInstance(t, nonPublic: true)!)];
        return [.. Enum.GetValues<FrameStep>().Select(step => _parts.Where(p => p.step == step).OrderBy(p => p.order).ToArray())];
    }

    internal static T? Get<T>() where T : FramePart
    {
        if (!ReferenceEquals(Place<T>.parts, _parts))
            (Place<T>.parts, Place<T>.part) = (_parts, _parts.OfType<T>().FirstOrDefault());
        return Place<T>.part;
    }

    /// <summary>Remembers where a part is, since some are asked for by every widget.</summary>
    static class Place<T> where T : FramePart
    {
        public static FramePart[]? parts;
        public static T? part;
    }
}
