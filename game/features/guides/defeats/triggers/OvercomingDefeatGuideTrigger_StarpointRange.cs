namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>His place in the league.</summary>
public sealed class OvercomingDefeatGuideTrigger_StarpointRange : OvercomingDefeatGuideTrigger
{
    public override bool Check() => IsInRange(StarPointRoadManager.CurrentStarPointScore);
}
