namespace Game.Features.Matches.Rival;

public sealed partial class RivalLeagueManager        // RivalLeagueManager.Board.cs: the player's group
{
    const string SAVE_KEY_RANK_LIST_BACKUP = "RIVAL_LEAGUE_RANK_LIST_BACKUP";

    DateTime _lastRankRefreshTime;

    /// <summary>The first place first.</summary>
    public List<RivalLeagueUserInfoViewModel> MyGradeRankerList { get; private set; } = [];

    public RivalLeagueUserInfoViewModel? MyRankerData => MyGradeRankerList.Find(row => row.IsMine);

    void ResetBoard() => (MyGradeRankerList, _lastRankRefreshTime) = ([], default);

    /// <summary>The next look goes to the server.</summary>
    public void ResetRefreshTime() => _lastRankRefreshTime = default;

    /// <param name="isSavingCurrentRank">The player sees his place now, so that nobody need tell him of it.</param>
    public void SendRivalMatchRankData(Action<bool>? onResult, bool isSavingCurrentRank = true)
    {
        if (IsMasterGameUser || IsBlocked || !IsUnlockContents)
        {
            onResult?.Invoke(false);
            return;
        }

        if (MyGradeRankerList.Count > 0 && CommonUtil.GetElapsTime(_lastRankRefreshTime).TotalSeconds < ConstantTable.Instance[ConstantsType.RivalGameLeaderboardRefreshTime])
        {
            onResult?.Invoke(true);
            return;
        }

        RivalLeagueService.RequestRivalMatchRankData(board =>
        {
            if (board != null)
            {
                _lastRankRefreshTime = CommonUtil.UTCNow;
                SetRivalLeagueRankerInfo(board);
                if (isSavingCurrentRank)
                    INFO.SaveCurrentMyRanking();
            }
            onResult?.Invoke(board != null);
        });
    }

    /// <summary>Everybody's place of the last look stays beside the new one, also over a restart.</summary>
    void SetRivalLeagueRankerInfo(List<RivalBoardInfo> rows)
    {
        var known = MyGradeRankerList.ToDictionary(row => row.MemberIndex, row => (row.Rank, row.RankOld));
        if (known.Count == 0)
            known = (CommonUtil.GetJson<List<BackUpRank>>(SAVE_KEY_RANK_LIST_BACKUP) ?? []).FindAll(row => row.Season == INFO.CurrentLeagueIndex)
                .DistinctBy(row => row.MemberIndex).ToDictionary(row => row.MemberIndex, row => (row.Rank, row.RankOld));

        MyGradeRankerList = [.. rows.OrderByDescending(row => row.score).ThenBy(row => row.member_idx).Select((row, place) => new RivalLeagueUserInfoViewModel(row, place + 1))];
        foreach (var row in MyGradeRankerList)
            row.RankOld = !known.TryGetValue(row.MemberIndex, out var last) ? 0 : last.Rank != row.Rank ? last.Rank : last.RankOld;
        CommonUtil.SetJson(SAVE_KEY_RANK_LIST_BACKUP, MyGradeRankerList.ConvertAll(row =>
            new BackUpRank { Season = INFO.CurrentLeagueIndex, MemberIndex = row.MemberIndex, Rank = row.Rank, RankOld = row.RankOld }));
        if (MyRankerData is { } mine)
            (INFO.CurrentMyRanking, INFO.MyRivalLeagueBestScore) = (mine.Rank, mine.Score);
    }

    /// <summary>Where somebody stood when the player looked last.</summary>
    public sealed class BackUpRank
    {
        [JsonAttrib] public int Season { get; set; }
        [JsonAttrib] public long MemberIndex { get; set; }
        [JsonAttrib] public int Rank { get; set; }
        [JsonAttrib] public int RankOld { get; set; }
    }
}
