namespace Game.Features.Leagues;

/// <summary>The way to the ladder of the week: how long it still stands, or that the next one is being made.</summary>
public sealed class UIEventModeButton : SceneComponent
{
    const string UNLOCK_CONTENT_KEY = "EventMode";
    const string TOAST_DEACTIVATE = "Toast_SubMatch_Button_EventMode_DeActivated", SUBTEXT_DEACTIVATE = "Scene_SubMatch_Button_EventMode_SubText_DeActivated";

    /// <summary>In place of the time while there is no ladder.</summary>
    public SceneObject _gameObjectSubText = null!;
    public UILabel _labelHelperSubText = null!;
    public UIRemainTime _remainTimeEventMode = null!;
    public UICustomButton _buttonEventMode = null!;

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

        var end = EventLeagueManager.instance.selectedEventLeagueInfo?.EventEndDate ?? default;
        var (runs, isOpen) = (!CommonUtil.IsExpired(end), ContentsUnlock.IsUnlock(UNLOCK_CONTENT_KEY));
        (_remainTimeEventMode.sceneObject.active, _gameObjectSubText.active) = (isOpen && runs, isOpen && !runs);
        _labelHelperSubText.SetTextWithId(SUBTEXT_DEACTIVATE);
        _buttonEventMode.isEnabled = !isOpen || runs;
        _buttonEventMode.SetDisableToastStringID(TOAST_DEACTIVATE);
        _remainTimeEventMode.Set(end);
    }
}
