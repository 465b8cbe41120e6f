namespace Game.Features.Matches.Rival;

/// <summary>The player in the season that runs.</summary>
public sealed class RivalLeagueInfoClass
{
    public int CurrentLeagueIndex { get; private set; }

    /// <summary>The last season in which he fought.</summary>
    public int MyLastGameIndex { get; private set; }
    public int MyRivalLeagueGrade { get; private set; } = 1;

    /// <summary>The best cycle of the season.</summary>
    public long MyRivalLeagueBestScore { get; set; }

    /// <summary>Matches of this cycle, those that were added to it, and its victories.</summary>
    public int MyRivalLeaguePlayCount { get; set; }
    public int AddChargeCount { get; private set; }
    public int WinCount { get; private set; }

    /// <summary>New cycles that cost nothing.</summary>
    public int FreeChargeCount { get; private set; }
    public int CurrentMyRanking { get; set; } = 1;
    public DateTime RivalLeagueStartTime { get; private set; }
    public DateTime RivalLeagueFinishTime { get; private set; }

    /// <summary>The first moment in which somebody can fight.</summary>
    public DateTime RivalLeaguePlayAbleTime { get; private set; }

    public void SetMyRivalLeagueInfo(RivalLeaguePlayerInfo? info)
    {
        if (info != null)
        {
            WinCount = info.win_count;
            MyLastGameIndex = info.last_game_idx;
            MyRivalLeagueGrade = info.rival;
            AddChargeCount = info.init_count;
            FreeChargeCount = info.free_charge_count;
        }
    }

    public void SetRivalLeagueTimeInfo(int gameIndex, DateTime start, DateTime finish)
    {
        (CurrentLeagueIndex, RivalLeagueStartTime, RivalLeagueFinishTime) = (gameIndex, start, finish);
        RivalLeaguePlayAbleTime = start.AddHours(RivalLeagueManager.Instance.CONST.RivalGameModeResetTime);
        SaveRivalGameSeasonIndex();
    }

    /// <summary>What the device remembers of another season goes.</summary>
    void SaveRivalGameSeasonIndex()
    {
        if (CommonUtil.GetInt(RivalLeagueManager.CURRENT_SEASON_INDEX_KEY) == CurrentLeagueIndex)
            return;

        Array.ForEach(RivalLeagueManager.KeysOfSeason, CommonUtil.DeleteKey);
        CommonUtil.SetInt(RivalLeagueManager.CURRENT_SEASON_INDEX_KEY, CurrentLeagueIndex);
    }

    /// <summary>From now on only whoever falls below this place is told of it.</summary>
    public void SaveCurrentMyRanking() => CommonUtil.SetInt(RivalLeagueManager.CURRENT_SEASON_RIVAL_RANK, CurrentMyRanking);
}

/// <summary>How the last season ended.</summary>
public sealed record RivalLeagueLastRankingInfoClass(
    int LastRivalLeagueGrade, int CurrentRivalLeagueGrade, int LastMyRivalLeagueRanking, int SeasonEndRewardID, List<RivalBoardInfo> LastRivalRankingList);
