namespace Game.Features.Leagues;

/// <summary>Matches of two against two.</summary>
public sealed class TagMatchManager : MonoSingleton<TagMatchManager>
{
    public List<LaboratoryInfo> laboratories { get; private set; } = [];

    public List<TagMatchPlayerRewardInfo> rewards { get; private set; } = [];

    public override void Init(Intent it)
    {
        laboratories = it.GetValue<List<LaboratoryInfo>>("BATTLELABORATORY_LIST") ?? [];
        rewards = it.GetValue<List<TagMatchPlayerRewardInfo>>("TAGMATCH_REWARD_LIST") ?? [];
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
