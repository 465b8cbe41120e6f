namespace Game.Features.Missions;

/// <summary>Shows or hides its node once the player has reached something. It looks again whenever its screen comes.</summary>
public sealed class UIAchievementSwitchObject : SceneComponent
{
    public enum AndOr { And, Or }

    public enum ShowHide { Show, Hide }

    /// <summary>It is made visible only so that it looks again.</summary>
    bool isDoingReset;

    /// <summary>All of them are needed, or any.</summary>
    public AndOr andOr;
    public ShowHide showHide = ShowHide.Hide;

    /// <summary>Achievements whose rewards the player has.</summary>
    public List<int> achievements = [];

    public bool IsCompleted() => andOr == AndOr.And ? achievements.TrueForAll(AchievementManager.instance.IsRewarded) : achievements.Exists(AchievementManager.instance.IsRewarded);

    protected override void Created() => UIPanelManager.instance.onExit += OnPanelExit;

    protected override void Enabled()
    {
        if (!isDoingReset)
            sceneObject.active = IsCompleted() == (showHide == ShowHide.Show);
    }

    protected override void Destroyed()
    {
        if (UIPanelManager.available)
            UIPanelManager.instance.onExit -= OnPanelExit;
    }

    void OnPanelExit(UIPanelActivity panel)
    {
        isDoingReset = true;
        sceneObject.active = true;
        isDoingReset = false;
    }
}
