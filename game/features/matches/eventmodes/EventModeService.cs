namespace Game.Features.Matches.Eventmodes;

/// <summary>Requests about event modes. What they bring is known to <see cref="EventModeManager"/> before anybody else hears of it.</summary>
public sealed class EventModeService : ServiceBase
{
    const string INPUT_KEY_EVENT_MODE_INDEX = "EVENT_MODE_INDEX", INPUT_KEY_NPC_ID = "NPC_ID", INPUT_KEY_LEAVES_GEAR = "LEAVES_GEAR", INPUT_KEY_MATCH_ANALYTICS = "MATCH_ANALYTICS";
    const string INPUT_KEY_MISSION_LIST = "MISSION_LIST", INPUT_KEY_MISSION_PROGRESS = "MISSION_PROGRESS", INPUT_KEY_MISSION_ID = "MISSION_ID";
    const string INPUT_KEY_STAGE_GROUP_ID = "STAGE_ORDDER", INPUT_KEY_STAGE_NUMBER = "EVENT_MODE_STAGE";
    const string INPUT_KEY_WINNING_REWARD_INDEX_LIST = "WINNING_REWARD_IDX_LIST", INPUT_KEY_WINNING_REWARD_INDEX = "WINNING_REWARD_IDX";
    const string INPUT_KEY_WINNING_REWARD_PROGRESS = "EVENTMODE_WINNING_REWARD_PROGRESS", INPUT_KEY_ALL_COMPLETE_MISSION_REWARD_LIST = "EVENTMODE_ALL_MISSION_COMPLETE_REWARD_LIST";

    static EventModeManager Manager => EventModeManager.instance;

    /// <summary>Whoever asks tells of a refusal.</summary>
    /// <param name="stage">From now on its opponent boxes as the answer says.</param>
    public static void RequestMatchStart(EventModeType type, int eventModeListIndex, EventModeStageGroup stage, Action<QuorinsResult> onResult) => MatchService.SendStart(
        type == EventModeType.EventModeMainTypeB ? ZRServiceAddress.EventMode.url_requestEventModeBTypeMatchStart : ZRServiceAddress.EventMode.url_requestEventModeMatchStart,
        Body((INPUT_KEY_EVENT_MODE_INDEX, eventModeListIndex), (INPUT_KEY_NPC_ID, stage.OpponentDataIndex), (INPUT_KEY_LEAVES_GEAR, stage.LeavesGear)), onResult, stage.OPPONENT_PLAYER_DATA);

    /// <param name="missionIDList">Missions that the victory has fulfilled.</param>
    /// <param name="winningRewardIndexList">Gifts that it claims.</param>
    public static void RequestTypeAMatchResult(
        EventModeMatchAnalytics analytics, int eventModeListIndex, List<int> missionIDList, List<int> winningRewardIndexList, Action<QuorinsResult> onResult)
    {
        var body = ResultOf(analytics, eventModeListIndex, missionIDList);
        if (winningRewardIndexList.Count > 0)
            body.AddObject(INPUT_KEY_WINNING_REWARD_INDEX_LIST, winningRewardIndexList);
        SendResult(ZRServiceAddress.EventMode.url_requestEventModeMatchResult, body, onResult);
    }

    public static void RequestTypeBMatchResult(
        EventModeMatchAnalytics analytics, int eventModeListIndex, List<int> missionIDList, List<int> winningRewardIndexList, Action<QuorinsResult> onResult)
    {
        var body = ResultOf(analytics, eventModeListIndex, missionIDList);
        if (winningRewardIndexList.Count > 0)
            body.AddObject(INPUT_KEY_WINNING_REWARD_INDEX, winningRewardIndexList[0]);
        SendResult(ZRServiceAddress.EventMode.url_requestEventModeBtypeMatchResult, body, onResult);
    }

    public static void RequestSkipStage(EventModeMatchAnalytics analytics, int eventModeListIndex, int stageNumber, Action<bool> onResult) => Ask(
        ZRServiceAddress.EventMode.url_requestEventModeSkipStage,
        Body((INPUT_KEY_MATCH_ANALYTICS, ToNode(analytics)), (INPUT_KEY_EVENT_MODE_INDEX, eventModeListIndex), (INPUT_KEY_STAGE_NUMBER, stageNumber)), (result, answer) =>
        {
            Take(answer);
            onResult(result.isSuccess);
        });

    public static void RequestMissionRewardReceive(int eventModeListIndex, int missionID, Action<bool> onResult) => Ask(
        ZRServiceAddress.EventMode.url_requestEventModeMissionRewardReceive, Body((INPUT_KEY_EVENT_MODE_INDEX, eventModeListIndex), (INPUT_KEY_MISSION_ID, missionID)), (result, answer) =>
        {
            Take(answer);
            onResult(result.isSuccess);
        });

    public static void RequestAllMissionCompleteRewardReceive(int eventModeListIndex, Action<bool> onResult) => Ask(
        ZRServiceAddress.EventMode.url_requestEventModeAllMissionCompleteRewardReceive, Body((INPUT_KEY_EVENT_MODE_INDEX, eventModeListIndex)), (result, answer) =>
        {
            answer.ToObject<List<int>>(INPUT_KEY_ALL_COMPLETE_MISSION_REWARD_LIST)?.ForEach(Manager.OnParseMissionCompleteRewardProgress);
            Manager.RefreshEventModeNotification();
            onResult(result.isSuccess);
        });

    /// <summary>Takes gifts of a stage that was won without a result.</summary>
    public static void RequestWinningRewardReceive(int eventModeListIndex, int stageGroupID, List<int> winningRewardIndexList, Action<bool, List<EventMode_RewardProgress>> onResult)
    {
        var body = Body((INPUT_KEY_EVENT_MODE_INDEX, eventModeListIndex), (INPUT_KEY_STAGE_GROUP_ID, stageGroupID));
        body.AddObject(INPUT_KEY_WINNING_REWARD_INDEX_LIST, winningRewardIndexList);
        Ask(ZRServiceAddress.EventMode.url_requestEventModeWinningRewardComplete, body, (result, answer) => onResult(result.isSuccess, Take(answer)));
    }

    static JsonData ResultOf(EventModeMatchAnalytics analytics, int eventModeListIndex, List<int> missionIDList)
    {
        var body = Body((INPUT_KEY_EVENT_MODE_INDEX, eventModeListIndex), (INPUT_KEY_MATCH_ANALYTICS, ToNode(analytics)), (INPUT_KEY_STAGE_GROUP_ID, analytics.target_stage_number));
        if (missionIDList.Count > 0)
            body.AddObject(INPUT_KEY_MISSION_LIST, missionIDList);
        return body;
    }

    /// <summary>The match must not be lost, so whoever asks decides what a failure means.</summary>
    static void SendResult(string path, JsonData body, Action<QuorinsResult> onResult) => Ask(path, MatchService.AddBlows(body), (result, answer) =>
    {
        Manager.WINNING_REWARD_PROGRESS.AddRange(Take(answer));
        onResult(result);
    }, quiet: true);

    static List<EventMode_RewardProgress> Take(JsonData? answer)
    {
        var gifts = answer.ToObject<List<EventMode_RewardProgress>>(INPUT_KEY_WINNING_REWARD_PROGRESS) ?? [];
        gifts.ForEach(Manager.OnParseRewardProgress);
        answer.ToObject<List<EventMode_MissionRewardProgress>>(INPUT_KEY_MISSION_PROGRESS)?.ForEach(Manager.OnParseMissionRewardProgress);
        Manager.RefreshEventModeNotification();
        return gifts;
    }
}
