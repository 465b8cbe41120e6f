namespace Game.Features.Matches.Eventmodes;

/// <summary>The way to whatever runs for a while: until when the first of it does, or that more is being made.</summary>
public sealed class UIEventModeButton : SceneComponent
{
    const string UNLOCK_CONTENT_KEY = "EventMode";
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
        var (runs, isOpen) = (end != default || EventModeManager.instance.IsEventModeEnterButtonEnabled(), ContentsUnlock.IsUnlock(UNLOCK_CONTENT_KEY));
        (_remainTimeEventMode.sceneObject.active, _gameObjectSubText.active) = (isOpen && end != default, isOpen && !runs);
        _labelHelperSubText.SetTextWithId(SUBTEXT_DEACTIVATE);
        _buttonEventMode.isEnabled = !isOpen || runs;
        _buttonEventMode.SetDisableToastStringID(TOAST_DEACTIVATE);
        _remainTimeEventMode.Set(end);
    }
}
