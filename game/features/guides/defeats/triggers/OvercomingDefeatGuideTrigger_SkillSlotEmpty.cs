namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>He knows something that he doesn't use, and has a place for it.</summary>
public sealed class OvercomingDefeatGuideTrigger_SkillSlotEmpty : OvercomingDefeatGuideTrigger
{
    public override bool Check() => ContentsUnlock.IsUnlock("Skill") && Boxer is { } boxer
        && boxer.OwnedSkillDict.Values.Any(skill => skill.data is { Skill_Type: SkillType.ACTIVE or SkillType.STANCE } && !boxer.IsEquippedSkill(skill.Skill_ID)
            && boxer.FindSkillSlotToEquip(skill) is { EquippedSkillId: SkillSlotItem.Empty });
}
