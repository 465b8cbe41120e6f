namespace Game.Features.Gear;

/// <summary>The gear that the best players wear.</summary>
public sealed class GearRankManager : MonoSingleton<GearRankManager>
{
    public static readonly IntentKey<List<GearRankInfo>> GEAR_USED_RANKING_LIST = new();

    /// <summary>By the main option of the gear.</summary>
    public Dictionary<int, List<GearRankInfo>> GearRankInfoDictionary { get; private set; } = [];

    /// <summary>Nothing was counted yet.</summary>
    public bool IsWaitingState => GearRankInfoDictionary.Count == 0;

    /// <summary>The most worn first.</summary>
    public List<GearRankInfo> GetRanks(int mainOptionType) => [.. (GearRankInfoDictionary.GetValueOrDefault(mainOptionType) ?? []).OrderBy(info => info.rank)];

    /// <summary>In percent, with two digits that are cut, not rounded.</summary>
    public static double GetPreferenceRate(GearRankInfo gearRankInfo) => gearRankInfo.total_count > 0 ? gearRankInfo.count * 10000 / gearRankInfo.total_count / 100d : 0;

    public override void Init(Intent it) =>
        GearRankInfoDictionary = (it.Get(GEAR_USED_RANKING_LIST) ?? []).GroupBy(info => info.type).ToDictionary(kind => kind.Key, kind => kind.ToList());
}
