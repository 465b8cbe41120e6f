namespace Rules.Clans.Records;

/// <summary>A clan, as its page and all lists of clans show it.</summary>
public sealed class ClanInfo
{
    /// <summary>Below 1 for none.</summary>
    [JsonAttrib] public long ClanIdx { get; set; }
    [JsonAttrib] public long MasterMemberIdx { get; set; }
    [JsonAttrib] public string Name { get; set; } = "";

    /// <summary>How the clan introduces itself.</summary>
    [JsonAttrib] public string Notice { get; set; } = "";
    [JsonAttrib] public short Level { get; set; }

    /// <summary>The picture of its emblem.</summary>
    [JsonAttrib] public string SymbolMarkId { get; set; } = "";
    [JsonAttrib] public short MemberCount { get; set; }

    /// <summary>Whoever asks is in at once.</summary>
    [JsonAttrib] public bool AutoJoin { get; set; }
    [JsonAttrib] public bool ShowClanRecommend { get; set; }
    [JsonAttrib] public bool ShowClanSearch { get; set; }

    /// <summary>Of the board that it comes from.</summary>
    [JsonAttrib] public long ClanPoint { get; set; }

    /// <summary>Below 1 without one.</summary>
    [JsonAttrib] public int ClanRank { get; set; }
    [JsonAttrib] public string MasterMembmerName { get; set; } = "";

    /// <summary>Star points that a new member needs.</summary>
    [JsonAttrib] public int JoinCondition { get; set; }

    /// <summary>Of the running term.</summary>
    [JsonAttrib] public long DonationPoint { get; set; }
    [JsonAttrib] public DateTime LastDonationTime { get; set; }
    [JsonAttrib] public ClanMatchState ClanMatchState { get; set; }

    /// <summary>Of the running battle.</summary>
    [JsonAttrib] public long Match_idx { get; set; }

    /// <summary>The name of a <see cref="LangId"/>.</summary>
    [JsonAttrib(Name = "Clan_Language")] public string language { get; set; } = "";

    /// <summary>When its last battle ended.</summary>
    [JsonAttrib] public DateTime Match_End_Data { get; set; }
    [JsonAttrib] public int clanmatch_member_attack_count { get; set; }
    [JsonAttrib] public int clanmatch_total_win_count { get; set; }
    [JsonAttrib] public int clanmatch_total_count { get; set; }

    /// <summary>What stands above the chat.</summary>
    [JsonAttrib] public string clanmessage { get; set; } = "";

    /// <summary>Until then no battle can be started, since one was called off.</summary>
    [JsonAttrib] public DateTime Cancel_End_Date { get; set; }
    [JsonAttrib] public int Max_Member_Count { get; set; }
    [JsonAttrib] public int ClanBattlePoint { get; set; }

    /// <summary>Below 1 without one.</summary>
    [JsonAttrib] public int ClanBattleRank { get; set; }

    /// <summary>How many members it may have.</summary>
    public int Places => Math.Max(GameCustomTable.Instance.GetClanMemberMaxCount(), Max_Member_Count);

    /// <summary>What was given in an earlier term counts no more.</summary>
    public void RefreshDonationPoint(DateTime now)
    {
        if (IsOfEarlierTerm(LastDonationTime, now))
            DonationPoint = 0;
    }

    internal static bool IsOfEarlierTerm(DateTime donation, DateTime now) =>
        GameCustomTable.Instance.GetScheduleStartTime(now, eScheduleType.ClanDonation, out var start) && donation < start;
}

/// <summary>What everybody may know of a clan.</summary>
public sealed class ClanProfileInfo
{
    [JsonAttrib] public long ClanIdx { get; set; }
    [JsonAttrib] public long MasterMemberIdx { get; set; }
    [JsonAttrib] public string MasterMemberName { get; set; } = "";
    [JsonAttrib] public string MasterMemberThumbnailUrl { get; set; } = "";
    [JsonAttrib] public string MasterMemberCountry { get; set; } = "";
    [JsonAttrib] public string ClanName { get; set; } = "";
    [JsonAttrib] public string Notice { get; set; } = "";
    [JsonAttrib] public short Level { get; set; }
    [JsonAttrib] public string SymbolMarkId { get; set; } = "";
    [JsonAttrib] public short MemberCount { get; set; }
    [JsonAttrib] public string MasterIntroduction { get; set; } = "";
    [JsonAttrib] public ClanMatchState ClanMatchState { get; set; }
    [JsonAttrib] public long ClanPoint { get; set; }
    [JsonAttrib] public long ClanRank { get; set; }
}
