namespace Game.Features.Training.Skills;

/// <summary>Opens one of the five kinds of skills, and says how many points went into it.</summary>
public sealed class UISkillTreeTab : SceneComponent, IScreenTab
{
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
    }

    public void SetPoint(int point) =>
        labelTotalPoint.SetTextWithId(isOpen ? "Scene_Skill_Management_TabBtn_On_SkillPointValue" : "Scene_Skill_Management_TabBtn_Off_SkillPointValue", [point]);

    public void RefreshNewIcon(int boxer) => newIcon.active = SkillTable.Instance.Skills.Exists(row => row.Category == category && NotificationManager.Skill.IsExist(row.Skill_ID, boxer));

    public void OnClickTab() => sceneObject.GetAbove<UISkillTreePanel>()?.ChoiceMenu(category);
}
