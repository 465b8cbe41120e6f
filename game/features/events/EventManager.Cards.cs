using static Game.UI.Badges.NotificationManager.AttendanceRewardEvent;

namespace Game.Features.Events;

/// <summary>Cards that bring something each day have a page beside the events: those of the player, and those on offer.</summary>
public sealed partial class EventManager
{
    /// <summary>Nothing is on offer before the shop opens.</summary>
    static List<CRMConditionInfo> AttendanceCrmList =>
        ContentsUnlock.IsUnlock("InAppMode") ? AccountDataManager.WealthData?.AttendanceList.FindAll(offer => !offer.IsExpired()) ?? [] : [];

    /// <summary>The products of all that still bring something, or would.</summary>
    public static List<int> ValidEventAttendanceProductID =>
    [
        .. AttendanceCrmList.Select(offer => offer.crm_id).Union(ShopManager.instance.AttendanceProductInfoList.Select(info => info.id))
            .Where(id => GetBuyAttendanceProductInfo(id) is { } own ? !IsRewardableAttendanceComplete(own) : GetAttendanceCRMInfo(id) != null).Order(),
    ];

    /// <summary>None when the card is not on offer.</summary>
    public static CRMConditionInfo? GetAttendanceCRMInfo(int productID) => AttendanceCrmList.Find(offer => offer.crm_id == productID);

    /// <summary>None when the player has no such card, or it has run out.</summary>
    public static AttendanceProductInfo? GetBuyAttendanceProductInfo(int productID) => ShopManager.instance.AttendanceProductInfoList.Find(info => info.id == productID && !info.IsExpired());

    /// <summary>A gift of a card waits. What is only on offer is no news.</summary>
    public static bool IsShowAttendanceAlarmSequenceNotice() => ValidEventAttendanceProductID.Exists(IsRewardableAttendanceProduct);

    /// <summary>The player has not looked at this offer. The next one of the same card is another.</summary>
    public static bool IsNewAttendance(int productID) => GetBuyAttendanceProductInfo(productID) == null && GetAttendanceCRMInfo(productID) is { } offer
        && !IsExist(eAttendanceRewardEventType.New, KeyOf(offer));

    /// <summary>An offer, by its card and its end.</summary>
    public static string KeyOf(CRMConditionInfo offer) => string.Create(CultureInfo.InvariantCulture, $"{offer.crm_id}/{offer.expired_date.Ticks}");

    /// <summary>All its gifts are taken.</summary>
    public static bool IsRewardableAttendanceComplete(AttendanceProductInfo info) => AttendanceProductTable.DaysOf(info.id).All(day => info.IsRewarded(day.AttendanceRewardOrderNo));

    /// <summary>A gift waits to be taken.</summary>
    public static bool IsRewardableAttendanceProduct(int productID) => ShopManager.instance.CountWaitingRewards(productID) > 0;
}
