namespace Game.Features.Matches.Master;

/// <summary>A season, as the server told it last.</summary>
public sealed class MasterLeagueViewModel
{
    public MasterLeagueViewModel()
    {
    }

    /// <summary>Of the game data.</summary>
    public MasterLeagueViewModel(Intent it)
    {
        (GameNumber, ScheduleInfo) = (it.Get(MasterLeagueManager.INTENT_KEY_MASTERLEAGUE_GAME_NUMBER), it.Get(MasterLeagueManager.INTENT_KEY_MASTERLEAGUE_SCHEDULE_INFO));
        LeagueState = (eMasterLeagueState)it.Get(MasterLeagueManager.INTENT_KEY_MASTERLEAGUE_STATE);
        PlayerState = (eMasterLeaguePlayerType)it.Get(MasterLeagueManager.INTENT_KEY_MASTERLEAGUE_MEMBER_STATE);
        PreminaryRound = Math.Max(1, it.Get(MasterLeagueManager.INTENT_KEY_MASTERLEAGUE_PRELIMINARY_ROUND));
        LastMasterLeagueSeasonRanking = it.Get(MasterLeagueManager.INTENT_KEY_MASTERLEAGUE_LAST_SEASON_RANKING);
        LastMasterLeagueSeasonScore = it.Get(MasterLeagueManager.INTENT_KEY_MASTERLEAGUE_LAST_SEASON_SCORE);
    }

    public int GameNumber { get; set; }
    public MasterLeagueScheduleInfo? ScheduleInfo { get; set; }
    public eMasterLeagueState LeagueState { get; set; }
    public eMasterLeaguePlayerType PlayerState { get; set; }

    /// <summary>The day of the preliminary.</summary>
    public int PreminaryRound { get; } = 1;

    /// <summary>How the season before ended for the player; 0 when he was not in it.</summary>
    public int LastMasterLeagueSeasonRanking { get; }
    public int LastMasterLeagueSeasonScore { get; }

    /// <summary>What the player has voted; none before.</summary>
    public MasterLeaguePredictionInfo? PredictionInfo { get; set; }

    /// <summary>Whom he expects to win a phase; 0 for nobody.</summary>
    public long GetPredictionMemberIndex(eMasterLeagueState state) => state switch
    {
        eMasterLeagueState.PRELIMINARY_READY or eMasterLeagueState.PRELIMINARY_PLAY => PredictionInfo?.Pre_PredictionMemberIdx ?? 0,
        eMasterLeagueState.FINAL_READY or eMasterLeagueState.FINAL_PLAY => PredictionInfo?.Final_PredictionMemberIdx ?? 0,
        _ => 0,
    };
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
