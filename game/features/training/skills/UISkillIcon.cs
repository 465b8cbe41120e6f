namespace Game.Features.Training.Skills;

/// <summary>A skill and its level, or an empty place. Whoever points at it reads what the skill does.</summary>
public sealed class UISkillIcon : SceneComponent
{
    public UISprite iconSkill = null!;
    public UILabel level = null!;
    public UICommonToolTipHelper more = null!;

    public BaseSkillItem? skill { get; private set; }

    public void SetSkillIcon(BaseSkillItem? item)
    {
        skill = item;
        (more.onOpen, more.onClose) = (() => UISkillAbilityTooltip.OnTooltipStart(sceneObject, item, item?.data), UISkillAbilityTooltip.OnTooltipEnd);
        iconSkill.sceneObject.active = level.sceneObject.active = item?.data != null;
        if (item?.data is not { } row)
            return;

        iconSkill.SetSprite(row.Skill_ImgName);
        level.text = item is MegaPunchSkillItem megaPunch ? $"{megaPunch.Level}"
            : item.GetSkillTotalLevel() == row.MaxLevel ? StringTable.Instance.GetItem("Scene_Skill_List_SkillLv_Max")
            : StringTable.Instance.Format("Scene_Skill_List_SkillLv", SkillExtension.GetDisplaySkillLevel(item)) ?? "";
    }
}
