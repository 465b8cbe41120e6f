namespace Game.Features.Leagues.Seasons;

/// <summary>A player in a ranking, as its rows show him.</summary>
public sealed class ZRRankingProfile
{
    /// <summary>From 1.</summary>
    public int Rank;
    public int FrameID, NickID;
    public long Score, MemberIdx;

    /// <summary>When he was last here, and until when nobody may challenge him.</summary>
    public DateTime LastSessionUpdateTime, ExpireSuperProtect;
    public string DisplayName = "", ThumbnailUrl = "", Country = "";

    /// <summary>Matches of this week.</summary>
    public int PlayCount;

    /// <summary>What he says to others.</summary>
    public string Reply = "";
}
