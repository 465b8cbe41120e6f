namespace Engine;

public enum Sorting { None, ByName }

/// <summary>Gives the children of its node their places: at the start, and whenever it is told to.</summary>
public abstract class ChildLayout : SceneComponent, IArranges
{
    public Sorting sorting;

    /// <summary>An order of the game's own.</summary>
    [Runtime] public Comparison<Transform>? compare;

    /// <summary>Hidden children take no place.</summary>
    public bool hideInactive = true;

    /// <summary>Brings the whole back into the panel's region.</summary>
    public bool keepWithinPanel;
    [Runtime] public Action? onReposition;

    /// <summary>Arranges them in the next layout.</summary>
    [Runtime]
    public bool repositionNow
    {
        get => WidgetLayout.Now.IsWaiting(this);
        set
        {
            if (value)
                WidgetLayout.Now.Wait(this);
            else
                WidgetLayout.Now.Forget(this);
        }
    }

    /// <summary>Those that take a place, in order.</summary>
    public List<Transform> Children()
    {
        var children = new List<Transform>(transform.childCount);
        for (var i = 0; i < transform.childCount; i++)
            if (!hideInactive || transform[i].sceneObject.active)
                children.Add(transform[i]);

        if (compare != null)
            SortStably(children, compare);
        else if (sorting == Sorting.ByName)
            SortStably(children, static (x, y) => string.CompareOrdinal(x.sceneObject.name, y.sceneObject.name));
        return children;
    }

    /// <summary>Arranges them now.</summary>
    public virtual void Reposition()
    {
        repositionNow = false;
        ResetPosition(Children());
        if (keepWithinPanel)
            RenderPanel.Above(sceneObject)?.Constrain(transform, instant: true);
        onReposition?.Invoke();
    }

    protected abstract void ResetPosition(List<Transform> children);

    protected override void Created() => repositionNow = true;
    protected override void Destroyed() => repositionNow = false;

    /// <summary>Equal ones keep their order.</summary>
    static void SortStably(List<Transform> children, Comparison<Transform> compare)
    {
        for (var i = 1; i < children.Count; i++)
        {
            var (child, place) = (children[i], i);
            for (; place > 0 && compare(children[place - 1], child) > 0; place--)
                children[place] = children[place - 1];
            children[place] = child;
        }
    }
}
