using System.Numerics;

namespace Game.UI.Framework.Lists;

public partial class UIRecyclingScrollView            // UIRecyclingScrollView.Pins.cs: one entry that never gets out of sight
{
    SceneObject? _pinned;
    int? _pinnedIndex;
    Vector3 _pinnedPlace;
    Vector4? _regionWithoutPin;

    /// <summary>
    /// Shows a copy of an entry while the list has scrolled the entry itself away: at the end behind which it is. The room that the copy had
    /// below the list belongs to the list then. The copy needs a panel of its own above the list, and both lie in the same node.
    /// </summary>
    /// <param name="index">Below 0 it is in another list, and its copy stays below this one.</param>
    public void Pin(SceneObject copy, int index)
    {
        if (_pinned == null)
            _pinnedPlace = copy.transform.localPosition;
        (_pinned, _pinnedIndex) = (copy, index);
        if (panel is not { } view)
            return;

        var region = _regionWithoutPin ??= view.baseClipRegion;
        view.baseClipRegion = index < 0 ? region : region with { Y = region.Y - cellHeight / 2, W = region.W + cellHeight };
        UpdateScrollAnchor(view.baseClipRegion);
        PlacePin();
    }

    /// <summary>There is no such entry any more.</summary>
    public void Unpin() => _pinnedIndex = null;

    void PlacePin()
    {
        if (_pinned is not { isGone: false } copy || _pinnedIndex is not { } index)
            return;

        copy.active = index < 0 || !IsInView(index);
        if (index < 0)
            copy.transform.localPosition = _pinnedPlace;
        else if (copy.active)
        {
            var (view, isAbove) = (View, index / lineCount * CellLength < Scrolled);
            copy.transform.localPosition = firstPosition + new Vector3(view.X, view.Y + (isAbove ? 1 : -1) * (view.W - cellHeight) / 2, 0);
        }
    }
}
