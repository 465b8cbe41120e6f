namespace Game.Features.Gear;

/// <summary>The gear that the best players wear.</summary>
public sealed class GearRankManager : MonoSingleton<GearRankManager>
{
    public static readonly IntentKey<List<GearRankInfo>> GEAR_USED_RANKING_LIST = new();

    public List<GearRankInfo> ranks { get; private set; } = [];

    public override void Init(Intent it)
    {
        ranks = it.Get(GEAR_USED_RANKING_LIST) ?? [];
    }
}
