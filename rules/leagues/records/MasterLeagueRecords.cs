namespace Rules.Leagues.Records;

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

/// <summary>Somebody who ranked in the run before.</summary>
public sealed class MasterLeagueLastMemberInfo
{
    [JsonAttrib(Name = "MEMBER_IDX")] public long MemberIdx { get; set; }
    [JsonAttrib(Name = "SCORE")] public int Score { get; set; }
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
