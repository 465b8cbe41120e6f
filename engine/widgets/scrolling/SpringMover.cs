using System.Numerics;

namespace Engine;

/// <summary>
/// Glides the node of a panel to a place, on real time, while the clip region stands still on the screen. It disables itself
/// when it arrives; disabled before, it never calls back.
/// </summary>
public sealed class SpringMover : SceneComponent
{
    /// <summary>Arrives in the first step.</summary>
    public const float AtOnce = float.MaxValue;

    public Vector3 target;
    public float strength = 10;

    /// <summary>One callback; a later one takes its place.</summary>
    [Runtime] public Action? onFinished;

    public static SpringMover Begin(SceneObject node, Vector3 target, float strength) => throw new NotImplementedException();

    /// <summary>Leaves the node where it is.</summary>
    public static void Stop(SceneObject node) => throw new NotImplementedException();
}

/// <summary>Glides any node to a place.</summary>
public sealed class SpringPlacer : SceneComponent
{
    public Vector3 target;
    public float strength = 10;

    /// <inheritdoc cref="SpringMover.onFinished"/>
    [Runtime] public Action? onFinished;

    public static SpringPlacer Begin(SceneObject node, Vector3 target, float strength) => throw new NotImplementedException();

    /// <summary>Leaves the node where it is.</summary>
    public static void Stop(SceneObject node) => throw new NotImplementedException();
}
