namespace Game.Features.Leagues.Road;

/// <summary>Points to a gift out of sight.</summary>
public sealed class UIRewardGuide : SceneComponent
{
    public UICommonRewardIcon_RecyclingScrollListItem reward = null!;

    public void Set(RewardInfoData? gift)
    {
        if (gift != null && UIStarPointRoadListItem.BestOf(gift) is { } best)
            reward.Set(best);
    }
}
