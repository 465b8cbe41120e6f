namespace Server.Features.Matches.Arcade;

/// <summary>Matches against the opponents of the tables: who may fight whom, what it costs, and what it brings.</summary>
public sealed class ArcadeMatches : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_ArcadeMatchStart, Start);
        table.On(ZRServiceAddress.url_ArcadeMatchResult, End);
        table.On(ZRServiceAddress.url_ArcadeFriendClearProgress, request => request.Tell("FRIEND_CLEAR_PROGRESS", request.Account.Get<FriendBook>().Friends
            .Select(friend => (friend.MemberIdx, Farthest: request.Accounts.Find(friend.MemberIdx) is { } account ? FarthestOf(account) : 0)).Where(friend => friend.Farthest > 0)
            .Select(friend => new FriendClearProgress { friend_member_idx = friend.MemberIdx, NpcID = (short)friend.Farthest }).ToList()));
        table.On(ZRServiceAddress.url_ArcadeClearProgress, request => request.Tell("CLEAR_PROGRESS", request.Account.Get<ArcadeLadder>().Cleared));
    }

    public void AddGameData(Request request) => request.Tell("ARCADE_PROGRESS", request.Account.Get<ArcadeLadder>().Cleared);

    /// <summary>The people of the gym have beaten whoever is weaker than they are.</summary>
    static int FarthestOf(Account account)
    {
        var (ladder, level) = (account.Get<ArcadeLadder>(), account.Get<ProfileData>().Level);
        var isPerson = People.IsOne(account.Get<ProfileData>().MemberIdx);
        return Enumerable.Range(0, ArcadeNpcTable.Instance.opponentCount).Select(ArcadeNpcTable.Instance.GetOpponent).OfType<ArcadeNpcData>()
            .LastOrDefault(npc => isPerson ? npc.Level < level : ladder.Find(npc.NpcID) != null)?.NpcID ?? 0;
    }

    static void Start(Request request)
    {
        var account = request.Account;
        var npcId = request.Int("NPC_ID");
        var npc = ArcadeNpcTable.Instance.GetNpcData(npcId);
        request.Require(npc is { Active: true }, $"Nobody fights under the number {npcId}");

        var ladder = account.Get<ArcadeLadder>();
        request.Require(ArcadeNpcTable.Instance.GetPrevOpponent(npcId) is not { } below || ladder.Find(below.NpcID) != null,
            "Whoever stands below must be beaten first");
        var mission = NpcMissionTable.Instance.GetMissionData(npc!.NpcMissionID);
        request.Require(request.Int("MISSION_LEVEL") == (mission?.MissionLevel ?? 0), "This opponent has another mission");

        account.Begin(MatchType.ARCADE, npcId, npc.RequireAP);
    }

    static void End(Request request)
    {
        var account = request.Account;
        var record = request.Get<ArcadeMatchAnalytics>("MATCH_ANALYTICS");
        var ladder = account.Change<ArcadeLadder>();

        var npc = ArcadeNpcTable.Instance.GetNpcData(record.NpcID);
        if (npc is { isTutorial: true })
        {
            // Nothing hangs on it. That he was beaten is kept, since the coach pays for it once.
            account.Judge(request, record, MatchType.ARCADE, record.NpcID);
            if (record.isPlayerWin)
                request.Tell("CLEAR_NPC", ladder.Clear(record.NpcID));
            return;
        }

        var result = account.End(request, record, MatchType.ARCADE, record.NpcID, npc?.Level ?? 0);

        // Only by who stands next, and to the end: giving up, or a defeat by the first one, would be a cheap way to weak opponents and their star points.
        if (record.isPlayerWin || record.Winner != eWinnerType.FORGIVE && ladder.Find(record.NpcID) == null)
            LeagueMatches.CountLadder(account, record.isPlayerWin);

        if (record.isPlayerWin)
        {
            var beaten = ladder.Clear(record.NpcID);
            TimeBoxes.AddWin(request, record);
            if (NpcMissionTable.Instance.GetMissionData(npc!.NpcMissionID) is { } mission && MissionAnalytics.Analysis(record) && !beaten.isMissionDone)
            {
                beaten.clear_entertainer = 1;
                result.MISSION_CLEAR_REWARD = account.Award(mission.MissionReward).FirstOrDefault();
            }
            request.Tell("CLEAR_NPC", beaten);
        }

        request.Tell("MATCH_RESULT", result);
    }
}

/// <summary>How far a player has come.</summary>
public sealed class ArcadeLadder
{
    [JsonAttrib] public List<ArcadeClearProgress> Cleared { get; set; } = [];

    public ArcadeClearProgress? Find(int npcId) => Cleared.Find(record => record.NpcID == npcId);

    public ArcadeClearProgress Clear(short npcId)
    {
        if (Find(npcId) is { } known)
            return known;

        var record = new ArcadeClearProgress { NpcID = npcId, mission_clear_level = (byte)(ArcadeNpcTable.Instance.GetOpponentGroup(npcId)?.Difficult ?? 0) };
        Cleared.Add(record);
        return record;
    }
}
