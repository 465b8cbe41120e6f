namespace Game.Features.Leagues;

/// <summary>Matches among friends.</summary>
public sealed class FriendlyMatchManager : NormalSingleton<FriendlyMatchManager>
{
    public List<FriendlyMatchLogItem> matchLog { get; private set; } = [];

    public void Init(Intent it)
    {
        matchLog = it.GetValue<List<FriendlyMatchLogItem>>("FRIENDLY_MATCH_LOG") ?? [];
    }
}
