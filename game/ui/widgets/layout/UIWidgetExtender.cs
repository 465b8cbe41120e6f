namespace Velmora.UI;

/// <summary>Makes its widget as large as all that shows below it, once, when it appears.</summary>
public sealed class UIWidgetExtender : SceneComponent
{
    public void Extend()
    {
        var root = sceneObject.Get<Widget>()!;
        var members = sceneObject.AllBelow<Widget>().FindAll(widget => widget != root);
        if (members.Count == 0)
            (root.width, root.height) = (0, 0);
        else
        {
            var corners = members.ConvertAll(widget => widget.worldCorners);
            var (min, max) = (new Vector3(corners.Min(c => c[0].X), corners.Min(c => c[0].Y), 0), new Vector3(corners.Max(c => c[2].X), corners.Max(c => c[2].Y), 0));
            var size = transform.ToLocalVector(max - min);
            var (width, height) = ((int)MathF.Ceiling(MathF.Abs(size.X) - 0.001f), (int)MathF.Ceiling(MathF.Abs(size.Y) - 0.001f));
            var move = new Vector3(width - root.width, height - root.height, 0) / 2;
            (root.width, root.height) = (width, height);
            transform.localPosition -= move;
            foreach (var child in transform)
                child.localPosition += move;
        }
        enabled = false;
    }

    protected override void Enabled() => Extend();
}

/// <summary>Puts some widgets together into the middle of another one's height, once, when it appears.</summary>
public sealed class UIWidgetAligner : SceneComponent
{
    public Widget? root;
    public List<Widget> childs = [];

    /// <summary>Take their size first.</summary>
    public List<UIWidgetExtender> extenders = [];

    public void Align()
    {
        foreach (var extender in extenders)
            extender.Extend();
        if (root != null && childs.FindAll(child => child.height != 0).ConvertAll(child => child.worldCorners) is { Count: > 0 } corners)
        {
            var middle = (root.worldCorners[0].Y + root.worldCorners[1].Y) / 2;
            var way = middle - (corners.Min(c => c[0].Y) + corners.Max(c => c[1].Y)) / 2;
            foreach (var child in childs)
                child.transform.position = child.transform.position with { Y = child.transform.position.Y + way, Z = 0 };
        }
        enabled = false;
    }

    protected override void Enabled() => Align();
}
