namespace Server;

/// <summary>
/// The subscription: thirty days for each payment. It brings letters every day, a reward to take for each month paid, and a few things that
/// other features ask for by <see cref="BenefitOf"/>.
/// </summary>
public sealed class Subscriptions : IFeature, IHappens, ILastsForDays
{
    const int Diamonds = 40;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestSubscriptionInfo, Tell);
        table.On(ZRServiceAddress.url_requestSubscriptionReward, Reward);
    }

    public void AddGameData(Request request)
    {
        Tell(request);
        request.Tell("SUBSCRIPTION_BTN_ON", true);
        request.Tell("SUBSCRIPTION_STATE_INFO", (int)(request.Account.Get<SubscriptionAutoInfo>() switch
        {
            { AutoCount: 0 } => eSubscriptionStateType.NONE,
            var info => info.ExpiredDate > request.Now ? eSubscriptionStateType.SUBSCRIBING : eSubscriptionStateType.EXPIRED,
        }));
    }

    /// <summary>The letter of the next day that is paid for.</summary>
    public DateTime Next(Account account) =>
        account.Get<SubscriptionLetters>() is { Next: var next } && next < account.Get<SubscriptionAutoInfo>().ExpiredDate ? next : DateTime.MaxValue;

    public void Happen(Account account, DateTime due)
    {
        account.Change<SubscriptionLetters>().Next = due.Date.AddDays(1);
        account.PostDaily("Mail_Subscription", new(RewardTypes.REWARD_CASH, 0, Diamonds));
        account.PostDaily("Mail_Subscription", new(RewardTypes.REWARD_GOLD, 0, 30 * (8000 + 500 * account.Get<ProfileData>().Level) / 100));
    }

    public void Prolong(Account account, DateTime day, TimeSpan by)
    {
        if (account.Get<SubscriptionAutoInfo>().ExpiredDate <= day)
            return;

        account.Change<SubscriptionAutoInfo>().ExpiredDate += by;
        if (account.Get<SubscriptionLetters>().Next < DateTime.MaxValue)
            account.Change<SubscriptionLetters>().Next += by;
    }

    public static bool IsMember(Account account) => account.Get<SubscriptionAutoInfo>().ExpiredDate > account.Now;

    /// <summary>What a running subscription brings of something, 0 without one.</summary>
    public static int BenefitOf(Account account, eSubscriptionBenefitType type) =>
        IsMember(account) && account.Get<SubscriptionAutoInfo>() is var info ? SubscriptionProductTable.Instance.GetSubscriptionBenefitValue(info.ID, info.AutoCount, type) : 0;

    internal static void Tell(Request request) =>
        request.Tell("SUBSCRIPTION_INFO", request.Account.Get<SubscriptionAutoInfo>() is { AutoCount: > 0 } info ? info : null);

    static void Reward(Request request)
    {
        var step = request.Int("REWARD_AUTO_COUNT", least: 1);
        var info = request.Account.Change<SubscriptionAutoInfo>();
        var row = SubscriptionProductTable.Instance.GetSubscriptionData(request.Get<int>("PRODUCT_ID"), step);
        request.Require(row != null && step <= info.AutoCount && !info.RewardInfo.GetValueOrDefault(step), "Nothing waits there");

        info.RewardInfo[step] = true;
        foreach (var reward in RewardTable.Instance.GetPackageItem(row!.RewardPackageID) ?? [])
            request.Account.Post("Mail_Subscription", reward);
        Tell(request);
    }
}

/// <summary>When the next day's letter comes, and what was promised.</summary>
public sealed class SubscriptionLetters
{
    [JsonAttrib] public DateTime Next { get; set; } = DateTime.MaxValue;

    /// <summary>A payment that was ordered in a promotion counts twice, whenever it comes.</summary>
    [JsonAttrib] public bool IsPromotion { get; set; }
}

sealed class SubscriptionGoods : Goods<SubscriptionProductData>
{
    protected override void Check(Request request, SubscriptionProductData row, Purchase purchase)
    {
        var info = request.Account.Get<SubscriptionAutoInfo>();
        request.Require(info.ExpiredDate < request.Now.AddDays(SubscriptionProductTable.MostDaysLeft), "The subscription still runs", ExceptionCodes.SHOP_SUBSCRIPTION_DUPLICATED_ORDER_NUMBER);

        // Who asks once more while his payment is under way keeps what that was promised.
        var letters = request.Account.Change<SubscriptionLetters>();
        var isPromised = letters.IsPromotion && request.Account.Get<StoreOrders>().Open.Exists(order => order.ProductId == row.productID);
        letters.IsPromotion = info.ExpiredDate <= request.Now && (isPromised || Sales.IsOn(SaleEvent_Type.Subscription_Promotion, request.Now));
    }

    /// <summary>The month's clothes come at once.</summary>
    protected override void Deliver(Request request, SubscriptionProductData row, Purchase purchase)
    {
        var info = request.Account.Change<SubscriptionAutoInfo>();
        var isNew = info.ExpiredDate <= request.Now;
        var isPromotion = request.Account.Get<SubscriptionLetters>().IsPromotion && !info.UsePromotion;
        info.ExpiredDate = (isNew ? request.Now : info.ExpiredDate).AddDays(isPromotion ? 2 * row.Day : row.Day);
        info.UsePromotion |= isPromotion;
        (info.ID, info.AutoCount) = (row.productID, info.AutoCount + 1);
        if (SubscriptionProductTable.Instance.GetSubscriptionData(row.productID, info.AutoCount) != null)
            info.RewardInfo.TryAdd(info.AutoCount, false);
        if (isNew)
        {
            request.Account.Change<SubscriptionLetters>().Next = request.Now;
            RankerMatches.JoinClub(request.Account);
        }

        var clothes = SubscriptionProductTable.Instance.GetSubscriptionData(row.productID, info.AutoCount)?.RewardPackageID_Costume ?? 0;
        Give(request, RewardTable.Instance.GetPackageItem(clothes) ?? []);
        Subscriptions.Tell(request);
    }
}
