namespace Game.Features.Missions.Screen;

/// <summary>A line of the missions screen: what to do, how far it is, and what it pays. A click takes the reward, or leads to where it can be done.</summary>
public sealed class GoalRow : SceneComponent
{
    Action? _click;

    public UISprite icon = null!;
    public UILabel text = null!, count = null!;
    public SceneObject taken = null!, ready = null!, fresh = null!;

    /// <summary>Over the bar, once nothing is missing.</summary>
    public SceneObject full = null!;
    public UISlider bar = null!;
    public UICommonRewardIcon reward = null!;

    public void Show(Goal goal, string iconName, Action? onClick)
    {
        _click = onClick;
        icon.spriteName = iconName;
        text.text = goal.Text;
        count.text = goal.Target == 1
            ? StringTable.Instance.GetItem("Common_ShortAchievementCheck") : StringTable.Instance.Format("Common_ShortAchievementRate", goal.Count, goal.Target) ?? "";
        bar.value = goal.Share;
        taken.active = goal.IsTaken;
        ready.active = goal.IsReady;
        fresh.active = goal.IsNew;
        full.active = goal.IsTaken || goal.IsReady;
        reward.sceneObject.active = goal.Rewards.Count > 0;
        if (goal.Rewards is not [var first, ..])
            return;

        reward.Set(first, isBackgroundOn: false, isDependancyIconVisible: false, boxCount: 1);
        reward.ShowMore(goal.Rewards);
    }

    public void OnClick() => _click?.Invoke();
}
