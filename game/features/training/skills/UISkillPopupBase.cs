namespace Game.Features.Training.Skills;

/// <summary>The sheet about one skill: a picture, what it does, and what it looks like in the ring.</summary>
public abstract class UISkillPopupBase : SceneComponent
{
    public UISprite iconSkill = null!;
    public UILabel _skillName = null!, _skillLevel = null!, _skillDesc = null!, _leadsTo = null!;
    public SceneObject _leads = null!, buttonPreview = null!;

    protected SkillItemData Skill { get; private set; } = null!;

    protected int SkillId => Skill.Skill_ID;

    protected AccountCharacterData Boxer { get; private set; } = null!;

    protected UISkillTreePanel? Panel => sceneObject.GetAbove<UISkillTreePanel>();

    public virtual void Show(AccountCharacterData boxer, SkillItemData row)
    {
        (Boxer, Skill) = (boxer, row);
        iconSkill.SetSprite(row.Skill_ImgName);
        _skillName.text = StringTable.Instance.GetItem(row.Name);
        _skillDesc.text = StringTable.Instance.GetItem(row.SkillDescID);
        _leadsTo.text = LeadsTo(boxer, row);
        _leads.active = _leadsTo.text.Length > 0;
        UpdatePreviewButtonState();
    }

    /// <summary>Only punches can be watched.</summary>
    void UpdatePreviewButtonState() => buttonPreview.active = SkillPreviewMode.CanShow(Skill);

    public void OnClickPreview()
    {
        GameManager.Goto("SkillPreview", new() { { SkillPreviewMode.SKILL, Skill } });
        LogManager.UserAction(LogBase.ActionName.SKILL_PREVIEW, [.. LogManager.Player, $"{Boxer.GetSkillPoint()}", $"{Boxer.GetUseSkillPoint()}", $"{SkillId}"]);
    }

    /// <summary>The next skill of the branch, and at its end whether the skill goes well with the boxer's stance.</summary>
    static string LeadsTo(AccountCharacterData boxer, SkillItemData row)
    {
        if (SkillTable.Instance.Skills.Find(child => child.Parent_Skill_IDs.Contains(row.Skill_ID)) is { } next && !boxer.IsUnlockSkill(next.Skill_ID))
            return StringTable.Instance.Format("Scene_Skill_LeadsTo", next.Unlock_LV + 1, StringTable.Instance.GetItem(next.Name)) ?? "";
        return row.Skill_Type == SkillType.ACTIVE && SkillUtility.IsActiveSynergy(boxer.GetEquippedSkillSlots(), row.Skill_ID) ? StringTable.Instance.GetItem("Scene_Skill_Synergy") : "";
    }
}
