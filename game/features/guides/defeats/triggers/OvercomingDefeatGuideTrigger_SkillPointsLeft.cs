namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>He could learn more.</summary>
public sealed class OvercomingDefeatGuideTrigger_SkillPointsLeft : OvercomingDefeatGuideTrigger
{
    public override bool Check() => Boxer?.GetSkillPoint() >= Math.Max(1, ConstantTable.Instance[ConstantsType.LevelRewardSkillPoint]);
}
