namespace QuorinsKit;

/// <summary>Coupons, and word that the player went to review the game.</summary>
public sealed class QuorinsCS : QuorinsBase<QuorinsCS>
{
    public delegate void OnReviewResult(QuorinsResult result, ProfileData? profileData, JsonData? ack);

    public void SendCouponCode(string couponCode, OnActionResult? result) =>
        QuorinsKitController.Instance.SendPacket(
            ZRServiceAddress.url_requestSendCouponCode, new JsonData { ["COUPON_CODE"] = couponCode }, (end, _, _) => result?.Invoke(end));

    public void SendReviewPacket(JsonData extData, OnReviewResult? result) =>
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.url_requestOpenReview, extData, (end, _, ack) =>
        {
            if (end.isSuccess && ack.ContainsKey("IS_REVIEW"))
                AccountDataManager.instance.ResetData(ack);

            result?.Invoke(end, null, ack);
        });
}
