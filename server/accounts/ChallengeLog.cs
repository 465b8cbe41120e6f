namespace Server;

/// <summary>A player's last matches against others: theirs against his boxer, and his revenge.</summary>
public sealed class ChallengeLog
{
    const int Most = 30;

    /// <summary>The latest first.</summary>
    [JsonAttrib] public List<MatchLogItem> Matches { get; set; } = [];
    [JsonAttrib] public long LastNumber { get; set; }

    /// <summary>When the next regular comes.</summary>
    [JsonAttrib] public DateTime Next { get; set; }

    /// <summary>The challenge that the player is paying back; 0 for none.</summary>
    [JsonAttrib] public long Running { get; set; }

    public MatchLogItem? Find(long number) => Matches.Find(match => match.MATCH_SN == number);

    public void Add(MatchLogItem match, Account opponent, DateTime when)
    {
        var profile = opponent.Get<ProfileData>();
        (match.MATCH_SN, match.MATCH_DATE, match.TARGET_MEMBER_IDX) = (++LastNumber, when, profile.MemberIdx);
        (match.MemberName, match.Country, match.Profile_ImgURL) = (profile.UserName, profile.Country, profile.ProfileImageUrl);
        (match.FrameID, match.NickID) = (profile.FrameID, profile.NickID);
        Matches.Insert(0, match);
        if (Matches.Count > Most)
            Matches.RemoveRange(Most, Matches.Count - Most);
    }
}
