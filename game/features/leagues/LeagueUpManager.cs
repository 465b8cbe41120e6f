namespace Game.Features.Leagues;

/// <summary>Matches for a place in a higher league.</summary>
public sealed class LeagueUpManager : NormalSingleton<LeagueUpManager>
{
    public static readonly IntentKey<LeagueUpInfo> LEAGUEUP_INFO = new();

    public LeagueUpInfo? info { get; private set; }

    public void Init(Intent it)
    {
        info = it.Get(LEAGUEUP_INFO);
    }
}
