using System.Numerics;

namespace Engine;

/// <summary>
/// Glides its node to a place, on real time. It disables itself when it arrives; disabled before, it never calls back.
/// </summary>
public abstract class Spring : SceneComponent
{
    /// <summary>A strength that arrives in the first step.</summary>
    public const float AtOnce = float.MaxValue;

    const float Arrived = 0.01f;

    public Vector3 target;
    public float strength = 10;

    /// <summary>One callback; a later one takes its place.</summary>
    [Runtime] public Action? onFinished;

    protected override void EachFrame()
    {
        var next = Springs.Step(transform.localPosition, target, strength, Clock.realDelta);
        var isThere = Vector3.DistanceSquared(next, target) < Arrived * Arrived;
        Move(isThere ? target : next);
        if (!isThere)
            return;
        enabled = false;
        onFinished?.Invoke();
    }

    protected virtual void Move(Vector3 place) => transform.localPosition = place;

    protected static T Begin<T>(SceneObject node, Vector3 target, float strength) where T : Spring
    {
        var spring = node.GetOrAddComponent<T>();
        (spring.target, spring.strength, spring.onFinished) = (target, strength, null);
        spring.enabled = true;
        return spring;
    }

    protected static void Stop<T>(SceneObject node) where T : Spring
    {
        if (node.Get<T>() is { } spring)
            spring.enabled = false;
    }
}

/// <summary>Glides the node of a panel, while its clip region stands still on the screen.</summary>
public sealed class SpringMover : Spring
{
    public static SpringMover Begin(SceneObject node, Vector3 target, float strength) => Begin<SpringMover>(node, target, strength);

    /// <summary>Leaves the node where it is.</summary>
    public static void Stop(SceneObject node) => Stop<SpringMover>(node);

    protected override void Move(Vector3 place)
    {
        var way = place - transform.localPosition;
        base.Move(place);
        if (sceneObject.Get<RenderPanel>() is { } panel)
            panel.clipOffset -= new Vector2(way.X, way.Y);
        sceneObject.Get<ScrollMotion>()?.UpdateScrollbars(recalculateBounds: false);
    }
}

/// <summary>Glides any node.</summary>
public sealed class SpringPlacer : Spring
{
    public static SpringPlacer Begin(SceneObject node, Vector3 target, float strength) => Begin<SpringPlacer>(node, target, strength);

    /// <inheritdoc cref="SpringMover.Stop"/>
    public static void Stop(SceneObject node) => Stop<SpringPlacer>(node);
}
