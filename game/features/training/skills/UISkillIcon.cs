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
        if (item?.data is { } row)
        {
            iconSkill.SetSprite(row.Skill_ImgName);
            SkillItemSetting(item, row);
        }
    }

    void SkillItemSetting(BaseSkillItem item, SkillItemData row)
    {
        if (item is MegaPunchSkillItem megaPunch)
            level.text = megaPunch.IsMaxLevel ? StringTable.Instance.GetItem("Common_GlovesIcon_LvMax") : $"{megaPunch.Level}";
        else if (item.GetSkillTotalLevel() == row.MaxLevel)
            level.SetTextWithId("Scene_Skill_List_SkillLv_Max");
        else
            level.SetTextWithId("Scene_Skill_List_SkillLv", SkillExtension.GetDisplaySkillLevel(item));
    }
}
