namespace Game.Features.Leagues;

/// <summary>Every kind of match beside the arcade and the league, and what others did to the player's boxer. The promoter's bill hangs there too.</summary>
public sealed class UISubMatchPanel : UIPanelActivity
{
    public override void OnEnter()
    {
        base.OnEnter();
        AccountDataManager.InitViewCharacter();
        GameManager.player.OrNull()?.Idle("Lobby");
        LogManager.UserAction(LogBase.ActionName.SUBMATCH_BUTTON_USE);
    }
}

/// <summary>The way to the ladder of the week: how long it still stands, or that the next one is being made.</summary>
public sealed class UIEventModeButton : SceneComponent
{
    const string UNLOCK_CONTENT_KEY = "EventMode";

    /// <summary>In place of the time while there is no ladder.</summary>
    public SceneObject _gameObjectSubText = null!;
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
        _buttonEventMode.isEnabled = !isOpen || runs;
        _buttonEventMode.SetDisableToastStringID("Toast_SubMatch_Button_EventMode_DeActivated");
        _remainTimeEventMode.Set(end);
    }
}
