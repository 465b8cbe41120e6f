namespace Game.UI.Widgets.Tooltips;

/// <summary>A ground that is as high as the texts on it, and that never leaves the window.</summary>
public sealed class TooltipBox : SceneComponent
{
    /// <summary>Free units between it and the edge of the window.</summary>
    const float Margin = 8;

    /// <summary>Units above, between and below the texts.</summary>
    public int padding = 12, gap = 4;

    /// <summary>From the top down. A hidden or empty one takes no room.</summary>
    public UILabel[] texts = [];
    public Widget box = null!;

    /// <summary>Above a point of the world, or below it where the window ends: it never lies on what it tells about.</summary>
    public void Place(Vector3 point, float above)
    {
        var y = -padding;
        foreach (var text in texts)
        {
            if (!text.sceneObject.active || string.IsNullOrEmpty(text.text))
                continue;
            text.transform.localPosition = text.transform.localPosition with { Y = y };
            y -= (int)MathF.Ceiling(text.printedSize.Y) + gap;
        }
        box.height = -y - gap + padding;

        var wanted = point + transform.ToWorldVector(new(0, above + box.height, 0));
        box.KeepOnScreen(wanted, Margin);
        if (box.transform.position.Y < wanted.Y - transform.ToWorldVector(Vector3.UnitY).Y)
            box.KeepOnScreen(point - transform.ToWorldVector(new(0, above, 0)), Margin);
    }
}
