namespace Game.Features.Houses;

/// <summary>Requests about the regular missions. Each answer brings all of them.</summary>
public sealed class SuperRichRegularMissionService : ServiceBase
{
    public static void RequestSuperRichMissionInfo(Action<QuorinsResult>? onResponse) =>
        Ask(ZRServiceAddress.url_requestSuperRichMissionInfo, null, (result, answer) => Take(result, answer, onResponse), quiet: true);

    /// <param name="adId">The film that pays for it; none when the player pays.</param>
    public static void RequestChangeSuperRichMissionInfo(int? adId, Action<QuorinsResult>? onResponse) => Ask(
        ZRServiceAddress.url_requestChangeSuperRichMissionInfo, adId is { } film ? Body(("AD_ID", film)) : null, (result, answer) => Take(result, answer, onResponse));

    public static void RequestSuperRichMissionReward(ePeriodType periodType, int slotId, Action<QuorinsResult, List<GameItemReward>?>? onResponse) => Ask(
        ZRServiceAddress.url_requestSuperRichMissionReward, Body(("PERIOD_TYPE", (int)periodType), ("ID", slotId)), (result, answer) =>
        {
            var rewards = answer.ToObject<List<GameItemReward>>("SUPERRICH_MISSION_REWARD_INFO");
            RewardService.ApplyReward(rewards);
            Take(result, answer, _ => onResponse?.Invoke(result, rewards));
        });

    /// <param name="mission">A servant's bet; none to step back from it.</param>
    /// <param name="isCash">Its stake is paid with diamonds.</param>
    public static void RequestStaffMission(int? mission, bool isCash, Action<QuorinsResult> onResponse) => Do(ZRServiceAddress.url_ChallengerMatchStaffMission,
        mission is { } bet ? Body(("STAFF_MISSION_ID", bet), ("PRICE_IS_CASH", isCash)) : Body(("cancel", true)), onResponse);

    /// <summary>For a film that the player watched after a bet was won.</summary>
    public static void RequestSuperRichMissionAdBonus(int adId, Action<int> onSuccess) => Ask(
        ZRServiceAddress.ChallengerMatch.RequestMissionAdBonus, Body(("AD_ID", adId)), (result, answer) =>
        {
            if (result.isSuccess)
                onSuccess(answer.ToObject<int>("AD_BONUS_VALUE"));
        });

    static void Take(QuorinsResult result, JsonData? answer, Action<QuorinsResult>? onResponse)
    {
        if (answer.ToObject<List<SuperRichMissionInfo>>("SUPERRICH_MISSION_INFO") is { } missions)
            SuperrichMissionManager.instance.OnChangeMissionInfo(missions);
        onResponse?.Invoke(result);
    }
}
