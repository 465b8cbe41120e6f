namespace Game.Features.Guides.Steps;

public sealed partial class TutorialUI
{
    /// <summary>Between the lifted widgets and whatever lies there already.</summary>
    const int FirstStep = 10;

    const string ArrowAbove = "Tutorial_Arrow_Top";
    const float ArrowGap = 34;

    readonly List<RestrictionInfo> restrictionsUI = [], ignoreUI = [];

    /// <summary>What was done to a widget, to be undone.</summary>
    readonly record struct RestrictionInfo(SceneObject Target, bool IsNewPanel, bool IsNewCollider, int BackupDepth);

    /// <summary>Widgets that are lifted.</summary>
    public int restrictionsCount => restrictionsUI.Count;

    /// <summary>Darkens the screen but for some widgets; false when none of them is there.</summary>
    /// <param name="targetPanelName">The panel or popup that shows.</param>
    /// <param name="targetObjectName">Where in it to look; empty for anywhere.</param>
    /// <param name="enableUINames">They stay bright, and can be touched.</param>
    /// <param name="ignoreUINames">They show through the dark.</param>
    /// <param name="autoResotre">A touch of a bright widget ends it.</param>
    /// <param name="trigger">Which touch.</param>
    public bool Restrictions(string targetPanelName, string targetObjectName, string[] enableUINames, string[] ignoreUINames, bool autoResotre, CheckButtonClick.Trigger trigger)
    {
        if (TryFindTargetActivity(targetPanelName, out var popupDepth) is not { } target)
            return false;

        var (depth, step) = (popupDepth + tutorialDepth, FirstStep);
        foreach (var widget in GetChildObjs(target, targetObjectName, enableUINames))
        {
            var isNewCollider = autoResotre && widget.Get<TouchArea>() == null;
            if (isNewCollider)
                widget.Add<TouchArea>();
            if (autoResotre)
                EndWith(widget, trigger);
            restrictionsUI.Add(Lift(widget, depth + step++, isNewCollider));
        }

        step = FirstStep;
        foreach (var widget in GetChildObjs(target, targetObjectName, ignoreUINames))
            ignoreUI.Add(Lift(widget, depth - step++, isNewCollider: false));
        DisableScreen(true, popupDepth);
        return restrictionsUI.Count > 0;
    }

    /// <summary>The same for a widget that is at hand, with an arrow above it. A list glides there first, if need be.</summary>
    /// <param name="widget">What the lesson is about.</param>
    /// <param name="isBlurred">Everything else is out of focus, too.</param>
    public void PointAt(SceneObject widget, bool isBlurred = false)
    {
        StopRoutine(_pointing);
        RestoreDepth();
        DisableScreen(true);
        _pointing = StartRoutine(PointOnceThere(widget, isBlurred));
    }

    void LiftAndPoint(SceneObject widget, bool isBlurred)
    {
        EndWith(widget, CheckButtonClick.Trigger.OnPress);
        restrictionsUI.Add(Lift(widget, tutorialDepth + FirstStep, isNewCollider: false));
        PlaceGesture(ArrowAbove, widget, 0, LayoutRect.BoundsBelow(widget.transform, widget.transform).max.Y + ArrowGap, 0);
        blurObject.active = isBlurred;
    }

    /// <summary>Everything lies again where it was.</summary>
    public void RestoreDepth()
    {
        foreach (var one in restrictionsUI.Concat(ignoreUI).Where(one => !one.Target.isGone))
        {
            if (one.IsNewPanel)
                one.Target.Remove(one.Target.Get<RenderPanel>());
            else
                one.Target.Get<RenderPanel>()?.depth = one.BackupDepth;
            if (one.IsNewCollider)
                one.Target.Remove(one.Target.Get<TouchArea>());
            one.Target.Remove(one.Target.Get<CheckButtonClick>());
        }
        restrictionsUI.Clear();
        ignoreUI.Clear();
    }

    public EnterTurn enterTurn => EnterTurn.Lesson;

    /// <summary>What the lesson asks for, for whoever plays with keys.</summary>
    public bool PressMarked()
    {
        if (restrictionsCount == 0 || !isSpeaking)
            return false;

        // What the coach only talks about can't be pressed: he goes on.
        if (tooltip.Count > 0)
        {
            OnBackClick();
            return true;
        }

        // It went with its screen.
        var widget = restrictionsUI[0].Target;
        if (widget is not { isGone: false, isShown: true })
        {
            OnRestrictionRelease(widget);
            return false;
        }

        widget.Send("OnPress", true);
        widget.Send("OnPress", false);
        widget.Send("OnClick");
        return true;
    }

    /// <summary>A bright widget was touched.</summary>
    public void OnRestrictionRelease(SceneObject target)
    {
        RestoreDepth();
        DisableScreen(false);
        StopTutorialSequence("");
    }

    /// <param name="disable">Darkens the screen, or lets it be.</param>
    /// <param name="popupDepth">A popup that is to lie below the dark.</param>
    public void DisableScreen(bool disable, int popupDepth = 0)
    {
        disableObject.active = disable;
        blurObject.active &= disable;
        _panel.depth = disable && popupDepth > 0 ? popupDepth + FirstStep / 2 : baseDepth;
    }

    /// <summary>A touch of the widget ends it.</summary>
    void EndWith(SceneObject widget, CheckButtonClick.Trigger trigger)
    {
        var watcher = widget.Add<CheckButtonClick>();
        (watcher.target, watcher.functionName, watcher.trigger) = (sceneObject, nameof(OnRestrictionRelease), trigger);
    }

    static RestrictionInfo Lift(SceneObject widget, int depth, bool isNewCollider)
    {
        var (panel, isNewPanel) = (widget.Get<RenderPanel>(), false);
        if (panel == null)
            (panel, isNewPanel) = (widget.Add<RenderPanel>(), true);
        var before = panel.depth;
        panel.depth = depth;
        return new(widget, isNewPanel, isNewCollider, before);
    }
}
