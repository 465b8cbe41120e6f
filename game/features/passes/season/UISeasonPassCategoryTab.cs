namespace Game.Features.Passes.Season;

/// <summary>One of the season passes. Lit while something waits in it.</summary>
public sealed class UISeasonPassCategoryTab : SceneComponent, IScreenTab
{
    Action<int, bool>? _callback;

    public UILabel on = null!, off = null!;
    public SceneObject chosen = null!, others = null!, endLabel = null!;
    public UINotificationIcon badge = null!;

    [Runtime] public int SeasonPassID { get; private set; }

    [Runtime]
    public bool IsEndLabelOn
    {
        get => endLabel.active;
        set => endLabel.active = value;
    }

    public bool isOpen => chosen.active;

    public void SetCategoryTabInfo(int seasonPassID, string tabName, bool isExpired, Action<int, bool> callback)
    {
        (SeasonPassID, _callback, IsEndLabelOn) = (seasonPassID, callback, isExpired);
        on.text = off.text = tabName;
        badge.Format(seasonPassID);
        SetCategoryTabNotification(seasonPassID);
    }

    public void SetCategoryTabNotification(int seasonPassID)
    {
        NotificationManager.SeasonPass.RewardRemaining.Set(seasonPassID, SeasonPassManager.instance.IsRewardRemaining(seasonPassID));
        badge.Refresh();
    }

    public void SetClickedImage(bool isActive) => (chosen.active, others.active) = (isActive, !isActive);

    public void OnClickTabButton() => _callback?.Invoke(SeasonPassID, false);
}
