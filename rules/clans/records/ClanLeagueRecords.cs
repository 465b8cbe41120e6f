namespace Rules.Clans.Records;

/// <summary>Where a clan stands in the weekly league of the duels.</summary>
public sealed class ClanDivisionInfo
{
    [JsonAttrib] public short WeekIdx { get; set; }
    [JsonAttrib] public int Division { get; set; }

    /// <summary>The group within the division.</summary>
    [JsonAttrib] public short DivisionIdx { get; set; }
    [JsonAttrib] public long Score { get; set; }
}

/// <summary>A clan among those of its division.</summary>
public sealed class ClanRankingItem
{
    [JsonAttrib] public long ClanIdx { get; set; }
    [JsonAttrib] public long Score { get; set; }
    [JsonAttrib] public int Division { get; set; }
    [JsonAttrib] public long MasterMemberIdx { get; set; }
    [JsonAttrib] public string Name { get; set; } = "";
    [JsonAttrib] public string SymbolMarkId { get; set; } = "";
    [JsonAttrib] public string Introduction { get; set; } = "";
    [JsonAttrib] public short Level { get; set; }
    [JsonAttrib] public short MemberCount { get; set; }

    /// <summary>When it reached its score: of two alike, the earlier one leads.</summary>
    [JsonAttrib] public DateTime SubmitDate { get; set; }
    [JsonAttrib] public int WinCount { get; set; }
    [JsonAttrib] public int LoseCount { get; set; }
    [JsonAttrib] public int DrawCount { get; set; }
}

/// <summary>What a member won for his clan in a week.</summary>
public sealed class ClanWinPointRankingItem
{
    [JsonAttrib] public long MemberIdx { get; set; }
    [JsonAttrib] public string Name { get; set; } = "";
    [JsonAttrib] public string ProfileImgUrl { get; set; } = "";
    [JsonAttrib] public string Country { get; set; } = "";

    /// <summary>All that he has given the clan: of two with the same score, the more generous one leads.</summary>
    [JsonAttrib] public int PrivateExp { get; set; }
    [JsonAttrib] public int Score { get; set; }
    [JsonAttrib] public int FrameID { get; set; }
    [JsonAttrib] public int NickID { get; set; }
}

/// <summary>One of the best clans of a division.</summary>
public sealed class ClanTopRankingItem
{
    [JsonAttrib] public long ClanIdx { get; set; }
    [JsonAttrib] public int Division { get; set; }
    [JsonAttrib] public long Score { get; set; }
    [JsonAttrib] public int TodayRank { get; set; }
    [JsonAttrib] public int YesterdayRank { get; set; }
    [JsonAttrib] public int TotalClanCount { get; set; }
    [JsonAttrib] public long MasterMemberIdx { get; set; }
    [JsonAttrib] public string Name { get; set; } = "";
    [JsonAttrib] public string SymbolMarkId { get; set; } = "";
    [JsonAttrib] public string Introduction { get; set; } = "";
    [JsonAttrib] public short Level { get; set; }
    [JsonAttrib] public short MemberCount { get; set; }
}
