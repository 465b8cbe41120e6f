namespace Game.Match.Waiting;

/// <summary>A skill or a super combo of a boxer, with its level. Whoever presses on it reads what it does.</summary>
public sealed class UIOpponentSkillListItem : SceneComponent
{
    const string Template = "Prefabs/UI/ListItems/OpponentSkillListItem";

    /// <summary>One of the two.</summary>
    BaseSkillItem? _skillItem;
    int _superComboID, _superComboLevel;

    public UISprite iconSkill = null!;
    public UILabel _skill_level = null!;
    public UICommonToolTipHelper more = null!;

    bool _isBio => _superComboID != 0;

    public static UIOpponentSkillListItem Create(SceneObject place) => ResourceManager.LoadPrefab(Template)!.Copy(place.transform).Get<UIOpponentSkillListItem>()!;

    public void Init(BaseSkillItem skill)
    {
        (_skillItem, _superComboID) = (skill, 0);
        iconSkill.SetSprite(skill.data?.Skill_ImgName ?? "");
        SetLevel(SkillExtension.GetDisplaySkillLevel(skill), skill.data is { } row && skill.GetSkillTotalLevel() == row.MaxLevel);
    }

    public void Init(int superComboID, int superComboLevel, bool levelMax, string texName)
    {
        (_skillItem, _superComboID, _superComboLevel) = (null, superComboID, superComboLevel);
        iconSkill.SetSprite(texName);
        SetLevel(superComboLevel, levelMax);
    }

    protected override void Created() => (more.onOpen, more.onClose) = (OnSkillPress, OnSkillRelease);

    void OnSkillPress()
    {
        if (_isBio)
            OnPressBio();
        else
            UISkillAbilityTooltip.OnTooltipStart(sceneObject, _skillItem, _skillItem?.data);
    }

    void OnSkillRelease()
    {
        if (_isBio)
            OnReleaseBio();
        else
            UISkillAbilityTooltip.OnTooltipEnd();
    }

    void OnPressBio() => UISuperComboSkillTooltip.Open(sceneObject, _superComboID, _superComboLevel);

    static void OnReleaseBio() => UISuperComboSkillTooltip.Close();

    void SetLevel(object level, bool isMaxLevel)
    {
        if (isMaxLevel)
            _skill_level.SetTextWithId("Scene_Skill_List_SkillLv_Max");
        else
            _skill_level.SetTextWithId("Scene_Skill_List_SkillLv", level);
    }
}
