namespace Game.Features.Gear;

/// <summary>The gear that the best players wear.</summary>
public sealed class GearRankManager : MonoSingleton<GearRankManager>
{
    public static readonly IntentKey<List<GearRankInfo>> GEAR_USED_RANKING_LIST = new();

    public List<GearRankInfo> ranks { get; private set; } = [];

    /// <summary>Nothing was counted yet.</summary>
    public bool IsWaitingState => ranks.Count == 0;

    /// <summary>The most worn first.</summary>
    public List<GearRankInfo> GetRanks(int mainOptionType) => [.. ranks.Where(info => info.type == mainOptionType).OrderBy(info => info.rank)];

    /// <summary>In percent, with two digits that are cut, not rounded.</summary>
    public static double GetPreferenceRate(GearRankInfo info) => info.total_count > 0 ? info.count * 10000 / info.total_count / 100d : 0;

    public override void Init(Intent it)
    {
        ranks = it.Get(GEAR_USED_RANKING_LIST) ?? [];
    }
}
