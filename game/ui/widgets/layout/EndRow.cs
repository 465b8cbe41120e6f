namespace Game.UI.Widgets.Layout;

/// <summary>Things side by side that end at their node: counters at the right of a bar.</summary>
[Named("endrow")]
public sealed class EndRow : ChildLayout
{
    /// <summary>Units between two of them.</summary>
    [Chief] public float gap = 8;

    protected override void ResetPosition(List<Transform> children)
    {
        var x = 0f;
        foreach (var child in Enumerable.Reverse(children))
        {
            var width = child.sceneObject.Get<Widget>()!.width;
            child.localPosition = child.localPosition with { X = x - width / 2f };
            x -= width + gap;
        }
    }
}
