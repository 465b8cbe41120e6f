namespace Game.Features.Boxes;

/// <summary>Opens boxes, and knows what the club does for them: while one is on its way, others may stand in line behind it.</summary>
public static class TimeBoxManager
{
    /// <summary>What the next winner's box is; 0 while nobody knows.</summary>
    public static int WINNING_BOX_INDEX => TimeBoxService.timeBoxData?.winningbox_id ?? 0;

    /// <summary>The box that opens for a film; none while there is no film.</summary>
    public static int? adBoxOpenSlot => AdManager.instance.IsReady(PlayerTimeBox.adBoxOpen) ? TimeBoxService.timeBoxData?.GetAdBox()?.Slot : null;

    public static bool IsAdBox(int slot) => adBoxOpenSlot == slot;

    /// <summary>None for a place that the player does not have.</summary>
    public static TimeBoxSlotState? GetBoxSlotState(int slotID) => TimeBoxService.GetTimeBox(slotID)?.box_state;

    /// <summary>How many may stand in line, and how many more.</summary>
    public static int reservationCountLimit => SubscriptionManager.BenefitOf(eSubscriptionBenefitType.BOX_OPEN_RESERVATION);

    public static int remainingReservationCount => Math.Max(0, reservationCountLimit - TimeBoxService.GetSlotCount(TimeBoxSlotState.Reserve));

    public static bool IsReservationAvailable(int slotId) => CanWait(slotId) && remainingReservationCount > 0;

    /// <summary>Who is no member reads here what the club would do.</summary>
    public static bool IsSubscriptionGuideButtonOn(int slotId) => CanWait(slotId) && SubscriptionManager.CanJoin;

    /// <summary>A match of the league would bring a box. Points for the winner's box come in every match: they light no badge.</summary>
    public static bool IsShowLeagueModeGuideNotificationIcon()
    {
        GameManager.RefreshContentsUnlock();
        return ContentsUnlock.IsUnlock("League") && TimeBoxService.IsExistEmptySlot() && AccountDataManager.ConfigData is { IsExhausted: false };
    }

    /// <summary>Opens a box, the winner's too, if the player has room for what may be in it.</summary>
    /// <param name="how">As <see cref="TimeBoxService.RequestTimeBoxOpen"/> knows it.</param>
    /// <param name="then">Follows once he has seen what was in it.</param>
    public static void Open(int slotId, TimeBoxSlotState how = TimeBoxSlotState.Open, OnClickAction? then = null) => WithRoom(slotId, () =>
    {
        if (slotId == PlayerTimeBox.WinningBoxSlotId)
            TimeBoxService.RequestWinningBoxOpen(Show);
        else
            TimeBoxService.RequestTimeBoxOpen(slotId, how, Show);

        void Show(QuorinsResult result, PlayerTimeBox? boxes, Intent? it) => UITimeBoxItem.ShowContents(it, then);
    });

    public static void WithRoom(int slotId, Action then) => ResourceShortage.CheckInventory(
        (slotId == PlayerTimeBox.WinningBoxSlotId ? TimeBox.GetWinningBoxData() : BoxTable.Instance.GetBoxData(TimeBoxService.GetTimeBox(slotId)?.box_id ?? 0))
            ?.InventoyCheckValue ?? 0, then);

    static bool CanWait(int slotId) => GetBoxSlotState(slotId) == TimeBoxSlotState.Idle
        && TimeBoxService.GetSlotCount(TimeBoxSlotState.Progress) > 0 && !IsAdBox(slotId);
}
