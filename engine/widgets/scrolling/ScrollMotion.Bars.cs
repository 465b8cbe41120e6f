using System.Numerics;

namespace Engine;

public abstract partial class ScrollMotion          // scroll bars
{
    /// <summary>When scroll bars are seen.</summary>
    public enum ShowCondition { Always, OnlyIfNeeded, WhenDragging }

    const float AppearSpeed = 6, VanishSpeed = 3;

    bool _setsBars;

    public ScrollBar? horizontalScrollBar, verticalScrollBar;
    public ShowCondition showScrollBars = ShowCondition.OnlyIfNeeded;

    /// <summary>Shows on the bars which part is in view.</summary>
    public virtual void UpdateScrollbars(bool recalculateBounds)
    {
        if (panel is not { } view)
            return;
        if (recalculateBounds)
            InvalidateBounds();
        if (horizontalScrollBar == null && verticalScrollBar == null)
            return;
        if (recalculateBounds)
            _mayMove = shouldMove;

        var (clip, soft) = (view.finalClipRegion, Softness(view));
        var (min, max) = (bounds.min, bounds.max);
        if (horizontalScrollBar != null && min.X < max.X)
            Show(horizontalScrollBar, clip.X, clip.Z / 2 - soft.X, min.X, max.X, fromMax: false);
        if (verticalScrollBar != null && min.Y < max.Y)
            Show(verticalScrollBar, clip.Y, clip.W / 2 - soft.Y, min.Y, max.Y, fromMax: true);
    }

    /// <param name="fromMax">The content's start lies at its greatest coordinate: lists begin at the top.</param>
    void Show(ScrollBar bar, float centre, float half, float min, float max, bool fromMax)
    {
        var before = Math.Clamp((centre - half - min) / (max - min), 0, 1);
        var after = Math.Clamp((max - half - centre) / (max - min), 0, 1);
        var hidden = before + after;

        _setsBars = true;
        bar.barSize = 1 - hidden;
        bar.value = hidden > 0.001f ? (fromMax ? after : before) / hidden : 0;
        _setsBars = false;
    }

    void SetUpBars()
    {
        UpdateScrollbars(recalculateBounds: true);
        SetUp(horizontalScrollBar, shouldMoveHorizontally);
        SetUp(verticalScrollBar, shouldMoveVertically);

        void SetUp(ScrollBar? bar, bool isNeeded)
        {
            if (bar == null)
                return;
            bar.onChange.Add(FollowBars);
            bar.alpha = showScrollBars == ShowCondition.Always || isNeeded ? 1 : 0;
        }
    }

    /// <summary>Nobody scrolls what doesn't show.</summary>
    void HideBars()
    {
        if (showScrollBars == ShowCondition.Always)
            return;
        horizontalScrollBar?.alpha = 0;
        verticalScrollBar?.alpha = 0;
    }

    void FollowBars()
    {
        if (!_setsBars)
            SetDragAmount(horizontalScrollBar?.value ?? 0, verticalScrollBar?.value ?? 0, false);
    }

    void FadeBars(float seconds)
    {
        if (showScrollBars == ShowCondition.Always)
            return;
        var isStill = showScrollBars == ShowCondition.WhenDragging && !isDragging && _momentum.Length() <= 0.01f;
        Fade(horizontalScrollBar, !isStill && horizontalScrollBar != null && shouldMoveHorizontally);
        Fade(verticalScrollBar, !isStill && verticalScrollBar != null && shouldMoveVertically);

        void Fade(ScrollBar? bar, bool isNeeded)
        {
            if (bar == null)
                return;
            var next = Math.Clamp(bar.alpha + seconds * (isNeeded ? AppearSpeed : -VanishSpeed), 0, 1);
            if (next != bar.alpha)
                bar.alpha = next;
        }
    }
}
