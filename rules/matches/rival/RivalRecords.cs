namespace Rules.Matches.Rival;

/// <summary>A player on the board of a rival league.</summary>
public sealed class RivalBoardInfo
{
    [JsonAttrib] public long member_idx { get; set; }
    [JsonAttrib(NameOf = nameof(member_idx))] public string USER_NAME { get; set; } = "";
    [JsonAttrib] public string THUMBNAIL_URL { get; set; } = "";
    [JsonAttrib] public string COUNTRY { get; set; } = "";

    /// <summary>What he says to others.</summary>
    [JsonAttrib] public string REPLY { get; set; } = "";
    [JsonAttrib] public int score { get; set; }
    [JsonAttrib] public int profile_frame_id { get; set; }
    [JsonAttrib] public int profile_nick_id { get; set; }

    /// <summary>Under which he can be fought; 0 for somebody who can't.</summary>
    [JsonAttrib] public int user_target_id { get; set; }

    /// <summary>How strong he is.</summary>
    [JsonAttrib] public int bp { get; set; }
}

/// <summary>A match of a cycle.</summary>
public sealed class RivalLeagueBattleInfo
{
    [JsonAttrib] public int target_id { get; set; }
    [JsonAttrib] public int character_id { get; set; }
    [JsonAttrib] public bool win { get; set; }
    [JsonAttrib] public int get_score { get; set; }
}

/// <summary>A boxer as he fights in this cycle.</summary>
public sealed class RivalLeagueCharacterInfo
{
    [JsonAttrib] public int character_id { get; set; }
    [JsonAttrib] public string save_url { get; set; } = "";
}

/// <summary>Somebody whom the player can fight.</summary>
public sealed class RivalLeagueBotInfo
{
    [JsonAttrib] public int set_id { get; set; }
    [JsonAttrib] public int target_id { get; set; }
}

/// <summary>What a client tells of a match.</summary>
public sealed class RivalMatchResultAnalytics
{
    [JsonAttrib(Name = "WINNER")] public eWinnerType Winner { get; set; }
    [JsonAttrib(Name = "MY_CHARACTER_ID")] public int my_character_id { get; set; }
    [JsonAttrib(Name = "TARGET_ID")] public int target_id { get; set; }
    [JsonAttrib(Name = "PLAY_ROUND")] public int play_round { get; set; }
    [JsonAttrib(Name = "PLAY_SECOND")] public int play_second { get; set; }
    [JsonAttrib(Name = "KO")] public bool ko { get; set; }
    [JsonAttrib(Name = "NEW_REPLAY_DATA")] public NewReplayData? NewReplayData { get; set; }
    [JsonAttrib(Name = "ATTACK_DATA")] public AttackData? GameAttackData { get; set; }
    [JsonAttrib] public float my_character_max_hp { get; set; }
    [JsonAttrib] public float target_max_hp { get; set; }
    [JsonAttrib] public float my_character_current_hp { get; set; }
    [JsonAttrib] public float target_current_hp { get; set; }
    [JsonAttrib] public float my_character_current_dp { get; set; }
    [JsonAttrib] public float target_current_dp { get; set; }
    [JsonAttrib] public float my_character_down_count { get; set; }
}

/// <summary>What a match scored, and the most that each part can bring.</summary>
public sealed class ResultScoreData
{
    [JsonAttrib] public int DIFFICULTY_SCORE { get; set; }
    [JsonAttrib] public int TIME_SCORE { get; set; }
    [JsonAttrib] public int DAMAGE_SCORE { get; set; }
    [JsonAttrib] public int DEFENSE_SCORE { get; set; }
    [JsonAttrib] public int JUDGMENT_SCORE { get; set; }
    [JsonAttrib] public int MAX_DIFFICULTY_SCORE { get; set; }
    [JsonAttrib] public int MAX_TIME_SCORE { get; set; }
    [JsonAttrib] public int MAX_DAMAGE_SCORE { get; set; }
    [JsonAttrib] public int MAX_JUDGMENT_SCORE { get; set; }
    [JsonAttrib] public int MAX_DEFENSE_SCORE { get; set; }

    public int Total => DIFFICULTY_SCORE + TIME_SCORE + DAMAGE_SCORE + DEFENSE_SCORE + JUDGMENT_SCORE;
}
