namespace Game.UI.Framework.Lists;

public partial class UIRecyclingScrollView
{
    const float Glide = 13;

    bool isAutoScrolling, mCenterWhenLess, _disableDragBefore, _resetsLater;
    Action? onScrollFinished;

    /// <summary>Shares of the way that <see cref="ResetPosition"/> goes to.</summary>
    public Vector2 relativePositionOnReset;

    /// <summary>A hidden list goes there when it shows again.</summary>
    public void ResetPosition()
    {
        _resetsLater = !sceneObject.isShown;
        if (!_resetsLater)
            ResetTo(relativePositionOnReset);
    }

    /// <summary>How far it is scrolled. Whoever comes back finds it as he left it, as far as it still reaches.</summary>
    [Runtime]
    public Vector3 stand
    {
        get => transform.localPosition;
        set
        {
            DisableSpring();
            MoveRelative(value - transform.localPosition);
            _ = RestrictWithinBounds(instant: true);
        }
    }

    /// <summary>At once. Where the view holds whole lines, none is cut; what fits stays at the start.</summary>
    public void MoveTo(int index)
    {
        if (restrictWithinPanel && Fits(itemCount))
        {
            ResetPosition();
            return;
        }

        _resetsLater = false;
        DisableSpring();
        var target = TargetOf(Clamped(index));
        if (IsVertical && View.W % CellLength == 0)
            target.Y = firstPosition.Y + MathF.Floor((target.Y - firstPosition.Y) / CellLength + 0.01f) * CellLength;
        base.MoveRelative((target - transform.localPosition) with { Z = 0 });
    }

    /// <summary>Glides to an entry. The callback comes once: at the end, or when somebody takes hold of the list.</summary>
    /// <param name="strength">3 is slow, 8 quick, the largest number jumps.</param>
    public void AutoScroll(int index, float strength = Glide, Action? onScrollEnd = null)
    {
        if (isAutoScrolling)
            OnAutoScrollEnd();
        _disableDragBefore = disableDragIfFits;
        if (!sceneObject.isShown)
            return;

        // A list that never moves for the finger can still be sent.
        (disableDragIfFits, _resetsLater) = (false, false);
        (isAutoScrolling, onScrollFinished) = (true, onScrollEnd);
        SpringMover.Begin(sceneObject, TargetOf(Clamped(index), mCenterWhenLess), strength).onFinished = OnAutoScrollEnd;
    }

    public void SetFocusListItem(int index, float moveSpeed, Action? action = null)
    {
        StopSpring();
        AutoScroll(index, moveSpeed, action ?? (() => RestrictWithinBounds(true, true, true)));
    }

    /// <param name="centerWhenLess">Few entries come to rest in the middle, now and later.</param>
    public void SetFocusListItem(int index, bool centerWhenLess, float moveSpeed, Action? action = null)
    {
        mCenterWhenLess = centerWhenLess;
        SetFocusListItem(index, moveSpeed, action);
    }

    /// <summary>Stops gliding and momentum.</summary>
    public void StopSpring()
    {
        InvalidateBounds();
        Hold();
    }

    /// <summary>The middle of an entry lies in the view.</summary>
    public bool IsInView(int index)
    {
        var middle = (index / lineCount + 0.5f) * CellLength - Scrolled;
        return middle >= 0 && middle <= (IsVertical ? View.W : View.Z);
    }

    /// <summary>The last entry is in view.</summary>
    public bool IsAtEnd()
    {
        var cell = new Vector2(canMoveHorizontally ? cellWidth : 0, canMoveVertically ? cellHeight : 0);
        return Vector3.Distance(TargetOf(itemCount - 1), transform.localPosition) < cell.Length();
    }

    protected override Vector2 ConstrainOffset() => ConstrainOffsetAt(transform.localPosition);

    int Clamped(int index) => Math.Max(0, Math.Min(index, itemCount - 1));

    void ResetTo(Vector2 share)
    {
        InvalidateBounds();
        SetDragAmount(share.X, share.Y, false);
        SetDragAmount(share.X, share.Y, true);
        if (offset)
            MoveRelative(relativeOffsetPosition);
    }

    /// <summary>Where the list stands when an entry is in the middle of the view, or as near as the edges let it.</summary>
    Vector3 TargetOf(int index, bool centre = false)
    {
        var (now, view) = (transform.localPosition, View);
        var to = firstPosition + new Vector3(view.X, view.Y, 0) - GetItemPosition(index);
        var length = (ItemCount + lineCount - 1) / lineCount * CellLength;
        if (centre && length <= (IsVertical ? view.W : view.Z))
        {
            var rest = ((IsVertical ? view.W : view.Z) - length) / 2;
            return IsVertical ? new(now.X, firstPosition.Y - rest, 0) : new(firstPosition.X + rest, now.Y, 0);
        }

        // What fits stays at the start.
        if (restrictWithinPanel && Fits(itemCount))
            return (canMoveHorizontally ? firstPosition with { Y = now.Y } : now with { Y = firstPosition.Y }) with { Z = 0 } + (offset ? relativeOffsetPosition : default);

        var target = new Vector3(canMoveHorizontally ? to.X : now.X, canMoveVertically ? to.Y : now.Y, 0);
        return restrictWithinPanel ? target + new Vector3(ConstrainOffsetAt(target), 0) : target;
    }

    /// <summary>How far the content must move to lie inside the view, with the list at some place.</summary>
    Vector2 ConstrainOffsetAt(Vector3 place)
    {
        if (panel is not { } view)
            return default;
        var inset = offset ? new Vector2(relativeOffsetPosition.X, relativeOffsetPosition.Y) : default;
        if (view.softBorderPadding && view.clipping == ClipMode.SoftClip)
            inset += view.clipSoftness;
        var (clip, now) = (view.finalClipRegion, transform.localPosition);
        var (middle, half) = (new Vector2(clip.X + now.X - place.X, clip.Y + now.Y - place.Y), new Vector2(clip.Z, clip.W) / 2 - inset);
        return RenderPanel.ConstrainRect(new(bounds.min.X, bounds.min.Y), new(bounds.max.X, bounds.max.Y), middle - half, middle + half);
    }

    void EndAutoScrollIfDue()
    {
        if (isAutoScrolling && sceneObject.Get<SpringMover>() is not { enabled: true })
            OnAutoScrollEnd();
    }

    void OnAutoScrollEnd()
    {
        isAutoScrolling = false;
        disableDragIfFits = _disableDragBefore;
        UpdateCurrentPosition();
        var done = onScrollFinished;
        onScrollFinished = null;
        done?.Invoke();
    }
}
