namespace Game.Features.Training.Skills;

/// <summary>What goes on with a skill.</summary>
public enum eSkillIconState
{
    Unlock = 0, Lock, Upgrading, Complete,
}

/// <summary>A skill and its level, or an empty place. Whoever points at it reads what the skill does.</summary>
public sealed class UISkillIcon : SceneComponent
{
    public UISprite iconSkill = null!;
    public UILabel level = null!;
    public UICommonToolTipHelper more = null!;

    /// <summary>How long the boxer still learns it in his own time, and that he is done.</summary>
    public UIRemainTime? timerLabel;
    public SceneObject? completeMark;

    public BaseSkillItem? skill { get; private set; }

    public eSkillIconState curState { get; private set; }

    public static eSkillIconState StateOf(BaseSkillItem? item) => item == null ? eSkillIconState.Lock
        : item is not SkillItem { IsLearning: true } learned ? eSkillIconState.Unlock
        : CommonUtil.HasPassed(learned.ComingAt) ? eSkillIconState.Complete : eSkillIconState.Upgrading;

    public void SetSkillIcon(BaseSkillItem? item)
    {
        skill = item;
        UpdateState();
        (more.onOpen, more.onClose) = (() => UISkillAbilityTooltip.OnTooltipStart(sceneObject, item, item?.data), UISkillAbilityTooltip.OnTooltipEnd);
        iconSkill.sceneObject.active = level.sceneObject.active = item?.data != null;
        if (item?.data is { } row)
        {
            iconSkill.SetSprite(row.Skill_ImgName);
            SkillItemSetting(item, row);
        }
    }

    protected override void Created() => timerLabel?.Finished += UpdateState;

    void UpdateState()
    {
        curState = StateOf(skill);
        timerLabel?.sceneObject.active = curState == eSkillIconState.Upgrading;
        completeMark?.active = curState == eSkillIconState.Complete;
        if (curState == eSkillIconState.Upgrading)
            timerLabel?.Set(((SkillItem)skill!).ComingAt);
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
