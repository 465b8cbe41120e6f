namespace Engine;

/// <summary>Arranges the children of its node when the layout comes.</summary>
interface IArranges
{
    bool isGone { get; }
    void Reposition();
}

/// <summary>
/// The last step before drawing: the screen's size, anchors, waiting grids, and the geometry of the widgets that changed.
/// </summary>
sealed class WidgetLayout : FramePart, ISeen
{
    const int FirstQueue = 3000;

    static readonly Predicate<LayoutRect> _isLoose = static rect => !(rect.isInLayout = rect.isTied);

    readonly List<RenderPanel> _panels = [];
    readonly List<LayoutRect> _tied = [];
    readonly List<IArranges> _waiting = [], _arranging = [];
    readonly List<DrawCall> _drawCalls = [];
    bool _panelOrderChanged, _isSeen, _hasLoose;

    public override FrameStep step => FrameStep.Layout;

    public static WidgetLayout Now => GameLoop.Part<WidgetLayout>();

    public readonly List<ScreenRoot> roots = [];

    /// <summary>Without that of the device.</summary>
    public readonly List<ScreenRoot> sceneRoots = [];
    public readonly List<UiCamera> cameras = [];

    /// <summary>Widgets that look for a panel in the next layout.</summary>
    public readonly List<Widget> homeless = [];

    /// <summary>From the lowest to the highest.</summary>
    public IReadOnlyList<RenderPanel> panels
    {
        get
        {
            if (_panelOrderChanged)
            {
                _panelOrderChanged = false;
                _panels.Sort(static (x, y) => x.depth != y.depth ? x.depth.CompareTo(y.depth) : x.age.CompareTo(y.age));
            }
            return _panels;
        }
    }

    public IReadOnlyList<DrawCall> drawCalls => _drawCalls;

    public void Add(RenderPanel panel)
    {
        if (!_isSeen)
            Sight.Add(this);
        _isSeen = true;
        _panels.Add(panel);
        NotePanelOrder();
    }

    public void Remove(RenderPanel panel) => _panels.Remove(panel);

    public void NotePanelOrder() => _panelOrderChanged = true;

    /// <summary>From now on it follows its anchors, until it no longer <see cref="LayoutRect.isTied"/>.</summary>
    public void Tie(LayoutRect rect)
    {
        if (!rect.isInLayout)
            _tied.Add(rect);
        rect.isInLayout = true;
    }

    /// <summary>One of them is tied no longer. They leave together: a window that closes takes hundreds along.</summary>
    public void NoteLoose() => _hasLoose = true;

    /// <summary>Arranges in the next layout.</summary>
    public void Wait(IArranges grid)
    {
        if (!_waiting.Contains(grid))
            _waiting.Add(grid);
    }

    public bool IsWaiting(IArranges grid) => _waiting.Contains(grid);

    public void Forget(IArranges grid) => _waiting.Remove(grid);

    /// <summary>Each pass moves an anchored rectangle once.</summary>
    public int NextPass() => ++pass;

    public int pass { get; private set; }

    public override void Run()
    {
        foreach (var root in roots)
            root.FitWindow();

        FollowAnchors();
        if (_waiting.Count > 0)
        {
            Arrange();
            FollowAnchors();
        }

        for (var i = homeless.Count - 1; i >= 0; i--)
        {
            var widget = homeless[i];
            homeless.RemoveAt(i);
            widget.Join();
        }

        _drawCalls.Clear();
        var all = panels;
        for (var i = 0; i < all.Count; i++)
        {
            if (Sight.isWatched || all[i].isHeard)
                all[i].Refresh();
            foreach (var call in all[i].batches.calls)
            {
                call.finalRenderQueue = FirstQueue + _drawCalls.Count;
                _drawCalls.Add(call);
            }
        }
    }

    public void AddTo(DrawList list)
    {
        // Other cameras look into the 3D world, where the screen is a tiny thing at the origin.
        if (list.isShadow || list.camera.sceneObject.Get<UiCamera>() is null)
            return;
        foreach (var panel in panels)
            panel.AddTo(list);
    }

    void FollowAnchors()
    {
        NextPass();
        if (_hasLoose)
            _tied.RemoveAll(_isLoose);
        _hasLoose = false;
        for (var i = 0; i < _tied.Count; i++)
            if (_tied[i].isTied && (_tied[i].anchorTime == AnchorTime.EachFrame || !_tied[i].wasAnchored))
                _tied[i].FollowAnchors(pass);
    }

    void Arrange()
    {
        // What one of them moves or shows may ask for another round: that one comes with the next frame.
        _arranging.AddRange(_waiting);
        _waiting.Clear();
        foreach (var grid in _arranging)
        {
            try
            {
                if (!grid.isGone)
                    grid.Reposition();
            }
            catch (Exception e)
            {
                // It would stand first in every round to come, and no other list would get its places.
                World.Report(grid, nameof(grid.Reposition), e);
            }
        }
        _arranging.Clear();
    }
}
