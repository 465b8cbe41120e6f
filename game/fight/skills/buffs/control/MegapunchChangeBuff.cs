using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Control;

/// <summary>Another mega punch takes the place of the boxer's own for a while.</summary>
public sealed class MegapunchChangeBuff(BuffArgs args) : BaseBuff(args)
{
    BaseSkillItem? _megaPunchSkillItem;

    protected override void Enter()
    {
        _megaPunchSkillItem = _target.skillSystem?.megapunchSkill;
        if (_megaPunchSkillItem == null)
            return;

        var replacement = new MegaPunchSkillItem();
        replacement.Set(GetInt(BUFF_FIX_MEGAPUNCH_ID), GetInt(BUFF_FIX_SKILL_LV) is not 0 and var level ? level : _megaPunchSkillItem.AbilityLevel_1,
            (_megaPunchSkillItem as MegaPunchSkillItem)?.MaxLevel ?? _megaPunchSkillItem.data?.MaxLevel ?? 0);
        Hold(replacement);
    }

    protected override void Left()
    {
        if (_megaPunchSkillItem != null)
            Hold(_megaPunchSkillItem);
    }

    void Hold(BaseSkillItem megapunch)
    {
        _target.skillSystem!.AddSkill(eSkillGroup.Gear, megapunch);
        BuffStage.RefreshMegaPunchButton();
    }
}
