namespace Game.Telemetry;

/// <summary>The player on the social network, as far as it was told. Only builds that offer it sign anybody in there.</summary>
public static class FBManager
{
    static FBProfile? _userProfile;

    public static string? GetUserName() => _userProfile?.name;

    public static void OnUserData(string id, string name, string url) => _userProfile = new FBProfile(id, name, url);

    public sealed record FBProfile(string id, string name, string url);
}
