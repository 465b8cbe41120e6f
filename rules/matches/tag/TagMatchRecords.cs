namespace Rules.Matches.Tag;

/// <summary>The player in a season of tag matches that runs.</summary>
public sealed class TagMatchPlayerInfo
{
    [JsonAttrib] public int season_id { get; set; }

    /// <summary>The best of the season.</summary>
    [JsonAttrib] public int score { get; set; }

    /// <summary>Rewards for playing that were taken.</summary>
    [JsonAttrib] public int reward_count { get; set; }
}

/// <summary>How a season of tag matches ended for the player.</summary>
public sealed class TagMatchPlayerRewardInfo
{
    [JsonAttrib] public int season_id { get; set; }
    [JsonAttrib] public int score { get; set; }
    [JsonAttrib] public int rank { get; set; }
    [JsonAttrib] public int total { get; set; }

    /// <summary>The reward was taken.</summary>
    [JsonAttrib] public bool reward { get; set; }

    /// <summary>The last moment to take it.</summary>
    [JsonAttrib] public DateTime end_date { get; set; }
}

/// <summary>What a run has earned and the player has not taken yet.</summary>
public sealed class TagMatchPackage
{
    [JsonAttrib] public int package_id { get; set; }
    [JsonAttrib] public int season_id { get; set; }
    [JsonAttrib] public int score { get; set; }
}

/// <summary>One of the best of a season.</summary>
public sealed class TagMatchRankingInfo
{
    [JsonAttrib] public int SEASON_ID { get; set; }
    [JsonAttrib] public int TODAY_RANK { get; set; }
    [JsonAttrib] public long MEMBER_IDX { get; set; }
    [JsonAttrib] public int SCORE { get; set; }
    [JsonAttrib] public string NAME { get; set; } = "";
    [JsonAttrib] public string NATION_ID { get; set; } = "";
    [JsonAttrib] public string THUMBNAIL_URL { get; set; } = "";
    [JsonAttrib] public int profile_frame_id { get; set; }
    [JsonAttrib] public int profile_nick_id { get; set; }
}

/// <summary>Where the player stands in a season.</summary>
public sealed class TagMatchMyRankingInfo
{
    [JsonAttrib] public int SEASON_ID { get; set; }
    [JsonAttrib(Name = "TODAY_RANK")] public int RANK { get; set; }
    [JsonAttrib] public long MEMBER_IDX { get; set; }
    [JsonAttrib] public int SCORE { get; set; }

    /// <summary>All who have a rank.</summary>
    [JsonAttrib] public int TOTAL { get; set; }
}

/// <summary>A boxer of the player's team.</summary>
public sealed class TagMatchCharacterInfo
{
    /// <summary>An <see cref="eTagType"/>.</summary>
    [JsonAttrib] public int mode_type { get; set; }

    /// <summary>His place in the team, from 0.</summary>
    [JsonAttrib] public int order { get; set; }
    [JsonAttrib] public int character_id { get; set; }
}

/// <summary>An opponent of the ladder.</summary>
public sealed class TagMatchBotData
{
    [JsonAttrib] public int SeasonID { get; set; }
    [JsonAttrib] public int ModeID { get; set; }

    /// <summary>His place on the ladder, from 1.</summary>
    [JsonAttrib] public int Order { get; set; }

    /// <summary>His row in the table of public boxers.</summary>
    [JsonAttrib] public int BotID { get; set; }
}

/// <summary>A finished tag match, with the parts of its score.</summary>
public sealed class TagMatchAnalytics : MatchAnalytics
{
    [JsonAttrib(Name = "SEASON_ID")] public int SeasonID { get; set; }

    /// <summary>The last opponent, as <see cref="TagMatchBotData.BotID"/>.</summary>
    [JsonAttrib] public long Last_Character_ID { get; set; }
    [JsonAttrib] public int BASIC_ATTACK_HIT_SCORE { get; set; }
    [JsonAttrib] public int MEGA_HIT_SCORE { get; set; }
    [JsonAttrib] public int EVASION_SCORE { get; set; }
    [JsonAttrib] public int QUICK_TIME_EVENT_SCORE { get; set; }
    [JsonAttrib] public int GAME_TIME_SCORE { get; set; }
    [JsonAttrib] public int HP_SCORE { get; set; }
}
