namespace Game.UI.Framework.Lists;

// UIRecyclingScrollView.Jumps.cs    ways to an entry, and back to the start
// UIRecyclingScrollView.Pins.cs     one entry that never gets out of sight

/// <summary>
/// A list of any length made of a few objects. While it scrolls, those that left the view come in again at the other end and
/// the owner fills them anew.
/// </summary>
/// <remarks>
/// The owner calls <see cref="Initialization"/> when it opens and whenever the number of entries changes, and
/// <see cref="RefreshAll"/> when the entries change otherwise. Rows need a <see cref="DragForwarder"/>, or they don't scroll.
/// </remarks>
public partial class UIRecyclingScrollView : ScrollMotion
{
    /// <summary>Fills an object with the entry at an index.</summary>
    public delegate void OnChangeIndexCallback(UIRecyclingListItem item, int index);

    public delegate void OnDragFinished();

    /// <summary>In the order of their entries.</summary>
    readonly List<UIRecyclingListItem> recyclingList = [];

    OnChangeIndexCallback? changeIndexCallback;
    Action<SceneObject>? _onListItemCreateComplate;
    Vector4 _beforeClip;
    Vector3? _start;
    Transform? firstListItem, lastListItem;
    int itemCount, minShowCount;
    float prevPosition;
    bool mInitialized;

    /// <summary>What all rows are copies of.</summary>
    public SceneObject listItemPrefab = null!;

    /// <summary>Of one row, in units.</summary>
    public float cellWidth, cellHeight;

    /// <summary>Cells across the way in which the list scrolls.</summary>
    public int lineCount = 1;

    /// <summary>Entries may reach down over so many lines below their own, and stay as long as one of these is in view.</summary>
    [Runtime] public int overhang;

    /// <summary>Keeps a distance to the edges of the view.</summary>
    public bool offset;
    public Vector3 relativeOffsetPosition;

    /// <summary>After a drag, and again when its momentum is spent.</summary>
    [Runtime] public OnDragFinished? onDragFinished;

    /// <summary>Objects, not entries.</summary>
    public int ItemCount => recyclingList.Count;
    public Transform? FirstListItem => firstListItem;
    public IReadOnlyList<UIRecyclingListItem> Items => recyclingList;
    public UIRecyclingListItem? headItem => recyclingList.FirstOrDefault();
    public bool IsNecessaryScrolling => ItemCount >= minShowCount - 1;
    public bool isMomentum => currentMomentum.Length() > 0.0001f;
    public int maxHorizontal => movement == Movement.Horizontal ? (int)MathF.Ceiling(View.Z / cellWidth) : lineCount;
    public int maxVertical => movement == Movement.Vertical ? (int)MathF.Ceiling(View.W / cellHeight) : lineCount;

    bool IsVertical => movement == Movement.Vertical;
    float CellLength => IsVertical ? cellHeight : cellWidth;
    Vector4 View => panel?.baseClipRegion ?? default;

    /// <summary>Where the list began. Asked for before anything moves it.</summary>
    Vector3 firstPosition => _start ??= transform.localPosition;

    bool Fits(int count) => (count + lineCount - 1) / lineCount * CellLength <= (IsVertical ? View.W : View.Z);

    /// <summary>Units towards the end of the list.</summary>
    float Scrolled => IsVertical ? transform.localPosition.Y - firstPosition.Y : firstPosition.X - transform.localPosition.X;

    public void Initialization(int count, OnChangeIndexCallback callback, Action<SceneObject>? onCreateSuccess = null)
    {
        (changeIndexCallback, _onListItemCreateComplate) = (callback, onCreateSuccess);
        lineCount = Math.Max(1, lineCount);
        _ = firstPosition;
        var before = itemCount;
        itemCount = count;
        minShowCount = lineCount * ((IsVertical ? maxVertical : maxHorizontal) + 1 + overhang);

        CreateHeadAndTail(count);
        ResizePool(Math.Min(count, minShowCount));
        for (var i = 0; i < ItemCount; i++)
            Bind(recyclingList[i], i);
        UpdatePosition();

        // What fits again stands at the start, however far the longer list was scrolled.
        if (before > 0 && (count >= before || !Fits(count)))
        {
            // The place may lie behind the new end.
            if (count < before)
                _ = RestrictWithinBounds(instant: true);
            Follow(towardsStart: count < before);
        }
        else
            ResetPosition();
        mInitialized = true;
    }

    /// <summary>Fills all objects anew.</summary>
    public void RefreshAll()
    {
        foreach (var item in recyclingList.ToArray())
            changeIndexCallback?.Invoke(item, item.index);
    }

    public void RemoveAll()
    {
        ResizePool(0);
        mInitialized = false;
    }

    public void SetListItemPrefab(SceneObject template)
    {
        if (ReferenceEquals(template, listItemPrefab))
            return;
        RemoveAll();
        listItemPrefab = template;
    }

    /// <summary>Local place of the cell of an entry. The first touches the left and the upper edge of the view.</summary>
    public Vector3 GetItemPosition(int index)
    {
        var (line, place) = (index / lineCount, index % lineCount);
        return PositionOf(IsVertical ? place : line, IsVertical ? line : place);
    }

    // Until it is filled, a reset may move the list across its way too.
    public override bool canMoveHorizontally => base.canMoveHorizontally || !mInitialized;
    public override bool canMoveVertically => base.canMoveVertically || !mInitialized;

