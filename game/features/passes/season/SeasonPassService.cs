namespace Game.Features.Passes.Season;

/// <summary>Requests about season passes. Gifts come by letter.</summary>
public sealed class SeasonPassService : ServiceBase
{
    /// <summary>Buys the points that are missing to the next level.</summary>
    /// <param name="callback">Only after a success.</param>
    public static void RequestSeasonPassLevelup(int seasonPassID, int seasonPassLevel, Action<SeasonPassMemberInfo?> callback) => Ask(
        ZRServiceAddress.SeasonPass.url_requestSeasonPassLevelup, Body(("PASS_ID", seasonPassID), ("CURRENT_PASS_LEVEL", seasonPassLevel)), (result, answer) =>
        {
            if (result.isSuccess)
                callback(answer.ToObject<SeasonPassMemberInfo>("SEASONPASS_STATUS"));
        });

    /// <param name="callback">Only after a success.</param>
    /// <param name="onClickAction">Once the player has read that the pass is over.</param>
    public static void RequestReceiveSeasonPassReward(int seasonPassID, int seasonPassLevel, bool isFreeReward, Action<List<SeasonPassRewardProgress>?> callback, OnClickAction? onClickAction) => Ask(
        ZRServiceAddress.SeasonPass.url_requestReceiveSeasonPassReward,
        Body(("PASS_ID", seasonPassID), ("REWARD_PASS_LEVEL", seasonPassLevel), ("IS_FREE_REWARD", isFreeReward)), (result, answer) =>
        {
            if (result.isSuccess)
            {
                callback(answer.ToObject<List<SeasonPassRewardProgress>>("SEASONPASS_REWARD_PROGRESS"));
                return;
            }

            if (result.Equals(ExceptionCodes.SEASON_PASS_GONE))
                SeasonPassManager.instance.CurrentSeasonPassListDataDictionary.Remove(seasonPassID);
            UIPopupShortcut.ShowErrorCode(result.errorTag, result.errorCode, result.detailMessage, result.Equals(ExceptionCodes.SEASON_PASS_GONE) ? onClickAction : null);
        }, quiet: true);

    /// <summary>The store sells it. What it opens comes with the store's answer, and whoever listens to purchases hears of it.</summary>
    public static void PurchaseSeasonPassTicket(int productID) => ShopService.RequestPurchaseShopProduct(productID, purchaseCallback: null);
}
