namespace Game.Features.Leagues;

/// <summary>The weekly test of the boxers.</summary>
public sealed class KnockoutManager : MonoSingleton<KnockoutManager>
{
    public List<KnockOutSeasonData> seasons { get; private set; } = [];

    public int retrySale { get; private set; }

    public override void Init(Intent it)
    {
        seasons = it.GetValue<List<KnockOutSeasonData>>("KNOCKOUT_SEASON_DATA_LIST") ?? [];
        retrySale = it.GetValue<int>("KNOUT_RETRY_SALE");
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
