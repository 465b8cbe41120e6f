namespace Rules.Player.Records;

/// <summary>Who a player is.</summary>
public interface IProfileBase
{
    long MemberIdx { get; }
    string UserName { get; }
    short Level { get; }
    string Country { get; }
}

/// <summary>How a player stands.</summary>
public interface IProfileLeague
{
    long Score { get; }
}

/// <summary>How a player shows themselves.</summary>
public interface IProfileSocial
{
    string IntroMessage { get; }
    string ProfileImageUrl { get; }
}

/// <summary>Another player, as lists show them.</summary>
public class ProfileBase : IProfileBase, IProfileLeague, IProfileSocial
{
    [JsonAttrib] public long MemberIdx { get; set; }
    [JsonAttrib] public string UserName { get; set; } = "";
    [JsonAttrib] public short Level { get; set; }
    [JsonAttrib] public string Country { get; set; } = "";
    [JsonAttrib] public long Score { get; set; }
    [JsonAttrib] public string IntroMessage { get; set; } = "";
    [JsonAttrib] public string ProfileImageUrl { get; set; } = "";
}

public sealed class FriendProfileData : ProfileBase
{
    /// <summary>The friend's id at the platform that they log in with.</summary>
    [JsonAttrib] public string FriendUID { get; set; } = "";
    [JsonAttrib] public bool IsGamePlaying { get; set; }
    [JsonAttrib] public DateTime LastLoginTime { get; set; }

    /// <summary>From then on he can be given something again.</summary>
    [JsonAttrib] public DateTime NextGift { get; set; }
    [JsonAttrib] public DateTime LastSocialMatchDate { get; set; }
}
