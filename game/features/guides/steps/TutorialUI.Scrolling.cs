namespace Game.Features.Guides.Steps;

public sealed partial class TutorialUI
{
    /// <summary>How fast a list glides to what a step is about.</summary>
    const float GlideStrength = 6;

    Routine? _pointing;

    /// <summary>Brings a widget into the view of the list in which it lies.</summary>
    /// <returns>The list still moves. False: the widget can be seen, or lies in no list.</returns>
    static bool AutoScrollToWidget(SceneObject widget)
    {
        if (widget.GetAbove<ScrollMotion>() is not { panel: { } view } list)
            return false;
        if (list.sceneObject.Get<SpringMover>() is { enabled: true })
            return true;

        // Badges at its edges may lie outside of the view: its middle decides.
        var box = LayoutRect.BoundsBelow(widget.transform, list.transform);
        var middle = new Vector2(box.center.X, box.center.Y);
        if (view.ConstrainOffset(middle, middle).Length() <= 1)
            return false;

        var way = view.ConstrainOffset(new(box.min.X, box.min.Y), new(box.max.X, box.max.Y)) * new Vector2(list.canMoveHorizontally ? 1 : 0, list.canMoveVertically ? 1 : 0);

        SpringMover.Begin(list.sceneObject, list.transform.localPosition + new Vector3(way, 0), GlideStrength);
        return true;
    }

    /// <summary>A row of a list is only placed after it was filled, and the screen may have gone meanwhile.</summary>
    IEnumerator PointOnceThere(SceneObject widget, bool isBlurred)
    {
        do
            yield return null;
        while (widget is { isGone: false, isShown: true } && AutoScrollToWidget(widget));

        if (widget is { isGone: false, isShown: true })
            LiftAndPoint(widget, isBlurred);
        else
            DisableScreen(false);
    }
}
