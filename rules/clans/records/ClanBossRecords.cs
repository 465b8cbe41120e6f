namespace Rules.Clans.Records;

/// <summary>The boss whom the clan fights, or fought last.</summary>
public sealed class ClanBossInfo
{
    [JsonAttrib] public long ClanIdx { get; set; }
    [JsonAttrib] public int BossIdx { get; set; }

    /// <summary>A change of it is a new boss.</summary>
    [JsonAttrib] public DateTime BossAppearTime { get; set; }
    [JsonAttrib] public DateTime BossEndTime { get; set; }

    /// <summary>From then on another one may be found.</summary>
    [JsonAttrib] public DateTime BossAppearWaitTime { get; set; }
    [JsonAttrib] public long BossRemainHp { get; set; }
    [JsonAttrib] public long BossMaxHp { get; set; }

    /// <summary>The clan has taken all of his health.</summary>
    [JsonAttrib] public bool IsBreak { get; set; }

    /// <summary>The player's league matches until the next one that may lead to a boss.</summary>
    [JsonAttrib] public int BossAppearLimitCount { get; set; }

    /// <summary>A <see cref="FinderInfo"/> as text.</summary>
    [JsonAttrib(Name = "FinderInfo")] public string FinderJson { get; set; } = "";

    public FinderInfo? GetFinderJsonToObject() => FinderJson.Length == 0 ? null : JsonMapper.ToObject<FinderInfo>(FinderJson);
}

/// <summary>Who found the boss.</summary>
public sealed class FinderInfo
{
    [JsonAttrib] public string MemberName { get; set; } = "";
    [JsonAttrib] public string CountryCode { get; set; } = "";
    [JsonAttrib] public string ProfileUrl { get; set; } = "";
    [JsonAttrib] public int profile_frame_id { get; set; }
    [JsonAttrib] public int profile_nick_id { get; set; }
}

/// <summary>What a member has taken of the boss's health.</summary>
public sealed class ClanBossRankDesc
{
    [JsonAttrib] public string MemberName { get; set; } = "";
    [JsonAttrib] public long ClanBossTotalScore { get; set; }
    [JsonAttrib] public string ProfileImgUrl { get; set; } = "";
    [JsonAttrib] public int ProfileNickId { get; set; }
    [JsonAttrib] public int ProfileFrameId { get; set; }
    [JsonAttrib] public long Rank { get; set; }
    [JsonAttrib] public string CountryCode { get; set; } = "";
}

/// <summary>A member of the clan, as the boss has met him.</summary>
public sealed class ClanMemberInfoEx : ClanMemberInfo
{
    /// <summary>Fights that he has left.</summary>
    [JsonAttrib] public int boss_playcount { get; set; }
    [JsonAttrib] public long last_boss_score { get; set; }
    [JsonAttrib] public long boss_totalscore { get; set; }

    /// <summary>The package that waits for him once the boss is beaten or gone; 0 for none.</summary>
    [JsonAttrib] public int bossbreak_rewardid { get; set; }
}
