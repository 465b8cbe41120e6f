namespace Game.Features.Training.Staff;

/// <summary>Requests about the staff. Each answer tells who works for the player now.</summary>
public sealed class StaffService : ServiceBase
{
    public static void RequestStaffInfo(Action done) => Ask(ZRServiceAddress.Staff.url_requestRequestStaffInfo, null, (result, answer) => After(result, answer, done), quiet: true);

    public static void RequestStaffPurchase(int purchaseId, bool isToDay, Action done) =>
        Ask(ZRServiceAddress.Staff.url_requestRequestStaffPurchase, Body(("STAFF_PURCHASE_ID", purchaseId), ("PRICE_IS_CASH", false), ("TODAY_STAFF", isToDay)),
            (result, answer) => After(result, answer, done));

    /// <summary>Everybody, for a week.</summary>
    public static void RequestAllStaffPurchase(Action done) => Ask(ZRServiceAddress.Staff.url_requestRequestAllStaffPurchase, null, (result, answer) => After(result, answer, done));

    /// <summary>Some time for a film that was watched.</summary>
    public static void RequestStaffAd(int staffId, int adId, Action done) =>
        Ask(ZRServiceAddress.Staff.url_requestRequestStaffAD, Body(("STAFF_PURCHASE_ID", staffId), ("AD_ID", adId)), (result, answer) => After(result, answer, done));

    static void After(QuorinsResult result, JsonData? answer, Action done)
    {
        if (!result.isSuccess)
            return;

        StaffManager.instance.Take(answer);
        done();
    }
}
