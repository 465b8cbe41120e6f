namespace Game.Features.Guides.Steps;

// TutorialUI.Restrictions.cs   what the player may touch meanwhile
// TutorialUI.ToolTips.cs       words beside a widget
// TutorialUI.Scrolling.cs      lists that glide to what a step is about
// TutorialUI.Gestures.cs       arrows at widgets, and widgets that blink

/// <summary>
/// Lies over the screen while a tutorial runs: it darkens everything but what the step is about, and shows what is to be done and how far the
/// player is. Graphs reach it as "TutorialUI". Whoever touches the dark, or goes back, has had enough.
/// </summary>
public sealed partial class TutorialUI : SceneComponent, ISpeaker, ITakesEnter
{
    RenderPanel _panel = null!;

    /// <summary>Where it lies while nothing is darkened: above all panels, below popups.</summary>
    int baseDepth;

    /// <summary>The dark screen, and the boxes for what to do and for how much of it is done.</summary>
    public SceneObject disableObject = null!, controlInfoObject = null!, progressObject = null!;

    /// <summary>Puts everything out of focus that is not bright.</summary>
    public SceneObject blurObject = null!;

    /// <summary>"Next" was pressed; whoever waits for it takes it back.</summary>
    [Runtime] public bool isNextButtonClicked { get; set; }

    /// <summary>None until the first tutorial.</summary>
    public static TutorialUI? instance { get => field.OrNull(); private set; }

    public int tutorialDepth => _panel.depth;

    /// <summary>It has darkened the screen, and no window has come over it since, as a pause does.</summary>
    public bool isSpeaking => sceneObject.isShown && disableObject.active && UIPopupManager.instance.CurPopupDepth < _panel.depth;

    public void Show() => sceneObject.active = true;

    public void Hide() => sceneObject.active = false;

    /// <summary>As if no tutorial had been.</summary>
    public void Reset()
    {
        StopRoutine(_pointing);
        RestoreDepth();
        ClearTooltip();
        StopTutorialSequence("");
        isNextButtonClicked = false;
        DisableScreen(false);
        ControlInfoActive(false);
        ProgressInfoActive(false);
    }

    public void ControlInfoActive(bool isActive) => controlInfoObject.active = isActive;

    public void ProgressInfoActive(bool isActive) => progressObject.active = isActive;

    public void ControlInfo(string desc) => controlInfoObject.GetBelow<UILabel>()?.text = desc;

    public void ProgressInfo(string desc) => progressObject.GetBelow<UILabel>()?.text = desc;

    /// <summary>The coach tells a story, and then it goes on.</summary>
    public void Description(int story) => UIStorytelling.Play(story, OnNextClick, addedPanelDepth: tutorialDepth);

    public void OnNextClick() => isNextButtonClicked = true;

    /// <summary>Has an achievement paid that a step is about. The step hears how it went: also whoever has it already goes on.</summary>
    /// <param name="achievementId">The server looks whether it is reached.</param>
    /// <param name="success">What the step hears then.</param>
    /// <param name="fail">The same for a refusal.</param>
    public static void DoAchievementComplete(int achievementId, string success, string fail)
    {
        if (!AchievementManager.Exists(achievementId) || AchievementManager.instance.IsRewarded(achievementId))
        {
            TutorialManager.instance.SendEvent(success);
            return;
        }

        AchievementManager.instance.RequestForceComplete(achievementId, (result, _, rewards) =>
        {
            if (result.isSuccess)
                UIPopupUtil.InsertRewardPopup(rewards, null);
            TutorialManager.instance.SendEvent(result.isSuccess ? success : fail);
        });
    }

    /// <summary>A touch of the dark.</summary>
    public void OnDarkClick()
    {
        if (tooltip.Count > 0)
            OnBackClick();
        else
            TutorialManager.instance.Stop();
    }

    public bool Back()
    {
        if (!isSpeaking)
            return false;

        OnDarkClick();
        return true;
    }

    protected override void Created()
    {
        instance = this;
        _panel = sceneObject.Get<RenderPanel>()!;
        baseDepth = _panel.depth;
        UIManager.instance.AddHead(this);
        Reset();
    }

    protected override void Destroyed()
    {
        if (UIManager.available)
            UIManager.instance.Remove(this);
    }

    /// <summary>A panel or popup that shows, and how deep it lies; a panel counts as 0.</summary>
    static SceneObject? TryFindTargetActivity(string targetPanelName, out int popupDepth)
    {
        popupDepth = 0;
        if (UIPanelManager.instance.IsPanelActive(targetPanelName))
            return UIPanelManager.instance.FindPanel(targetPanelName)!.sceneObject;
        if (UIPopupManager.instance.GetPopupActivity(targetPanelName) is not { } popup)
            return null;

        popupDepth = popup.Panel?.depth ?? 0;
        return popup.sceneObject;
    }

    /// <summary>The first object of that name below another one, which may be looked for first.</summary>
    static SceneObject? GetChildObj(SceneObject parent, string targetObjectName, string widgetName) =>
        ((targetObjectName.Length > 0 ? parent.transform.FindRecursively(targetObjectName) : null) ?? parent.transform).FindRecursively(widgetName)?.sceneObject;

    /// <summary>Those of the names that are there.</summary>
    static IEnumerable<SceneObject> GetChildObjs(SceneObject parent, string targetObjectName, IEnumerable<string> names) =>
        names.Select(name => GetChildObj(parent, targetObjectName, name)).OfType<SceneObject>();
}
