namespace Rules.Matches.Master;

/// <summary>One run of the master league, from phase to phase.</summary>
public sealed class MasterLeagueScheduleInfo
{
    [JsonAttrib(Name = "NUMBER")] public int Number { get; set; }
    [JsonAttrib(Name = "START_DATE")] public DateTime StartDate { get; set; }
    [JsonAttrib(Name = "PRELIMINARY_READY_START_DATE")] public DateTime PreliminaryReadyStartDate { get; set; }
    [JsonAttrib(Name = "PRELIMINARY_PLAY_START_DATE")] public DateTime PreliminaryPlayStartDate { get; set; }
    [JsonAttrib(Name = "FINAL_READY_START_DATE")] public DateTime FinalReadyStartDate { get; set; }
    [JsonAttrib(Name = "FINAL_PLAY_START_DATE")] public DateTime FinalPlayStartDate { get; set; }
    [JsonAttrib(Name = "END_DATE")] public DateTime EndDate { get; set; }

    /// <summary>Buffs of the attacker in preliminary games, and so on.</summary>
    [JsonAttrib(Name = "PRELIMINARY_ATK_BUFF_LIST")] public List<int> PreliminaryAtkBuffList { get; set; } = [];
    [JsonAttrib(Name = "PRELIMINARY_DEF_BUFF_LIST")] public List<int> PreliminaryDefBuffList { get; set; } = [];
    [JsonAttrib(Name = "FINAL_ATK_BUFF_LIST")] public List<int> FinalAtkBuffList { get; set; } = [];
    [JsonAttrib(Name = "FINAL_DEF_BUFF_LIST")] public List<int> FinalDefBuffList { get; set; } = [];
}

/// <summary>Whom the player expects to win a run: first of the preliminaries, then of the finals.</summary>
public sealed class MasterLeaguePredictionInfo
{
    [JsonAttrib(Name = "NUMBER")] public int Number { get; set; }

    /// <summary>0 for nobody.</summary>
    [JsonAttrib(Name = "PRE_PREDICTION_MEMBER_IDX")] public long Pre_PredictionMemberIdx { get; set; }
    [JsonAttrib(Name = "PRE_RECEIVE_REWARD")] public bool Pre_ReceiveReward { get; set; }
    [JsonAttrib(Name = "PRE_ABLE_REWARD")] public bool Pre_AbleReward { get; set; }

    /// <summary>The player's tier at the time, which the reward depends on.</summary>
    [JsonAttrib(Name = "PRE_USER_TIER")] public int Pre_UserTier { get; set; }
    [JsonAttrib(Name = "FINAL_PREDICTION_MEMBER_IDX")] public long Final_PredictionMemberIdx { get; set; }
    [JsonAttrib(Name = "FINAL_RECEIVE_REWARD")] public bool Final_ReceiveReward { get; set; }
    [JsonAttrib(Name = "FINAL_ABLE_REWARD")] public bool Final_AbleReward { get; set; }
    [JsonAttrib(Name = "FINAL_USER_TIER")] public int Final_UserTier { get; set; }
}

/// <summary>Somebody in a season.</summary>
public abstract class MasterLeaguePerson
{
    [JsonAttrib(Name = "NUMBER")] public int Number { get; set; }
    [JsonAttrib(Name = "MEMBER_IDX")] public long MemberIdx { get; set; }
    [JsonAttrib] public string THUMBNAIL_URL { get; set; } = "";
    [JsonAttrib] public int Frame_ID { get; set; }
    [JsonAttrib] public int Nick_ID { get; set; }
    [JsonAttrib(Name = "SCORE")] public int Score { get; set; }
    [JsonAttrib] public string USER_NAME { get; set; } = "";
    [JsonAttrib] public string COUNTRY { get; set; } = "";
}

/// <summary>Somebody whom all others hunt.</summary>
public abstract class MasterLeagueTargetInfo : MasterLeaguePerson
{
    [JsonAttrib] public int defence_win_count { get; set; }
    [JsonAttrib] public int defence_lose_count { get; set; }

    /// <summary>His profile with his boxer, as text.</summary>
    [JsonAttrib] public string hub_data { get; set; } = "";
}

/// <summary>One of the five of the preliminary; his score is what he has held in defence.</summary>
public sealed class MasterLeaguePreliminaryTargetInfo : MasterLeagueTargetInfo
{
    [JsonAttrib] public int vote_count { get; set; }
    [JsonAttrib] public int defence_count { get; set; }

    /// <summary>Health that he kept, in percent.</summary>
    [JsonAttrib] public int defence_hp_rate { get; set; }
    [JsonAttrib] public int win_1R_count { get; set; }
    [JsonAttrib] public int win_2R_count { get; set; }
    [JsonAttrib] public int win_3R_count { get; set; }
    [JsonAttrib] public int TKO_win_count { get; set; }
}

/// <summary>A finalist, or the player himself behind them; his score is that of the league.</summary>
public sealed class MasterLeagueFinalTargetInfo : MasterLeagueTargetInfo
{
    [JsonAttrib] public int attack_win_count { get; set; }
    [JsonAttrib] public int attack_lose_count { get; set; }
}

