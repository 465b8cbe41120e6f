namespace QuorinsKit;

/// <summary>What players send to the people behind the game.</summary>
public static class QuorinsCS
{
    public static void SendCouponCode(string couponCode, Action<QuorinsResult> result) => QuorinsKitController.Instance.SendPacket(
        ZRServiceAddress.url_requestSendCouponCode, new JsonData { ["COUPON_CODE"] = couponCode }, (end, _, _) => result(end));

    /// <summary>The player went to review the game. The server may thank him.</summary>
    public static void SendReviewPacket(JsonData extData) => QuorinsKitController.Instance.SendPacket(ZRServiceAddress.url_requestOpenReview, extData, (end, _, ack) =>
    {
        if (end.isSuccess && ack.ContainsKey("IS_REVIEW"))
            AccountDataManager.instance.ResetData(ack);
    });
}
