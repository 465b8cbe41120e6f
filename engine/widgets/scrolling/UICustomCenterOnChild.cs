using System.Numerics;

namespace Engine;

/// <summary>Turns the children of its node into pages: when a drag ends, the nearest one comes to the middle of the scroll view, and a short flick goes on by one.</summary>
public sealed class UICustomCenterOnChild : SceneComponent
{
    ScrollView? mDrag;

    public float springStrength = 8;

    /// <summary>So many pixels to the side are a flick; 0: none is.</summary>
    public float nextPageThreshold;

    /// <summary>Whenever one has come to the middle.</summary>
    [Runtime] public Action? onFinished { get; set; }

    [Runtime] public SceneObject? centeredObject { get; private set; }

    public void Recenter()
    {
        if (transform.childCount == 0 || View is not { panel: { } panel } view)
            return;

        // Where it would come to rest.
        var pickingPoint = MiddleOf(panel) - view.currentMomentum * (view.momentumAmount * 0.1f);
        view.currentMomentum = Vector3.Zero;
        var nearest = Enumerable.Range(0, transform.childCount).MinBy(i => Vector3.DistanceSquared(transform[i].position, pickingPoint));
        if (nextPageThreshold > 0 && TouchDispatcher.current is { } touch && ReferenceEquals(transform[nearest].sceneObject, centeredObject.OrNull()))
        {
            if (touch.total.X > nextPageThreshold)
                nearest--;
            else if (touch.total.X < -nextPageThreshold)
                nearest++;
        }
        CenterOn(transform[Math.Clamp(nearest, 0, transform.childCount - 1)]);
    }

    public void CenterOn(Transform target)
    {
        if (View is not { panel: { } panel } view)
            return;

        centeredObject = target.sceneObject;
        var way = panel.transform.ToLocal(target.position) - panel.transform.ToLocal(MiddleOf(panel));
        var place = panel.transform.localPosition - new Vector3(view.canMoveHorizontally ? way.X : 0, view.canMoveVertically ? way.Y : 0, 0);
        SpringMover.Begin(panel.sceneObject, place, springStrength).onFinished = onFinished;
    }

    ScrollView? View
    {
        get
        {
            if (mDrag == null && sceneObject.GetAbove<ScrollView>() is { } found)
                (mDrag = found).onDragFinished = Recenter;
            return mDrag;
        }
    }

    static Vector3 MiddleOf(RenderPanel panel) => (panel.worldCorners[0] + panel.worldCorners[2]) / 2;
}
