namespace Game.Features.Guides.Steps.Actions;

/// <summary>Darkens the screen but for some widgets, until the player touches one of them.</summary>
public sealed class UIRestrictions : GraphAction
{
    bool isActionCheckStart;

    /// <summary>The panel or popup that shows, and where in it to look.</summary>
    [Chief] public string targetPanelName = "";
    public string targetObjectName = "";

    /// <summary>Widgets that stay bright, and those that show through the dark.</summary>
    public string[] enableUINames = [], ignoreUINames = [];
    public bool autoRestore = true;
    public CheckButtonClick.Trigger trigger = CheckButtonClick.Trigger.OnPress;

    /// <summary>None of the widgets is there.</summary>
    public string failureEvent = "";

    public override void OnEnter()
    {
        isActionCheckStart = TutorialUI.instance?.Restrictions(targetPanelName, targetObjectName, enableUINames, ignoreUINames, autoRestore, trigger) == true;
        if (!isActionCheckStart)
            Fire(failureEvent);
    }

    public override void LateFrame()
    {
        if (isActionCheckStart && TutorialUI.instance is { restrictionsCount: 0 })
            Finish();
    }
}
