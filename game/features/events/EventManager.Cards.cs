namespace Game.Features.Events;

/// <summary>Cards of the player that bring something each day have a page beside the events.</summary>
public sealed partial class EventManager
{
    /// <summary>Those that still bring something, by their products.</summary>
    public static List<int> ValidAttendanceProductInfoID =>
        [.. ShopManager.instance.AttendanceProductInfoList.Where(info => !info.IsExpired() && !IsRewardableAttendanceComplete(info)).Select(info => info.id).Distinct().Order()];

    /// <summary>All its gifts are taken.</summary>
    public static bool IsRewardableAttendanceComplete(AttendanceProductInfo info) => AttendanceProductTable.DaysOf(info.id).All(day => info.IsRewarded(day.AttendanceRewardOrderNo));

    /// <summary>A gift waits to be taken.</summary>
    public static bool IsRewardableAttendanceProduct(int productID) => ShopManager.instance.CountWaitingRewards(productID) > 0;
}