/// <summary>Who defends for a target: up to two boxers, each as the text of a <see cref="MatchUserProfile"/>.</summary>
public sealed class MasterLeagueTargetMatchDataInfo
{
    [JsonAttrib(Name = "MEMBER_IDX")] public long MemberIdx { get; set; }
    [JsonAttrib] public string MatchData01 { get; set; } = "";
    [JsonAttrib] public string MatchData02 { get; set; } = "";
}

/// <summary>Somebody who takes part in the season.</summary>
public sealed class MasterLeagueMemberInfo : MasterLeaguePerson
{
    /// <summary>Of two with the same score, whoever has more of it stands first.</summary>
    [JsonAttrib(Name = "DSCORE")] public int division_score { get; set; }
}

/// <summary>A place in one of the player's teams.</summary>
public sealed class MasterLeagueMemberPresetInfo
{
    [JsonAttrib(Name = "TEAM_TYPE")] public int TeamType { get; set; } = 1;

    /// <summary>From 1.</summary>
    [JsonAttrib(Name = "ORDER")] public int Order { get; set; }

    /// <summary>0 while it is free.</summary>
    [JsonAttrib(Name = "CHARACTER_ID")] public int CharacterId { get; set; }

    /// <summary>Whom he has attacked today; 0 for nobody.</summary>
    [JsonAttrib] public long target_member_idx { get; set; }
    [JsonAttrib] public int target_character_id { get; set; }
    [JsonAttrib] public bool win { get; set; }
}

/// <summary>A match between two finalists. Without an address it can't be seen yet.</summary>
public sealed class MasterLeagueReplayInfo
{
    [JsonAttrib(Name = "MEMBER_IDX")] public long member_idx { get; set; }
    [JsonAttrib(Name = "ENEMY_MEMBER_IDX")] public long enemy_member_idx { get; set; }
    [JsonAttrib] public bool win { get; set; }
    [JsonAttrib] public string url { get; set; } = "";
}

/// <summary>How many expect somebody to win.</summary>
public sealed class MasterLeagueVoteInfo
{
    [JsonAttrib(Name = "NUMBER")] public int Number { get; set; }
    [JsonAttrib(Name = "PREDICTION_TYPE")] public eMasterLeaguePredictionType type { get; set; }
    [JsonAttrib(Name = "MEMBER_IDX")] public long MemberIdx { get; set; }
    [JsonAttrib(Name = "VOTE_COUNT")] public int VoteCount { get; set; }
    [JsonAttrib(Name = "THUMBNAIL_URL")] public string ThumbNailURL { get; set; } = "";
    [JsonAttrib] public int Frame_ID { get; set; }
    [JsonAttrib] public int Nick_ID { get; set; }
    [JsonAttrib(Name = "USER_NAME")] public string UserName { get; set; } = "";
    [JsonAttrib(Name = "COUNTRY")] public string Country { get; set; } = "";
}

/// <summary>Who won; 0 while it is open.</summary>
public sealed class MasterLeaguePredictionResultInfo
{
    [JsonAttrib(Name = "NUMBER")] public int Number { get; set; }
    [JsonAttrib(Name = "PRE_WINNER_MEMBER_IDX")] public long PreWinnerMemberIdx { get; set; }
    [JsonAttrib(Name = "FINAL_WINNER_MEMBER_IDX")] public long FinalWinnerMemberIdx { get; set; }
}

/// <summary>What the client tells of a match.</summary>
public sealed class MasterLeagueMatchResultAnalytics
{
    [JsonAttrib(Name = "WINNER")] public eWinnerType Winner { get; set; }

    /// <summary>It went to the last bell, or somebody gave up.</summary>
    [JsonAttrib] public bool TKO { get; set; }
    [JsonAttrib(Name = "PLAY_ROUND")] public int play_round { get; set; }
    [JsonAttrib(Name = "NEW_REPLAY_DATA")] public NewReplayData? NewReplayData { get; set; }
    [JsonAttrib(Name = "MY_REMAIN_HP")] public int remain_hp { get; set; }
    [JsonAttrib(Name = "MY_MAX_HP")] public int max_hp { get; set; }
    [JsonAttrib(Name = "MY_REMAIN_DP")] public int remain_dp { get; set; }
    [JsonAttrib(Name = "MY_MAX_DP")] public int max_dp { get; set; }
    [JsonAttrib(Name = "ENEMY_REMAIN_HP")] public int enemy_remain_hp { get; set; }
    [JsonAttrib(Name = "ENEMY_MAX_HP")] public int enemy_max_hp { get; set; }
    [JsonAttrib(Name = "ENEMY_REMAIN_DP")] public int enemy_remain_dp { get; set; }
    [JsonAttrib(Name = "ENEMY_MAX_DP")] public int enemy_max_dp { get; set; }
    [JsonAttrib(Name = "PLAY_SECOND")] public int play_second { get; set; }
    [JsonAttrib(Name = "PC_DOWN_COUNT")] public int pc_down_count { get; set; }
    [JsonAttrib(Name = "ATTACK_DATA")] public AttackData? GameAttackData { get; set; }

    public bool isPlayerWin => Winner == eWinnerType.PLAYER;
}
