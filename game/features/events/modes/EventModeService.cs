/*
 * Sends the requests for match start, match result, stage skip and mission rewards, and passes the
 * answers to the manager. Match and skip requests name the mode that is selected at the moment of
 * sending, so the selection must be made first; reward requests are given their mode by the
 * caller. Most answers go through Take, which stores rewards and missions before the caller's
 * callback runs, so a callback can read the new state from the manager.
 */
namespace Game.Features.Events.Modes;

/// <summary>Requests about event modes. What they bring is known to <see cref="EventModeManager"/> before anybody else hears of it.</summary>
public sealed class EventModeService : ServiceBase
{
    static EventModeManager Manager => EventModeManager.instance;

    /// <summary>
    /// Kind B has its own addresses for start and result. For a boss, or with nothing selected,
    /// this is false and the other pair is used.
    /// </summary>
    static bool IsTypeB => Manager.SELECTED_VIEWMODEL?.EventMode_Type == EventModeType.EventModeMainTypeB;

    /// <summary>Whoever asks tells of a refusal.</summary>
    public static void RequestMatchStart(int npcID, Action<QuorinsResult> onResult) => MatchService.SendStart(
        IsTypeB ? ZRServiceAddress.EventMode.url_requestEventModeBTypeMatchStart : ZRServiceAddress.EventMode.url_requestEventModeMatchStart,
        Body(("EVENT_MODE_INDEX", Manager.SELECTED_EVENTMODE_LIST_INDEX), ("NPC_ID", npcID)), onResult, Manager.SELECTED_STAGEGROUP?.OPPONENT_PLAYER_DATA);

    /// <param name="missionIDList">Tasks that the victory has fulfilled.</param>
    /// <param name="onResult">Gets what was won.</param>
    public static void RequestMatchResult(EventModeMatchAnalytics analytics, List<int> missionIDList, Action<QuorinsResult, List<EventMode_RewardProgress>> onResult)
    {
        // The stage number comes from the record made for the match, but the mode index is read
        // from the selection now, so the selection must not change between the match and this
        // call.
        var body = Body(("EVENT_MODE_INDEX", Manager.SELECTED_EVENTMODE_LIST_INDEX), ("MATCH_ANALYTICS", ToNode(analytics)), ("STAGE_ORDDER", analytics.target_stage_number));
        body.AddObject("MISSION_LIST", missionIDList);
        // Take is an argument of the callback and so runs before it. The caller gets an empty
        // list, not null, when nothing was won.
        Ask(IsTypeB ? ZRServiceAddress.EventMode.url_requestEventModeBtypeMatchResult : ZRServiceAddress.EventMode.url_requestEventModeMatchResult, body,
            (result, answer) => onResult(result, Take(answer)), quiet: true);
    }

    public static void RequestSkipStage(int stageNumber, Action<bool> onResult) => Ask(ZRServiceAddress.EventMode.url_requestEventModeSkipStage,
        Body(("EVENT_MODE_INDEX", Manager.SELECTED_EVENTMODE_LIST_INDEX), ("EVENT_MODE_STAGE", stageNumber)), (result, answer) =>
        {
            // The returned gifts are not needed here, but the call is: it marks the rewards named
            // in the answer as paid, and a stage counts as cleared by such a mark.
            Take(answer);
            onResult(result.isSuccess);
        });

    public static void RequestMissionRewardReceive(int eventModeListIndex, int missionID, Action<bool> onResult) => Ask(
        ZRServiceAddress.EventMode.url_requestEventModeMissionRewardReceive, Body(("EVENT_MODE_INDEX", eventModeListIndex), ("MISSION_ID", missionID)), (result, answer) =>
        {
            Take(answer);
            onResult(result.isSuccess);
        });

    public static void RequestAllMissionCompleteRewardReceive(int eventModeListIndex, Action<bool> onResult) => Ask(
        ZRServiceAddress.EventMode.url_requestEventModeAllMissionCompleteRewardReceive, Body(("EVENT_MODE_INDEX", eventModeListIndex)), (result, answer) =>
        {
            // The numbers in this list are list indexes of modes, not mission ids. Each mode found
            // is marked as paid, which turns its CanRewardAllMissionComplete to false.
            answer.ToObject<List<int>>("EVENTMODE_ALL_MISSION_COMPLETE_REWARD_LIST")?.ForEach(Manager.OnParseMissionCompleteRewardProgress);
            onResult(result.isSuccess);
        });

    static List<EventMode_RewardProgress> Take(JsonData? answer)
    {
        // Gifts whose event_uid matches no known mode change nothing in the manager, yet they are
        // still returned to the caller.
        var gifts = answer.ToObject<List<EventMode_RewardProgress>>("EVENTMODE_WINNING_REWARD_PROGRESS") ?? [];
        gifts.ForEach(Manager.OnParseRewardProgress);
        answer.ToObject<List<EventMode_MissionRewardProgress>>("MISSION_PROGRESS")?.ForEach(Manager.OnParseMissionRewardProgress);
        // Must come after both loops, because the notification is worked out from the mission
        // flags that they set.
        Manager.RefreshEventModeNotification();
        return gifts;
    }
}
