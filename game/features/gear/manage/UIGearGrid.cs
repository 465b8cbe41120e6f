namespace Game.Features.Gear.Manage;

/// <summary>Pieces of gear to choose from.</summary>
public sealed class UIGearGrid : SceneComponent
{
    public UIRecyclingScrollView _scrollView = null!;

    /// <summary>Seen when there is none.</summary>
    public SceneObject _notGearNotice = null!;

    /// <summary>The key of what keeps a piece from being chosen: it is grey and says so. None for all others.</summary>
    [Runtime] public Func<GearItem, string?>? closedBy { get; set; }

    public void Show(IReadOnlyList<GearItem> gears, Func<GearItem, bool> isChosen, Action<GearItem> onClick)
    {
        _notGearNotice.active = gears.Count == 0;
        _scrollView.Initialization(gears.Count, (entry, index) =>
        {
            if (entry.GetComponent<UIGearListItem>() is not { } tile || gears.ElementAtOrDefault(index) is not { } gear)
                return;

            tile.Init(gear, GearBoxer.Id, 1, showWearer: true, _ => onClick(gear));
            tile.SetSelectMark(isChosen(gear));
            tile.SetClosed(closedBy?.Invoke(gear));
        });
    }

    public void Refresh() => _scrollView.RefreshAll();
}
