namespace Game.Features.Leagues;

/// <summary>Matches for a place in a higher league.</summary>
public sealed class LeagueUpManager : NormalSingleton<LeagueUpManager>
{
    public LeagueUpInfo? info { get; private set; }

    public void Init(Intent it)
    {
        info = it.GetValue<LeagueUpInfo>("LEAGUEUP_INFO");
    }
}
