namespace Rules.Leagues.Records;

/// <summary>A player's place in the division league.</summary>
public class DivisionRankingItem
{
    [JsonAttrib] public long MEMBER_IDX { get; set; }

    /// <summary>The grade.</summary>
    [JsonAttrib] public int DIVISION { get; set; }

    /// <summary>Star points.</summary>
    [JsonAttrib] public long SCORE { get; set; }

    /// <summary>Matches of this week.</summary>
    [JsonAttrib] public int PLAYCOUNT { get; set; }
}

/// <summary>The same with what rankings show of the player.</summary>
public sealed class DivisionRankingProfileData : DivisionRankingItem
{
    [JsonAttrib(NameOf = nameof(MEMBER_IDX))] public string USER_NAME { get; set; } = "";
    [JsonAttrib] public string THUMBNAIL_URL { get; set; } = "";
    [JsonAttrib] public string COUNTRY { get; set; } = "";

    /// <summary>What he says to others.</summary>
    [JsonAttrib] public string REPLY { get; set; } = "";
    [JsonAttrib] public DateTime LastSessionUpdateTime { get; set; }
    [JsonAttrib(Name = "EXPIRE_SUPER_PROTECT")] public DateTime ExpireSuperProtect { get; set; }

    /// <summary>The place in the group, which the client numbers afresh.</summary>
    [JsonAttrib] public int Tierrank { get; set; }
    [JsonAttrib] public int profile_frame_id { get; set; }
    [JsonAttrib] public int profile_nick_id { get; set; }

    /// <summary>Set by the client.</summary>
    public int Tier { get; set; }
}

/// <summary>One of the best of the league, today and yesterday.</summary>
public sealed class DivisionTopRankingProfileData
{
    [JsonAttrib] public long MEMBER_IDX { get; set; }
    [JsonAttrib] public long SCORE { get; set; }
    [JsonAttrib] public string USER_NAME { get; set; } = "";
    [JsonAttrib] public int TODAY_RANK { get; set; }
    [JsonAttrib] public int YESTERDAY_RANK { get; set; }
    [JsonAttrib] public int TOTAL_USER_COUNT { get; set; }
    [JsonAttrib] public string THUMBNAIL_URL { get; set; } = "";
    [JsonAttrib] public string COUNTRY { get; set; } = "";
    [JsonAttrib] public string REPLY { get; set; } = "";
    [JsonAttrib] public int profile_frame_id { get; set; }
    [JsonAttrib] public int profile_nick_id { get; set; }
}

/// <summary>A series of matches for the next league.</summary>
public sealed class LeagueUpInfo
{
    [JsonAttrib(Name = "top_tier")] public int reward_top_tier { get; set; }
    [JsonAttrib] public DateTime expire_date { get; set; }
    [JsonAttrib] public int tier { get; set; }
    [JsonAttrib] public int win_count { get; set; }
}

/// <summary>When star points count more.</summary>
public sealed class StarPointBuffEventSchuleData
{
    [JsonAttrib(Name = "RIDX")] public long RowIndex { get; set; }
    [JsonAttrib(Name = "START_DATE")] public DateTime StartDate { get; set; }
    [JsonAttrib(Name = "END_DATE")] public DateTime EndDate { get; set; }

    public bool IsEventStart(DateTime now) => StartDate < now && now < EndDate;
}

/// <summary>How many times as many star points are won and lost then.</summary>
public sealed class StarPointBuffEventScalePairData
{
    [JsonAttrib(Name = "WIN_SCALE")] public float WinScale { get; set; }
    [JsonAttrib(Name = "LOSE_SCALE")] public float LoseScale { get; set; }

    /// <param name="points">Below 0 when they are lost.</param>
    public int Scale(int points) => (int)MathF.Round(points * (points > 0 ? WinScale : LoseScale));
}

/// <summary>One season of a league.</summary>
public sealed class LeagueSchedule
{
    [JsonAttrib] public int game_idx { get; set; }
    [JsonAttrib] public DateTime start_time { get; set; }
    [JsonAttrib] public DateTime end_time { get; set; }
}

/// <summary>The player in the rival league.</summary>
public sealed class RivalLeaguePlayerInfo
{
    /// <summary>The season in which the player played last.</summary>
    [JsonAttrib] public int last_game_idx { get; set; }

    /// <summary>The grade.</summary>
    [JsonAttrib] public int rival { get; set; }
    [JsonAttrib] public int free_charge_count { get; set; }

    /// <summary>Wins of this cycle.</summary>
    [JsonAttrib] public int win_count { get; set; }

    /// <summary>Games that were added to it.</summary>
    [JsonAttrib] public int init_count { get; set; }
}

/// <summary>How often a player was the champion of a league.</summary>
public sealed class TotalWinCnt
{
    [JsonAttrib(Name = "DIV_WIN_CNT")] public int div_win_cnt { get; set; }
    [JsonAttrib(Name = "KNOCK_WIN_CNT")] public int knock_win_cnt { get; set; }
    [JsonAttrib(Name = "MLEAGUE_WIN_CNT")] public int mleague_win_cnt { get; set; }
}
