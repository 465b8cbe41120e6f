namespace Game.Features.Gear.Manage;

/// <summary>Pieces of gear to choose from.</summary>
public sealed class UIGearGrid : SceneComponent
{
    public UIRecyclingScrollView _scrollView = null!;

    /// <summary>Seen when there is none.</summary>
    public SceneObject _nothing = null!;

    /// <param name="worth">More than 1 for pieces that count more than others.</param>
    public void Show(IReadOnlyList<GearItem> gears, Func<GearItem, bool> isChosen, Action<GearItem> onClick, Func<GearItem, decimal>? worth = null)
    {
        _nothing.active = gears.Count == 0;
        _scrollView.Initialization(gears.Count, (entry, index) =>
        {
            if (gears.ElementAtOrDefault(index) is not { } gear || entry.GetComponent<UIGearListItem>() is not { } tile)
                return;

            tile.Init(gear, GearBoxer.Id, worth?.Invoke(gear) ?? 1, showWearer: true, _ => onClick(gear));
            tile.SetSelectMark(isChosen(gear));
        });
    }

    public void Refresh() => _scrollView.RefreshAll();
}
