namespace Game.Features.Matches.Eventmodes;

/// <summary>The way to whatever runs for a while: until when the first of it does, or that more is being made.</summary>
public sealed class UIEventModeButton : SceneComponent
{
    const string TOAST_DEACTIVATE = "Toast_SubMatch_Button_EventMode_DeActivated", SUBTEXT_DEACTIVATE = "Scene_SubMatch_Button_EventMode_SubText_DeActivated";

    /// <summary>In place of the time while there is no ladder.</summary>
    public SceneObject _gameObjectSubText = null!;
    public UILabel _labelHelperSubText = null!;
    public UIRemainTime _remainTimeEventMode = null!;
    public UICustomButton _buttonEventMode = null!;

    /// <summary>The button leads there by itself.</summary>
    public void OnClickEventModeButton() => LogManager.UserAction(LogBase.ActionName.UI_RENEWAL_TOUCH_EVENT_MODE_BUTTON);

    public void OnEventRefresh() => EventLeagueManager.instance.RequestEventLeagueInfo(SetButtonState);

    protected override void Enabled()
    {
        _remainTimeEventMode.Finished += OnEventRefresh;
        SetButtonState();
    }

    protected override void Disabled() => _remainTimeEventMode.Finished -= OnEventRefresh;

    void SetButtonState()
    {
        if (isGone)
            return;

        var ends = new[] { EventModeManager.instance.GetEventModeRemainTime(), EventLeagueManager.instance.selectedEventLeagueInfo?.EventEndDate ?? default };
        var end = ends.Where(end => !CommonUtil.IsExpired(end)).Order().FirstOrDefault();
        var runs = end != default || EventModeManager.instance.IsEventModeEnterButtonEnabled();
        var isOpen = _buttonEventMode.sceneObject.Get<UIContentsUnlock>()?.IsUnlock() == true;
        (_remainTimeEventMode.sceneObject.active, _gameObjectSubText.active) = (isOpen && end != default, isOpen && !runs);
        _labelHelperSubText.SetTextWithId(SUBTEXT_DEACTIVATE);
        _remainTimeEventMode.Set(end);

        // Until it opens, the gate keeps the button shut and says why.
        if (!isOpen)
            return;

        _buttonEventMode.isEnabled = runs;
        _buttonEventMode.SetDisableToastText("");
        _buttonEventMode.SetDisableToastStringID(TOAST_DEACTIVATE);
    }
}
