namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>He has done these things.</summary>
public sealed class OvercomingDefeatGuideTrigger_TargetAchvCompleted : OvercomingDefeatGuideTrigger
{
    public override bool Check() => Parameters.TrueForAll(AchievementManager.instance.IsFinished);
}
