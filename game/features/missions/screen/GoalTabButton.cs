namespace Game.Features.Missions.Screen;

/// <summary>Chooses a page, and tells how much waits on it.</summary>
public sealed class GoalTabButton : SceneComponent, IScreenTab
{
    public UILabel on = null!, off = null!, count = null!;
    public UISprite onIcon = null!, offIcon = null!;
    public SceneObject chosen = null!, others = null!, badge = null!;
    public int place;

    public bool isOpen => chosen.active;

    public void Show(GoalPage? page, bool isChosen)
    {
        sceneObject.active = page != null;
        if (page == null)
            return;

        on.SetTextWithId(page.Key);
        off.SetTextWithId(page.Key);
        onIcon.spriteName = offIcon.spriteName = page.Icon;
        (chosen.active, others.active) = (isChosen, !isChosen);
        var ready = page.Goals.Sum(goal => goal.Waiting);
        badge.active = ready > 0;
        count.text = $"{ready}";
    }

    public void OnClick() => (UIPanelManager.instance.current as AchievementsPanel)?.Choose(place);
}
