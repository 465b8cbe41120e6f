namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>He knows something that he doesn't use, and has a place for it.</summary>
public sealed class OvercomingDefeatGuideTrigger_SkillSlotEmpty : OvercomingDefeatGuideTrigger
{
    public override bool Check() => ContentsUnlock.IsUnlock("Skill") && Boxer?.UnusedSkills.Any() == true;
}
