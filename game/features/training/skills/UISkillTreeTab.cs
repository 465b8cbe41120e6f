namespace Game.Features.Training.Skills;

/// <summary>Opens one of the five kinds of skills, and says how many points went into it.</summary>
public sealed class UISkillTreeTab : SceneComponent, IScreenTab
{
    public SkillCategoryType category;
    public SceneObject _tabOn = null!, _contents = null!, _noti = null!;
    public UILabelHelper _labelTotalPoint = null!;
    public UILabel _caption = null!, _labelPoints = null!;

    /// <summary>The letters of the open tab, and of the others.</summary>
    public Color on, off;

    public bool isOpen => _tabOn.active;

    public void SetSelected(SkillCategoryType selected)
    {
        _tabOn.active = _contents.active = selected == category;
        _caption.color = _labelPoints.color = selected == category ? on : off;
    }

    public void SetPoint(int point) => _labelTotalPoint.DoRefresh([point]);

    public void RefreshNewIcon(int boxer) => _noti.active = SkillTable.Instance.Skills.Exists(row => row.Category == category && NotificationManager.Skill.IsExist(row.Skill_ID, boxer));

    public void OnClickTab() => sceneObject.GetAbove<UISkillTreePanel>()?.ChoiceMenu(category);
}
