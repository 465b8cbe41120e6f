namespace Game.Features.Training;

/// <summary>Requests about the staff. Each answer tells who works for the player now.</summary>
public sealed class StaffService : ServiceBase
{
    public static void RequestStaffInfo(Action done) => Ask(ZRServiceAddress.Staff.url_requestRequestStaffInfo, null, (result, answer) => After(result, answer, done), quiet: true);

    public static void RequestStaffPurchase(int purchaseId, bool isToDay, Action done) =>
        Ask(ZRServiceAddress.Staff.url_requestRequestStaffPurchase, Body(("STAFF_PURCHASE_ID", purchaseId), ("PRICE_IS_CASH", false), ("TODAY_STAFF", isToDay)),
            (result, answer) => After(result, answer, done));

    static void After(QuorinsResult result, JsonData? answer, Action done)
    {
        if (!result.isSuccess)
            return;

        StaffManager.instance.Take(answer);
        done();
    }
}
