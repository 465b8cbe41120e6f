namespace Game.Features.Gear;

/// <summary>The gear that the best players wear.</summary>
public sealed class GearRankManager : MonoSingleton<GearRankManager>
{
    public List<GearRankInfo> ranks { get; private set; } = [];

    public override void Init(Intent it)
    {
        ranks = it.GetValue<List<GearRankInfo>>("GEAR_USED_RANKING_LIST") ?? [];
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
