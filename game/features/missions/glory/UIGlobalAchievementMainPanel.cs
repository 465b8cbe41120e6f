namespace Game.Features.Missions.Glory;

/// <summary>The hall of fame: a board for each kind of glory, with whoever got furthest first.</summary>
public sealed class UIGlobalAchievementMainPanel : UIPanelActivity
{
    readonly List<UIGlobalAchievementListItem> achievementListItems = [];

    public UIGrid grid = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        GlobalAchievementManager.instance.RequestGlobalGloryInfo(() =>
        {
            if (!isGone && sceneObject.isShown)
                InitGlobalAchievementItemList();
        });
        InitGlobalAchievementItemList();
    }

    public override void OnExit()
    {
        GlobalAchievementManager.instance.OnSeen();
        base.OnExit();
    }

    void InitGlobalAchievementItemList()
    {
        var groups = GlobalAchievementTable.Instance.GlobalAchievement;
        for (var i = achievementListItems.Count; i < groups.Count; i++)
            if (grid.transform.AttatchObject<UIGlobalAchievementListItem>(UIGlobalAchievementListItem.TemplatePath) is { } made)
                achievementListItems.Add(made);
        grid.Reposition();
        foreach (var (item, group) in achievementListItems.Zip(groups))
            item.Init(group);
    }
}
