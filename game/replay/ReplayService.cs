namespace Game.Replay;

/// <summary>Requests about recorded matches, and the two who fight in the one that is shown.</summary>
public sealed class ReplayService : ServiceBase
{
    public delegate void OnRequestReplay(QuorinsResult result, ReplayVideo? replay);
    public delegate void OnRequestNewReplay(QuorinsResult result, NewReplayData? replay);
    public delegate void OnReportCrackUser(QuorinsResult result, byte? remainCount);

    /// <summary>The server gets the record too. Without a number in its answer nothing is known of the reports that are left.</summary>
    public static void ReportCrackUser(long enemyMemberIdx, long matchId, eModeType modeType, OnReportCrackUser callback)
    {
        var body = Body(("ENEMY_MEMBER_IDX", enemyMemberIdx), ("MATCH_ID", matchId), ("MODE_TYPE", (int)modeType));
        if (NewReplayManager.instance.replayData is { } record)
            body["REPLAY_DATA"] = ToNode(record);
        Ask(ZRServiceAddress.url_reportCrackUser, body, (result, answer) =>
            callback(result, answer?.ContainsKey("REMAIN_COUNT") == true ? answer.ToObject<byte>("REMAIN_COUNT") : null), quiet: true);
    }

    /// <summary>0 without a record.</summary>
    public static long GetMemberIdx(bool player) => ProfileOf(player)?.MemberIdx ?? 0;

    /// <summary>Both boxers of the ring look as they did then.</summary>
    public static void DressBoxers()
    {
        foreach (var boxer in GameManager.Boxers())
        {
            if (GetOwner(GameManager.IsPlayer(boxer)) is { } owner)
                new CharacterApplyDataBuilder().SetPlayerData(owner).Build(boxer);
        }
    }

    public static BasePlayerData? GetOwner(bool player) => new BasePlayerDataBuilder(ProfileOf(player)).Build();

    static MatchUserProfile? ProfileOf(bool player) =>
        !NewReplayManager.available ? null : player ? NewReplayManager.instance.playerProfile : NewReplayManager.instance.enemyProfile;
}