    /// <summary>Puts every object onto the cell of its entry.</summary>
    protected virtual void UpdatePosition()
    {
        foreach (var item in recyclingList)
            item.target.transform.localPosition = GetItemPosition(item.index);
    }

    public override void MoveRelative(Vector3 way)
    {
        if (itemCount > 0)
            base.MoveRelative(way);
    }

    protected override void Created()
    {
        base.Created();
        if (panel is not { } view)
            return;
        view.updateScrollAnchor = UpdateScrollAnchor;
        _beforeClip = view.baseClipRegion;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        RemoveAll();
    }

    protected override void LateFrame()
    {
        base.LateFrame();
        if (_resetsLater)
            ResetPosition();
        // Springs move the node by themselves.
        UpdateCurrentPosition();
        EndAutoScrollIfDue();
        PlacePin();
    }

    protected override void Moved() => UpdateCurrentPosition();

    protected override void DragFinished() => onDragFinished?.Invoke();

    /// <summary>
    /// Two cells that nobody sees span the whole content, however long it is. What is in them does not count: hidden widgets have not
    /// found their places yet.
    /// </summary>
    protected override Bounds FindBounds()
    {
        if (firstListItem == null || lastListItem == null)
            return default;
        var (first, last, half) = (firstListItem.localPosition, lastListItem.localPosition, new Vector3(cellWidth, cellHeight, 0) / 2);
        return Bounds.Between(Vector3.Min(first, last) - half, Vector3.Max(first, last) + half);
    }

    Vector3 PositionOf(int column, int row)
    {
        var view = View;
        var softness = panel?.clipping == ClipMode.SoftClip ? panel.clipSoftness.Y : 0;
        return new(view.X - (view.Z - cellWidth) / 2 + column * cellWidth, view.Y + (view.W - cellHeight + softness) / 2 - row * cellHeight, 0);
    }

    void CreateHeadAndTail(int count)
    {
        firstListItem ??= Placeholder("RecyclingStaticHeadItem");
        lastListItem ??= Placeholder("RecyclingStaticTailItem");
        firstListItem.localPosition = PositionOf(0, 0);
        var line = Math.Max(0, count - 1) / lineCount;
        lastListItem.localPosition = IsVertical ? PositionOf(lineCount - 1, line) : PositionOf(line, lineCount - 1);
        InvalidateBounds();

        Transform Placeholder(string name)
        {
            var made = listItemPrefab.Copy(transform, name);
            made.active = false;
            _onListItemCreateComplate?.Invoke(made);
            return made.transform;
        }
    }

    void ResizePool(int size)
    {
        for (var i = recyclingList.Count - 1; i >= size; i--)
        {
            recyclingList[i].target.Destroy();
            recyclingList.RemoveAt(i);
        }
        while (recyclingList.Count < size)
        {
            var made = listItemPrefab.Copy(transform);
            made.active = true;
            _onListItemCreateComplate?.Invoke(made);
            recyclingList.Add(new(made));
        }
    }

    void Bind(UIRecyclingListItem item, int index)
    {
        item.index = index;
        changeIndexCallback?.Invoke(item, index);
    }

    /// <summary>Brings the objects after the view, once it went more than a fifth of a cell or shows a line that nothing fills yet.</summary>
    void UpdateCurrentPosition()
    {
        if (ItemCount > 0 && (Math.Abs(Scrolled - prevPosition) > CellLength / 5 || HasGap))
            Follow(towardsStart: Scrolled < prevPosition);
    }

    bool HasGap
    {
        get
        {
            var (first, last) = (recyclingList[0].index, recyclingList[^1].index);
            return first > 0 && (first / lineCount + overhang) * CellLength > Scrolled
                || last < itemCount - 1 && (last / lineCount + 1) * CellLength < Scrolled + (IsVertical ? View.W : View.Z);
        }
    }

    /// <summary>The line that comes into view decides, so that the spare one is always on the far side.</summary>
    void Follow(bool towardsStart)
    {
        prevPosition = Scrolled;
        var last = Math.Max(0, itemCount - ItemCount);
        int head;
        if (towardsStart)
        {
            head = Math.Clamp(lineCount * ((int)(Scrolled / CellLength) - overhang), 0, last);
        }
        else
        {
            var tail = Math.Clamp(lineCount * (int)MathF.Ceiling(((IsVertical ? View.W : View.Z) + Scrolled) / CellLength) - 1, 0, Math.Max(0, itemCount - 1));
            head = Math.Max(0, tail - ItemCount + 1);
        }
        Show(head);
    }

    /// <summary>Objects whose entries are still wanted stay as they are.</summary>
    void Show(int head)
    {
        if (headItem is not { } first || first.index == head)
            return;
        var free = new Queue<UIRecyclingListItem>(recyclingList.Where(i => i.index < head || i.index >= head + ItemCount));
        var kept = recyclingList.Except(free).ToDictionary(i => i.index);
        for (var i = 0; i < ItemCount; i++)
        {
            if (kept.TryGetValue(head + i, out var item))
                recyclingList[i] = item;
            else
                Bind(recyclingList[i] = free.Dequeue(), head + i);
        }
        UpdatePosition();
    }

    void UpdateScrollAnchor(Vector4 region)
    {
        if (Vector4.DistanceSquared(region, _beforeClip) < 1e-10f || ItemCount == 0)
            return;
        _beforeClip = region;
        Initialization(itemCount, changeIndexCallback!, _onListItemCreateComplate);
    }
}
