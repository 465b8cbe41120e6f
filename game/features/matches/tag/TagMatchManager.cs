namespace Game.Features.Matches.Tag;

/// <summary>Matches of two against two.</summary>
public sealed class TagMatchManager : MonoSingleton<TagMatchManager>
{
    public static readonly IntentKey<List<LaboratoryInfo>> BATTLELABORATORY_LIST = new();
    public static readonly IntentKey<List<TagMatchPlayerRewardInfo>> TAGMATCH_REWARD_LIST = new();

    public List<LaboratoryInfo> laboratories { get; private set; } = [];

    public List<TagMatchPlayerRewardInfo> rewards { get; private set; } = [];

    /// <summary>The season that the player looks at, and how he stands in it.</summary>
    public (LaboratoryInfo season, TagMatchPlayerInfo player)? CurrentUIInfo { get; set; }

    /// <summary>Takes the reward for playing once more, on the strength of the best score.</summary>
    public void RequestGameSweep(int seasonID, Action? callback) => TagMatchService.RequestGameSweep(seasonID, (result, now) =>
    {
        if (!result.isSuccess)
            return;

        if (CurrentUIInfo is { } shown && now != null)
            CurrentUIInfo = (shown.season, now);
        callback?.Invoke();
    });

    public override void Init(Intent it)
    {
        laboratories = it.Get(BATTLELABORATORY_LIST) ?? [];
        rewards = it.Get(TAGMATCH_REWARD_LIST) ?? [];
    }
}
