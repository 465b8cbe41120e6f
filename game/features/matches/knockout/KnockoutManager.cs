namespace Game.Features.Matches.Knockout;

/// <summary>The weekly test of the boxers.</summary>
public sealed class KnockoutManager : MonoSingleton<KnockoutManager>
{
    public static readonly IntentKey<List<KnockOutSeasonData>> KNOCKOUT_SEASON_DATA_LIST = new();
    public static readonly IntentKey<int> KNOUT_RETRY_SALE = new();

    public List<KnockOutSeasonData> seasons { get; private set; } = [];

    public int retrySale { get; private set; }

    public override void Init(Intent it)
    {
        seasons = it.Get(KNOCKOUT_SEASON_DATA_LIST) ?? [];
        retrySale = it.Get(KNOUT_RETRY_SALE);
    }
}
