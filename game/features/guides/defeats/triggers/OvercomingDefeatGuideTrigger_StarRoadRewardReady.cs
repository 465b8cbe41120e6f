namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>A gift of the star road waits.</summary>
public sealed class OvercomingDefeatGuideTrigger_StarRoadRewardReady : OvercomingDefeatGuideTrigger
{
    /// <summary>Where on the road the first one lies; 0 for none.</summary>
    public static long minimumRewardStarpoint => StarPointRoadManager.instance.GetRewardConditionList().Select(ready => (long)ready.Spot.SpotStarpoint).DefaultIfEmpty().Min();

    public override bool Check() => StarPointRoadManager.instance.GetRewardConditionList().Any();
}
