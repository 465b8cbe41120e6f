namespace Game.Features.Leagues;

/// <summary>Players who challenged the player while he was away.</summary>
public sealed class RevengeMatchManager : MonoSingleton<RevengeMatchManager>
{
    public List<MatchLogItem> matchLog { get; private set; } = [];

    public bool isOnlineRevenge { get; private set; }

    /// <summary>A match came that he does not know of.</summary>
    public bool NotifyNewMatch { get; private set; }

    public bool DontRefreshLog { get; set; }

    public void ShowNotification() => NotifyNewMatch = false;

    public override void Init(Intent it)
    {
        matchLog = it.GetValue<List<MatchLogItem>>("MATCH_LOG") ?? [];
        isOnlineRevenge = it.GetValue<bool>("ONLINE_REVENGE");
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
