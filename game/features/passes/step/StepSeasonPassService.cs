namespace Game.Features.Passes.Step;

/// <summary>Requests about passes that open step by step. Gifts come by letter.</summary>
public sealed class StepSeasonPassService : ServiceBase
{
    /// <param name="passLevel">Within the step.</param>
    /// <param name="onSuccess">Gets whether it came, and what was taken of the step by now.</param>
    public static void RequestReceiveStepSeasonPassReward(int passUID, int passStep, int passLevel, PassTracks rewardType, Action<bool, StepSeasonPassRewardStatus?> onSuccess) =>
        Ask<StepSeasonPassRewardStatus>(ZRServiceAddress.SeasonPass.url_requestReceiveStepSeasonPassReward,
            Body(("PASS_UID", passUID), ("PASS_STEP", passStep), ("REWARD_PASS_LEVEL", passLevel), ("REWARD_TYPE", (int)rewardType)), "CHANGE_STEP_SEASONPASS_REWARDS",
            (result, claims) => onSuccess(result.isSuccess, claims));

    /// <summary>The store sells it. Which steps are open then comes with the store's answer.</summary>
    public static void PurchaseStepSeasonPass(int productID, Action<bool> onPurchase) => ShopService.RequestPurchaseShopProduct(productID, (result, _) => onPurchase(result.isSuccess));
}
