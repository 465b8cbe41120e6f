namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>They pay for something that he could learn.</summary>
public sealed class OvercomingDefeatGuideTrigger_SkillPointsLeft : OvercomingDefeatGuideTrigger
{
    public override bool Check() => ContentsUnlock.IsUnlock("Skill") && Boxer is { } boxer && SkillAdvice.Next(boxer) != null;
}
