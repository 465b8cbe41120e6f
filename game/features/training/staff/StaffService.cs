namespace Game.Features.Training.Staff;

/// <summary>Requests about the staff. Each answer tells who works for the player now.</summary>
public sealed class StaffService : ServiceBase
{
    public static void RequestStaffInfo() => Ask(ZRServiceAddress.Staff.url_requestRequestStaffInfo, null, (_, answer) =>
    {
        StaffManager.instance.RefreshStaffInfo(answer);
        // Whoever came with a new level counts for the trophies, hired or not.
        AchievementManager.OnSuperrichStaff();
    }, quiet: true);

    /// <param name="period">Minutes.</param>
    /// <param name="purchaseId">None for whoever is free today.</param>
    public static void RequestStaffPurchase(int staffID, int period, int purchaseId, bool isToDay) => Ask(
        ZRServiceAddress.Staff.url_requestRequestStaffPurchase, Body(("STAFF_PURCHASE_ID", purchaseId), ("PRICE_IS_CASH", false), ("TODAY_STAFF", isToDay)),
        (result, answer) => AfterHire(result, answer, staffID, period));

    public static void RequestAllStaffPurchase(Action<QuorinsResult> done) => Ask(ZRServiceAddress.Staff.url_requestRequestAllStaffPurchase, null, (result, answer) =>
    {
        AfterHire(result, answer, -1, (int)ConstantTable.Instance[ConstantsType.AllStaff_HCHire_PeriodMin]);
        done(result);
    });

    /// <summary>Some time for a film that was watched.</summary>
    public static void RequestStaffAd(int staffId, int period, int adId) => Ask(
        ZRServiceAddress.Staff.url_requestRequestStaffAD, Body(("STAFF_PURCHASE_ID", staffId), ("AD_ID", adId)), (result, answer) => AfterHire(result, answer, staffId, period));

    static void AfterHire(QuorinsResult result, JsonData? answer, int staffId, int period)
    {
        if (!result.isSuccess)
            return;

        StaffManager.instance.RefreshStaffInfo(answer);
        StaffManager.ShowToastMessage(staffId, period, answer.ToObject<int>("STAFF_THANKS"));
    }
}
