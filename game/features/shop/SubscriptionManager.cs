namespace Game.Features.Shop;

/// <summary>The club: what the player pays for each month, and what it brings.</summary>
public sealed class SubscriptionManager : MonoSingleton<SubscriptionManager>
{
    /// <summary>None before the first payment.</summary>
    public SubscriptionAutoInfo? Info { get; private set; }

    /// <summary>When the paid time ends; none when it has ended.</summary>
    public DateTime? End => Info is { } info && info.ExpiredDate > CommonUtil.UTCNow ? info.ExpiredDate : null;

    /// <summary>Open to the player, who is no member now.</summary>
    public static bool CanJoin => available && instance.End == null && ContentsUnlock.IsUnlock("Subscription");

    /// <summary>Members of the club wear it as long as they are.</summary>
    public static bool IsSubscriptionCostume(int itemId) => SubscriptionProductTable.Instance.GetCostumeBenefitList().Exists(row => row.ItemID == itemId);

    /// <summary>Months whose reward was not taken.</summary>
    public int WaitingMonths => Info is { } info ? Enumerable.Range(1, info.AutoCount).Count(month => !info.RewardInfo.GetValueOrDefault(month)) : 0;

    public override void Init(Intent it) => Info = it.Get(ShopManager.SUBSCRIPTION_INFO);

    public void Refresh(JsonData? answer)
    {
        if (answer?.ContainsKey("SUBSCRIPTION_INFO") == true)
            Info = answer.ToObject<SubscriptionAutoInfo>("SUBSCRIPTION_INFO");
    }

    /// <summary>Takes what waits for a month that was paid. It comes by letter.</summary>
    public void TakeReward(SubscriptionData month, Action done) => SubscriptionService.RequestReward(month, answer =>
    {
        Refresh(answer);
        QuorinsMailPost.Instance.Invalidate();
        done();
    });

    /// <summary>What a running subscription brings of something, 0 without one.</summary>
    public static int BenefitOf(eSubscriptionBenefitType type) =>
        available && instance is { Info: { } info, End: not null } ? SubscriptionProductTable.Instance.GetSubscriptionBenefitValue(info.ID, info.AutoCount, type) : 0;
}

sealed class SubscriptionService : ServiceBase
{
    public static void RequestReward(SubscriptionData month, Action<JsonData> done) =>
        Ask(ZRServiceAddress.url_requestSubscriptionReward, Body(("PRODUCT_ID", month.ProductID), ("REWARD_AUTO_COUNT", month.CumulativeStep)), (_, answer) =>
        {
            if (answer != null)
                done(answer);
        });
}
