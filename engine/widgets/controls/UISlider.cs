using System.Numerics;

namespace Engine;

/// <summary>A bar that the player drags.</summary>
[Named("slider")]
public class UISlider : ProgressBar
{
    /// <summary>Wheel and arrow keys move it by so much when it has no steps.</summary>
    const float KeyStep = 0.05f;

    protected virtual void OnPress(bool isPressed)
    {
        if (!enabled)
            return;
        if (isPressed)
            Follow();
        else
            onDragFinished?.Invoke();
    }

    protected virtual void OnDrag()
    {
        if (enabled)
            Follow();
    }

    protected override void EachFrame()
    {
        if (!ReferenceEquals(TouchDispatcher.selected, sceneObject))
            return;
        var (less, more) = isUpright ? (Key.Down, Key.Up) : (Key.Left, Key.Right);
        var way = (Backend.input.IsTyped(more) ? 1 : 0) - (Backend.input.IsTyped(less) ? 1 : 0);
        if (way != 0)
            value += (isTurned ? -way : way) * (numberOfSteps > 1 ? 1f / (numberOfSteps - 1) : KeyStep);
    }

    /// <summary>The share of the track on which the finger lies.</summary>
    protected float? Touched()
    {
        if (Track is not { } track || TouchDispatcher.current is not { } touch || TouchDispatcher.eventCamera?.ScreenToRay(touch.position) is not { } ray)
            return null;

        var normal = -track.transform.forward;
        if (!ray.Hits(new Plane(normal, -Vector3.Dot(normal, track.transform.position)), out var distance))
            return null;
        var (point, corners) = (track.transform.ToLocal(ray.GetPoint(distance)), track.localCorners);
        var (from, to, at) = isUpright ? (corners[0].Y, corners[2].Y, point.Y) : (corners[0].X, corners[2].X, point.X);
        if (to <= from)
            return null;
        var share = Math.Clamp((at - from) / (to - from), 0, 1);
        return isTurned ? 1 - share : share;
    }

    void Follow()
    {
        if (Touched() is { } share)
            value = share;
    }
}
