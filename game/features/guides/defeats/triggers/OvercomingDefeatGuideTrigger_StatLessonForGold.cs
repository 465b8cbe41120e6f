namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>A coach could train a stat for what he pays easily.</summary>
public sealed class OvercomingDefeatGuideTrigger_StatLessonForGold : OvercomingDefeatGuideTrigger
{
    public override bool Check() => ContentsUnlock.IsUnlock("Skill") && TrainingManager.instance.NextStatCoach != null;
}
