namespace Rules.Bosses.Records;

/// <summary>The player in one event of boss battles.</summary>
public sealed class BossBattleInfo
{
    [JsonAttrib] public int event_idx { get; set; }
    [JsonAttrib] public int total_score { get; set; }
    [JsonAttrib] public int best_score { get; set; }

    /// <summary>The part of the total for which rewards were paid.</summary>
    [JsonAttrib] public int total_reward_score { get; set; }

    /// <summary>Entries that are left today.</summary>
    [JsonAttrib] public int today_play_count { get; set; }
    [JsonAttrib] public int total_play_count { get; set; }
}

/// <summary>A place in the player's line-up.</summary>
public sealed class BossBattleChacterInfo
{
    /// <summary>From 0.</summary>
    [JsonAttrib] public int character_sequence { get; set; }
    [JsonAttrib] public int character_id { get; set; }
}

/// <summary>Where somebody stands in an event.</summary>
public class BossBattleRankingInfo
{
    [JsonAttrib] public int event_idx { get; set; }
    [JsonAttrib] public int rank { get; set; }
    [JsonAttrib] public int boss_battle_score { get; set; }
    [JsonAttrib] public long member_idx { get; set; }
    [JsonAttrib] public string profile_img_url { get; set; } = "";
    [JsonAttrib] public string member_name { get; set; } = "";
    [JsonAttrib] public string nation_id { get; set; } = "";
    [JsonAttrib] public int profile_frame_id { get; set; }
    [JsonAttrib] public int profile_nick_id { get; set; }
}

/// <summary>One of the best of an event.</summary>
public sealed class BossBattleTopRankingInfo : BossBattleRankingInfo
{
    /// <summary>How many take part.</summary>
    [JsonAttrib] public int total { get; set; }
}

/// <summary>Whose two weeks these are. The others can only be practised against.</summary>
public sealed class BossBattleSeason
{
    [JsonAttrib] public int event_idx { get; set; }
    [JsonAttrib] public DateTime end_date { get; set; }

    /// <summary>Who comes then.</summary>
    [JsonAttrib] public int next_idx { get; set; }

    /// <summary>Who was there before, and until when his ranking can be read; 0 afterwards.</summary>
    [JsonAttrib] public int last_idx { get; set; }
    [JsonAttrib] public DateTime stay_date { get; set; }
}
