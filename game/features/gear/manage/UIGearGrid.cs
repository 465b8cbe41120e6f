namespace Game.Features.Gear.Manage;

/// <summary>Pieces of gear to choose from.</summary>
public sealed class UIGearGrid : SceneComponent
{
    public UIRecyclingScrollView _scrollView = null!;

    /// <summary>Seen when there is none.</summary>
    public SceneObject _notGearNotice = null!;

    /// <summary>The key of what keeps a piece from being chosen: it is grey and says so. None for all others.</summary>
    [Runtime] public Func<GearItem, string?>? closedBy { get; set; }

    /// <param name="worth">More than 1 for pieces that count more than others.</param>
    /// <param name="more">Behind the last piece more room is sold, for this price.</param>
    /// <param name="free">Empty places between the two: a click leads to where gear is sold.</param>
    public void Show(IReadOnlyList<GearItem> gears, Func<GearItem, bool> isChosen, Action<GearItem> onClick,
        Func<GearItem, decimal>? worth = null, (int price, Action buy)? more = null, int free = 0)
    {
        var places = gears.Count + (gears.Count == 0 ? 0 : Math.Max(0, free));
        _notGearNotice.active = gears.Count == 0;
        _scrollView.Initialization(places + (more == null ? 0 : 1), (entry, index) =>
        {
            if (entry.GetComponent<UIGearListItem>() is not { } tile)
                return;

            if (gears.ElementAtOrDefault(index) is not { } gear)
            {
                if (index < places)
                    tile.initForDummySlot(_ => UIMainShopPanel.Open(ShopCategory.BOX));
                else if (more is { } room)
                    tile.initForInventoryExpansion(room.price, _ => room.buy());
                return;
            }

            tile.Init(gear, GearBoxer.Id, worth?.Invoke(gear) ?? 1, showWearer: true, _ => onClick(gear));
            tile.SetSelectMark(isChosen(gear));
            tile.SetClosed(closedBy?.Invoke(gear));
            tile.SetTutorialMark(!isChosen(gear) && GearUpgradeTutorialManager.instance.IsNext(gear));
        });
    }

    public void Refresh() => _scrollView.RefreshAll();
}
