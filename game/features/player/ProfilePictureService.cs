namespace Game.Features.Player;

/// <summary>What others see of the player: picture, frame and colours of the name. A refused wish changes nothing and calls nobody back.</summary>
public sealed class ProfilePictureService : ServiceBase
{
    /// <summary>The player looks different; carries the address of the picture.</summary>
    public static event Action<string>? actRefreshProfile;

    public static void RequestUpdateProfile(string url, Action? cb) => SocialService.UpdateProfileUrl(url, Changed(cb));

    /// <param name="itemID">0 for none.</param>
    public static void RequestUpdateProfileFrame(int itemID, Action? cb) => SocialService.UpdateProfileFrame(itemID, Changed(cb));

    /// <param name="itemID">0 for none.</param>
    public static void RequestUpdateProfileNickName(int itemID, Action? cb) => SocialService.UpdateProfileNick(itemID, Changed(cb));

    /// <param name="cash">Pays a price in gold with diamonds.</param>
    public static void RequestPurchaseProfile(int id, bool cash, Action? cb) =>
        Ask(ZRServiceAddress.url_requestPurchaseProfile, Body(("PROFILE_ID", id), ("PRICE_IS_CASH", cash)), (result, answer) =>
        {
            if (!result.isSuccess)
                return;
            RewardService.ApplyReward(answer.ParseArray<GameItemReward>("PURCHASE_ITEM_INFO"));
            ProfileManagementManager.Instance.UpdateInfos();
            cb?.Invoke();
        });

    /// <summary>Asks for more money first, where the player has too little.</summary>
    public static void Purchase(int id, string type, int price, Action? cb)
    {
        switch (type)
        {
            case RewardTypes.REWARD_SCOIN:
                if (UIPopupShortcut.CheckSCoin(price))
                    RequestPurchaseProfile(id, cash: false, cb);
                break;
            case RewardTypes.REWARD_CASH:
                ResourceShortage.CheckHardCurrency(price, () => RequestPurchaseProfile(id, cash: true, cb));
                break;
            default:
                ResourceShortage.CheckSoftCurrency(price, () => RequestPurchaseProfile(id, cash: false, cb), () => RequestPurchaseProfile(id, cash: true, cb));
                break;
        }
    }

    static Action<QuorinsResult> Changed(Action? cb) => result =>
    {
        if (!result.isSuccess)
            return;
        ProfileManagementManager.Instance.UpdateInfos();
        DivisionLeagueManager.instance.OnProfileChange();
        actRefreshProfile?.Invoke(AccountDataManager.UserData?.Thumnail_URL ?? "");
        cb?.Invoke();
    };
}
