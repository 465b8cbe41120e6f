namespace Server;

/// <summary>Codes that bring something by letter, once for each player.</summary>
public sealed class Coupons : IFeature
{
    /// <summary>The news tell of it.</summary>
    public const string ForEverybody = "FIRSTROUND";

    static readonly Dictionary<string, RewardItem> Codes = new(StringComparer.OrdinalIgnoreCase)
    {
        [ForEverybody] = new(RewardTypes.REWARD_CASH, 0, 50),
        ["RINGSIDE"] = new(RewardTypes.REWARD_GOLD, 0, 3000),
    };

    public void AddTo(RequestTable table) => table.On(ZRServiceAddress.url_requestSendCouponCode, request =>
    {
        var code = request.Get<string>("COUPON_CODE").Trim().ToUpperInvariant();
        if (!Codes.TryGetValue(code, out var reward))
            throw new Refusal(ExceptionCodes.COUPON_UNKNOWN, "There is no such coupon");

        var used = request.Account.Change<UsedCoupons>().Codes;
        request.Require(!used.Contains(code), "The player has used this coupon", ExceptionCodes.COUPON_USED);
        used.Add(code);
        request.Account.Post("Mail_Coupon", reward);
    });
}

public sealed class UsedCoupons
{
    [JsonAttrib] public List<string> Codes { get; set; } = [];
}
