namespace Rules.Matches.Knockout;

/// <summary>A player's run: one opponent after another.</summary>
public sealed class KnockOutPlayerInfo
{
    /// <summary>The <see cref="KnockLikeFlag"/> of the ranker whom the player liked this week.</summary>
    [JsonAttrib] public int like_value { get; set; }

    /// <summary>The place of the opponent who waits, from 1.</summary>
    [JsonAttrib] public int current_opidx { get; set; }

    /// <summary>0 while nobody was chosen.</summary>
    [JsonAttrib] public int current_character_id { get; set; }
    [JsonAttrib] public int current_score { get; set; }

    /// <summary>The best score that still counts.</summary>
    [JsonAttrib] public int today_max_score { get; set; }

    /// <summary>How far the player came today.</summary>
    [JsonAttrib] public int today_max_op { get; set; }
    [JsonAttrib] public bool finish_setting { get; set; }
    [JsonAttrib] public bool hard_mode { get; set; }
    [JsonAttrib] public bool DmgDown { get; set; }
    [JsonAttrib] public bool recovery_debuff { get; set; }
}

/// <summary>What a boxer of a run has left.</summary>
public sealed class KnockOutGameInfo
{
    /// <summary>The largest number: all that he can have.</summary>
    public const int Fresh = int.MaxValue;

    /// <summary>0 for the opponent who waits.</summary>
    [JsonAttrib] public int character_id { get; set; }
    [JsonAttrib] public int current_dp { get; set; }

    /// <summary>Percent of the rage gauge.</summary>
    [JsonAttrib] public int current_rp { get; set; }
}

/// <summary>A row of the week's ranking.</summary>
public sealed class KnockOutRankingInfo
{
    [JsonAttrib] public int TODAY_RANK { get; set; }
    [JsonAttrib] public long MEMBER_IDX { get; set; }
    [JsonAttrib] public int SCORE { get; set; }
    [JsonAttrib] public int NICK_ID { get; set; }
    [JsonAttrib] public string NAME { get; set; } = "";
    [JsonAttrib] public string NATION_ID { get; set; } = "";
    [JsonAttrib(Name = "TOTAL")] public int TOTALCOUNT { get; set; }
}

/// <summary>Where the player stands.</summary>
public sealed class KnockOutMyRankingInfo
{
    /// <summary>Below 1 without a place.</summary>
    [JsonAttrib] public int TODAY_RANK { get; set; }
    [JsonAttrib(Name = "TOTAL")] public int TOTALCOUNT { get; set; }
    [JsonAttrib] public int SCORE { get; set; }
}

/// <summary>One of the three best of a week.</summary>
public sealed class KnockOutRankerInfo
{
    [JsonAttrib] public long member_idx { get; set; }

    /// <summary>How often he was one of them.</summary>
    [JsonAttrib] public int knockout_ranker_cnt { get; set; }
    [JsonAttrib] public int like_cnt { get; set; }
}

/// <summary>How a match of a run ended.</summary>
public sealed class KnockOutMatchAnalytics
{
    [JsonAttrib(Name = "WINNER")] public eWinnerType Winner { get; set; }
    [JsonAttrib(Name = "PLAYED_ROUND_TIME")] public int PlayedRoundTime { get; set; }
    [JsonAttrib(Name = "ENEMY_MEMBER_IDX")] public long EnemyMemberIdx { get; set; }

    /// <summary>With what he gets back after a victory.</summary>
    [JsonAttrib] public int PLAYER_CURRENT_DP { get; set; }
    [JsonAttrib] public int PLAYER_CURRENT_RP { get; set; }
    [JsonAttrib] public int PLAYER_MEGA_COUNT { get; set; }

    /// <summary>He has hit the other at least once.</summary>
    [JsonAttrib] public bool PLAYER_HAS_LANDED { get; set; }
    [JsonAttrib(Name = "NEW_REPLAY_DATA")] public NewReplayData? NewReplayData { get; set; }
    [JsonAttrib] public int ENEMY_CURRENT_DP { get; set; }
    [JsonAttrib] public int ENEMY_CURRENT_RP { get; set; }
    [JsonAttrib(Name = "MY_CHARACTER_ID")] public int my_character_id { get; set; }
    [JsonAttrib(Name = "ENEMY_CHARACTER_ID")] public int enemy_character_id { get; set; }
}
