namespace Game.Features.Matches.Master;

/// <summary>The season that runs, as the server told it last.</summary>
public sealed class MasterLeagueViewModel
{
    public MasterLeagueViewModel()
    {
    }

    /// <summary>Of the game data.</summary>
    public MasterLeagueViewModel(Intent it)
    {
        (GameNumber, ScheduleInfo, LeagueState) = (it.Get(MasterLeagueManager.MASTERLEAGUE_GAME_NUMBER), it.Get(MasterLeagueManager.MASTERLEAGUE_SCHEDULE_INFO),
            (eMasterLeagueState)it.Get(MasterLeagueManager.MASTERLEAGUE_STATE));
        (PlayerState, PreminaryRound) = ((eMasterLeaguePlayerType)it.Get(MasterLeagueManager.MEMBER_STATE), Math.Max(1, it.Get(MasterLeagueManager.MASTERLEAGUE_PRELIMINARY_ROUND)));
        (LastMasterLeagueSeasonRanking, LastMasterLeagueSeasonScore) = (it.Get(MasterLeagueManager.LAST_SEASON_RANKING), it.Get(MasterLeagueManager.LAST_SEASON_SCORE));
    }

    public int GameNumber { get; set; }
    public MasterLeagueScheduleInfo? ScheduleInfo { get; set; }
    public eMasterLeagueState LeagueState { get; set; }
    public eMasterLeaguePlayerType PlayerState { get; set; }

    /// <summary>The day of the preliminary.</summary>
    public int PreminaryRound { get; set; } = 1;

    /// <summary>How the last season ended for the player; 0 when he was not in it.</summary>
    public int LastMasterLeagueSeasonRanking { get; }
    public int LastMasterLeagueSeasonScore { get; }
}

/// <summary>A place in one of the player's teams, and its attack of the day.</summary>
public sealed class MasterLeagueTeamCharacterInfoViewModel(MasterLeagueMemberPresetInfo info)
{
    public eTeamType TeamType => (eTeamType)info.TeamType;

    public int slotIndex => info.Order - 1;
    public int CharacterId => info.CharacterId;
    public long TargetMemberId => info.target_member_idx;
    public int TargetCharacterId => info.target_character_id;

    /// <summary>None before the attack.</summary>
    public bool? isWin => IS_USED ? info.win : null;

    public bool IS_USED => info.target_member_idx > 0;
    public bool IS_SETTED => info.CharacterId > 0;

    /// <summary>As the server counts.</summary>
    public int ORDER => info.Order;
}
