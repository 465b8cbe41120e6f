namespace Game.Features.Boxes;

/// <summary>What the club does for boxes: while one is on its way, others may stand in line behind it.</summary>
public static class TimeBoxManager
{
    /// <summary>How many may stand in line, and how many more.</summary>
    public static int reservationCountLimit => SubscriptionManager.BenefitOf(eSubscriptionBenefitType.BOX_OPEN_RESERVATION);

    public static int remainingReservationCount => Math.Max(0, reservationCountLimit - TimeBoxService.GetSlotCount(TimeBoxSlotState.Reserve));

    public static bool IsReservationAvailable(int slotId) => CanWait(slotId) && remainingReservationCount > 0;

    /// <summary>Who is no member reads here what the club would do.</summary>
    public static bool IsSubscriptionGuideButtonOn(int slotId) => CanWait(slotId) && SubscriptionManager.CanJoin;

    /// <summary>A match of the league would bring a box, or a point for the winner's box.</summary>
    public static bool IsShowLeagueModeGuideNotificationIcon()
    {
        if (!DisableObjectManager.instance.CheckActivateState("League"))
            return false;

        GameManager.RefreshContentsUnlock();
        return ContentsUnlock.IsUnlock("League") && (TimeBoxService.IsExistEmptySlot()
            || TimeBoxService.timeBoxData is { winningbox_point: < UIWinningReward.REWARD_POINT_MAX } && AccountDataManager.ConfigData is { CurrentStamina: >= 1 });
    }

    static bool CanWait(int slotId) => TimeBoxService.GetTimeBox(slotId) is { box_state: TimeBoxSlotState.Idle }
        && TimeBoxService.GetSlotCount(TimeBoxSlotState.Progress) > 0 && !TimeBoxService.IsAdBox(slotId);
}
