namespace Game.Features.Training.Skills;

/// <summary>Opens one of the five kinds of skills, and says how many points went into it.</summary>
public sealed class UISkillTreeTab : SceneComponent, IScreenTab
{
    const string STRINGID_TAB_ON_SKILLPOINT = "Scene_Skill_Management_TabBtn_On_SkillPointValue", STRINGID_TAB_OFF_SKILLPOINT = "Scene_Skill_Management_TabBtn_Off_SkillPointValue";

    int _point;

    public SkillCategoryType category;
    public SceneObject tabOn = null!, contents = null!, newIcon = null!;
    public UILabelHelper labelTotalPoint = null!;
    public UILabel _caption = null!, points = null!;

    /// <summary>The letters of the open tab, and of the others.</summary>
    public Color on, off;

    public bool isOpen => tabOn.active;

    public void SetSelected(SkillCategoryType selected)
    {
        tabOn.active = contents.active = selected == category;
        _caption.color = points.color = selected == category ? on : off;
        SetPoint(_point);
    }

    public void SetPoint(int point)
    {
        _point = point;
        labelTotalPoint.SetTextWithId(isOpen ? STRINGID_TAB_ON_SKILLPOINT : STRINGID_TAB_OFF_SKILLPOINT, [point]);
    }

    public void RefreshNewIcon(int boxer) => newIcon.active = SkillTable.Instance.Skills.Exists(row => row.Category == category && NotificationManager.Skill.IsExist(row.Skill_ID, boxer));
}
