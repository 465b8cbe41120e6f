namespace Game.Telemetry;

/// <summary>The player on the social network, as far as it was told. A computer signs nobody in there by itself.</summary>
public static class FBManager
{
    static readonly HashSet<long> _inviteList = [];
    static FBProfile? _userProfile;

    public static string? GetUserName() => _userProfile?.name;

    public static FBProfile? GetUserData() => _userProfile;

    public static void OnUserData(string id, string name, string url) => _userProfile = new FBProfile(id, name, url);

    /// <summary>Remembers whom the player has invited since the start.</summary>
    public static void AddInvite(long memberIdx) => _inviteList.Add(memberIdx);

    public static bool FindInvite(long memberIdx) => _inviteList.Contains(memberIdx);

    public sealed record FBProfile(string id, string name, string url);
}
