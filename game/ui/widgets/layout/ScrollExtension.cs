namespace Game.UI.Widgets.Layout;

/// <summary>Brings a thing in a list that lies side by side into view.</summary>
public static class ScrollExtension
{
    /// <summary>There is more than fits.</summary>
    public static bool CanHorizontalMove(this ScrollView scrollView) => scrollView.canMoveHorizontally && scrollView.shouldMoveHorizontally;

    /// <summary>At once: into the middle, as far as the ends of the list let it.</summary>
    public static void NaturalHorizontalMove(this ScrollView scrollView, Transform itemTM)
    {
        scrollView.ResetPosition();
        if (scrollView.panel is not { } panel || !scrollView.CanHorizontalMove())
            return;

        var middle = (panel.worldCorners[0] + panel.worldCorners[2]) / 2;
        scrollView.MoveRelative(new(scrollView.transform.ToLocal(middle).X - scrollView.transform.ToLocal(itemTM.position).X, 0, 0));
        scrollView.RestrictWithinBounds(instant: true);
    }

    /// <summary>The list begins at its start and glides there, so that one sees what lies before.</summary>
    public static void NaturalHorizontalScroll(this ScrollView scrollView, Transform endtItemTM, float strength)
    {
        scrollView.ResetPosition();
        var start = scrollView.transform.localPosition;
        scrollView.NaturalHorizontalMove(endtItemTM);
        var end = scrollView.transform.localPosition;
        if (end == start)
            return;
        scrollView.MoveRelative(start - end);
        SpringMover.Begin(scrollView.sceneObject, end, strength);
    }
}
