using System.Numerics;

namespace Engine;

/// <summary>Makes an object touchable, on the screen or in the 3D world.</summary>
[Named("touch")]
public sealed class TouchArea : SceneComponent
{
    Vector3 _size, _center;
    Widget? _widget;

    /// <summary>Zero makes it untouchable. Setting it ends <see cref="fitsWidget"/>.</summary>
    public Vector3 size
    {
        get => box.size;
        set => (_size, fitsWidget) = (value, false);
    }

    public Vector3 center
    {
        get => box.center;
        set => (_center, fitsWidget) = (value, false);
    }

    /// <summary>Has the place and size of the widget beside it, or of the view of a panel that clips.</summary>
    [Chief] public bool fitsWidget { get; set; } = true;

    /// <summary>The one beside it.</summary>
    internal Widget? widget => _widget.OrNull() ?? (_widget = sceneObject.Get<Widget>());

    /// <summary>The panel to which it belongs; null in the 3D world.</summary>
    internal RenderPanel? panel => widget?.panel ?? RenderPanel.Above(sceneObject);

    /// <summary>In the own space.</summary>
    internal Bounds box
    {
        get
        {
            if (!fitsWidget)
                return new(_center, _size);
            if (widget is { localCorners: var corners })
                return Bounds.Between(corners[0], corners[2]);
            return sceneObject.Get<RenderPanel>() is { clips: true, finalClipRegion: var view } ? new(new(view.X, view.Y, 0), new(view.Z, view.W, 0)) : new(_center, _size);
        }
    }

    /// <summary>Where a ray meets it first; null if it passes by.</summary>
    /// <param name="slack">So much further it reaches on each side. Neighbours overlap by a hair, so that no point between them is lost.</param>
    internal Vector3? Meet(Ray ray, float slack = 0.01f)
    {
        var area = box;
        if (area.size == Vector3.Zero || transform.inverseMatrix == default)
            return null;

        // In the own space the area is a box along the axes; a widget's is flat.
        var (origin, way) = (transform.ToLocal(ray.origin), transform.ToLocalVector(ray.direction));
        var half = area.size / 2 + new Vector3(slack, slack, 0);
        var (enter, leave) = (float.MinValue, float.MaxValue);
        for (var axis = 0; axis < 3; axis++)
        {
            var from = origin[axis] - area.center[axis];
            if (MathF.Abs(way[axis]) < 1e-12f)
            {
                if (MathF.Abs(from) > half[axis])
                    return null;
                continue;
            }
            var (a, b) = ((-half[axis] - from) / way[axis], (half[axis] - from) / way[axis]);
            (enter, leave) = (Math.Max(enter, Math.Min(a, b)), Math.Min(leave, Math.Max(a, b)));
        }
        return enter <= leave && leave >= 0 ? ray.GetPoint(Math.Max(0, enter)) : null;
    }

    protected override void Enabled() => TouchTeller.Now.areas.Add(this);

    protected override void Disabled()
    {
        TouchTeller.Now.areas.Remove(this);
        if (!sceneObject.isShown)
            TouchTeller.Now.Release(sceneObject);
    }
}
