namespace QuorinsKit;

/// <summary>What players send to the people behind the game.</summary>
public sealed class QuorinsCS : ServiceBase
{
    /// <summary>The caller tells of a code that brings nothing: that is no fault of the game.</summary>
    public static void SendCouponCode(string couponCode, Action<QuorinsResult> result) =>
        Do(ZRServiceAddress.url_requestSendCouponCode, Body(("COUPON_CODE", couponCode)), result, quiet: true);

    /// <summary>The player went to review the game. The server may thank him.</summary>
    public static void SendReviewPacket() => Tell(ZRServiceAddress.url_requestOpenReview);
}
