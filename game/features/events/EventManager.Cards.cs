namespace Game.Features.Events;

/// <summary>Cards that bring something each day have a page beside the events, as long as the player has them. The shop sells them.</summary>
public sealed partial class EventManager
{
    /// <summary>The products of those that still bring something.</summary>
    public static List<int> ValidEventAttendanceProductID =>
        [.. ShopManager.instance.AttendanceProductInfoList.Where(info => !info.IsExpired() && !IsRewardableAttendanceComplete(info)).Select(info => info.id).Order()];

    /// <summary>A gift of a card waits.</summary>
    public static bool IsShowAttendanceAlarmSequenceNotice() => ValidEventAttendanceProductID.Exists(IsRewardableAttendanceProduct);

    /// <summary>All its gifts are taken.</summary>
    public static bool IsRewardableAttendanceComplete(AttendanceProductInfo info) => AttendanceProductTable.DaysOf(info.id).All(day => info.IsRewarded(day.AttendanceRewardOrderNo));

    /// <summary>A gift waits to be taken.</summary>
    public static bool IsRewardableAttendanceProduct(int productID) => ShopManager.instance.CountWaitingRewards(productID) > 0;
}
