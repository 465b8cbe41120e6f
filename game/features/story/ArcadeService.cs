namespace Game.Features.Story;

/// <summary>Matches on the ladder of the arcade.</summary>
public sealed class ArcadeService : ServiceBase
{
    public delegate void OnGameResult(QuorinsResult result, MatchResult? matchResult, ArcadeClearProgress? clearProgress);

    public delegate void OnFriendArcadeProgress(QuorinsResult result, List<FriendClearProgress>? progress);

    /// <summary>Asks for the match, and pays for it.</summary>
    public static void StartGame(int npc_id, int mission_level, Action<QuorinsResult>? onStart) =>
        Do(ZRServiceAddress.url_ArcadeMatchStart, Body(("NPC_ID", npc_id), ("MISSION_LEVEL", mission_level)), onStart, quiet: true);

    /// <summary>How far the player's friends have come.</summary>
    public static void GetFriendArcadeProgress(OnFriendArcadeProgress callback) => Ask<List<FriendClearProgress>>(
        ZRServiceAddress.url_ArcadeFriendClearProgress, null, "FRIEND_CLEAR_PROGRESS", (result, progress) => callback(result, progress), quiet: true);

    /// <summary>Tells how the match went. The answer says what it was worth. Whoever asks tells of a refusal, since the match is over.</summary>
    public static void GameResult(int npc_id, OnGameResult? onResult)
    {
        var record = new ArcadeMatchAnalytics { NpcID = (short)npc_id, PlayedMissionLevel = Npc.selectedMission?.MissionLevel ?? 0 };
        MatchService.Fill(record, Npc.selected?.Level ?? 0);

        Ask(ZRServiceAddress.url_ArcadeMatchResult, Body(("MATCH_ANALYTICS", ToNode(record))), (result, answer) =>
        {
            if (answer == null)
            {
                onResult?.Invoke(result, null, null);
                return;
            }

            var match = MatchService.TakeResult(answer);
            RewardService.ApplyReward(match?.MISSION_CLEAR_REWARD);
            onResult?.Invoke(result, match, answer.ToObject<ArcadeClearProgress>("CLEAR_NPC"));
        }, quiet: true);
    }
}
