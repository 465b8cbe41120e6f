namespace Rules.Match.Records;

/// <summary>A match of the player, as the log tells it: who, when, how it ended, and where its replay lies.</summary>
public sealed class MatchLogItem
{
    [JsonAttrib] public long MATCH_SN { get; set; }
    [JsonAttrib] public long TARGET_MEMBER_IDX { get; set; }
    [JsonAttrib] public DateTime MATCH_DATE { get; set; }
    [JsonAttrib] public eModeType MODE_TYPE { get; set; }
    [JsonAttrib] public eMatchType MATCH_TYPE { get; set; }
    [JsonAttrib] public bool WIN { get; set; }
    [JsonAttrib] public int LOOTED_GOLD { get; set; }
    [JsonAttrib] public short PLAYED_ROUND_TIME { get; set; }

    /// <summary>The change of the league score.</summary>
    [JsonAttrib] public short LEADER_SCORE { get; set; }
    [JsonAttrib] public bool IS_REVENGED { get; set; }
    [JsonAttrib] public bool IS_REPORTED { get; set; }

    /// <summary>The other player.</summary>
    [JsonAttrib(Name = "MEMBER_NAME", NameOf = nameof(TARGET_MEMBER_IDX))] public string MemberName { get; set; } = "";
    [JsonAttrib(Name = "PUBLIC_DATA")] public string Country { get; set; } = "";
    [JsonAttrib(Name = "IS_VISIBLE_PROFILE")] public bool IsVisibleProfile { get; set; }
    [JsonAttrib(Name = "GOLD_PROTECT_TIME")] public DateTime goldProtectDate { get; set; }

    /// <summary>Until then nobody may challenge them at all.</summary>
    [JsonAttrib(Name = "SUPER_PROTECT_TIME")] public DateTime SuperProtectDate { get; set; }

    /// <summary>Until then he can't be paid back.</summary>
    public DateTime ProtectedUntil => SuperProtectDate > goldProtectDate ? SuperProtectDate : goldProtectDate;
    [JsonAttrib(Name = "AWS_REPLAY_URL")] public string Replay_Url { get; set; } = "";
    [JsonAttrib(Name = "PROFILE_IMG_URL")] public string Profile_ImgURL { get; set; } = "";
    [JsonAttrib] public int FrameID { get; set; }
    [JsonAttrib] public int NickID { get; set; }

    /// <summary>The same match, with another way to its record.</summary>
    public MatchLogItem WithReplay(string address)
    {
        var copy = (MatchLogItem)MemberwiseClone();
        copy.Replay_Url = address;
        return copy;
    }

    /// <summary>Learns from another match with the same player what has changed about him.</summary>
    public void TrySyncMatchLog(MatchLogItem fresh)
    {
        MemberName = fresh.MemberName;
        Country = fresh.Country;
        Profile_ImgURL = fresh.Profile_ImgURL;
        IsVisibleProfile = fresh.IsVisibleProfile;
        (goldProtectDate, SuperProtectDate) = (fresh.goldProtectDate, fresh.SuperProtectDate);
    }

    /// <summary>Other leagues know no revenge.</summary>
    public bool IsForStarPoints => MODE_TYPE is eModeType.CHALLENGE_MODE or eModeType.REVENGE_MODE;

    /// <summary>Once for each challenge.</summary>
    public bool CanRevenge => IsForStarPoints && !IS_REVENGED;
}

/// <summary>A match between friends. "Member" is the player, "target" the friend.</summary>
public sealed class FriendlyMatchLogItem
{
    [JsonAttrib] public long member_idx { get; set; }
    [JsonAttrib(NameOf = nameof(member_idx))] public string member_name { get; set; } = "";
    [JsonAttrib] public long target_idx { get; set; }
    [JsonAttrib(NameOf = nameof(target_idx))] public string target_name { get; set; } = "";
    [JsonAttrib] public DateTime match_date { get; set; }
    [JsonAttrib] public int mode_type { get; set; }
    [JsonAttrib] public bool win { get; set; }
    [JsonAttrib] public int attack { get; set; }

    /// <summary>Seconds.</summary>
    [JsonAttrib] public int match_play_time { get; set; }
    [JsonAttrib] public bool is_valid_replay { get; set; }
    [JsonAttrib] public string replay_url { get; set; } = "";

    /// <summary>The same match, with another way to its record.</summary>
    public FriendlyMatchLogItem WithReplay(string address)
    {
        var copy = (FriendlyMatchLogItem)MemberwiseClone();
        (copy.replay_url, copy.is_valid_replay) = (address, address.Length > 0);
        return copy;
    }
    [JsonAttrib] public string nation_id { get; set; } = "";
    [JsonAttrib] public string target_nation_id { get; set; } = "";
    [JsonAttrib] public string profile_imgurl { get; set; } = "";
    [JsonAttrib] public int frame_id { get; set; }
    [JsonAttrib] public int nick_id { get; set; }
    [JsonAttrib] public string target_profile_imgurl { get; set; } = "";
    [JsonAttrib] public int target_frame_id { get; set; }
    [JsonAttrib] public int target_nick_id { get; set; }
}

/// <summary>Who attacked in a match of the log.</summary>
public enum eFriendlyMatchAttackType
{
    NONE = 0,
    ATTACK = 1,
    DEFENSE = 2,
}

/// <summary>How a match between friends went, under "MATCH_ANALYTICS".</summary>
public sealed class FriendlyMatchResultAnalytics
{
    /// <summary>Whoever gave up has <see cref="eWinnerType.FORGIVE"/>.</summary>
    [JsonAttrib(Name = "WINNER")] public eWinnerType Winner { get; set; }
    [JsonAttrib(Name = "PLAY_SECOND")] public int play_second { get; set; }
    [JsonAttrib(Name = "KO")] public bool ko { get; set; }
    [JsonAttrib(Name = "NEW_REPLAY_DATA")] public NewReplayData? Replay { get; set; }
}
