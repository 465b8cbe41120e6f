namespace Game.Features.Lobby.Alarms;

/// <summary>The column of buttons that tell what is worth doing now. One of them, the first that has something to say, speaks once after the player came.</summary>
public sealed class UIAlarmSequence : SceneComponent
{
    const float SPEECH_BUBBLE_DELAY_TIME = 1.5f, SpeechTime = 6;

    public UIAlarmSequenceButton[] buttons = [];

    /// <summary>Fills the buttons for the scene that shows. What has nothing to tell takes no place.</summary>
    public void Refresh()
    {
        var groups = AlarmSequenceManager.instance.GetGroups(GameManager.curSceneName).Select(group => group.Active).Where(turns => turns.Count > 0).ToList();
        for (var i = 0; i < buttons.Length; i++)
            buttons[i].SetData(groups.ElementAtOrDefault(i) ?? []);
    }

    /// <summary>The player has come to the lobby.</summary>
    public void Enter()
    {
        Refresh();
        CancelCalls(nameof(Speak));
        CancelCalls(nameof(Hush));
        Hush();
        CallLater(nameof(Speak), SPEECH_BUBBLE_DELAY_TIME);
    }

    protected override void Enabled()
    {
        AlarmSequenceManager.instance.Changed += Refresh;
        CallEvery(nameof(Tick), 1, 1);
    }

    protected override void Disabled()
    {
        CancelCalls(nameof(Tick));
        if (AlarmSequenceManager.available)
            AlarmSequenceManager.instance.Changed -= Refresh;
    }

    void Speak()
    {
        if (UIPopupManager.instance.hasPopup)
            CallLater(nameof(Speak), SPEECH_BUBBLE_DELAY_TIME);
        else if (Array.Find(buttons, button => button.Speak()) != null)
            CallLater(nameof(Hush), SpeechTime);
    }

    void Hush() => Array.ForEach(buttons, button => button.Hush());

    void Tick() => Array.ForEach(buttons, button => button.Tick());
}

/// <summary>One of the buttons. What it tells takes turns.</summary>
public sealed class UIAlarmSequenceButton : SceneComponent
{
    List<AlarmTurn> _turns = [];
    AlarmSequenceStatusData? _state;
    int _turn, _seconds;

    public UISprite icon = null!;
    public UILabel title = null!, speech = null!;
    public SceneObject notice = null!, bubble = null!;

    public void SetData(List<AlarmTurn> turns)
    {
        _turns = turns;
        sceneObject.active = turns.Count > 0;
        _turn = Math.Min(_turn, Math.Max(0, turns.Count - 1));
        Show();
    }

    /// <summary>False: it has nothing to say.</summary>
    public bool Speak()
    {
        // Each thing is said once a day.
        if (!sceneObject.active || _state is not { SpeechBubbleDesc.Length: > 0 } state || CommonUtil.GetDateTime($"Alarm/{state.AlarmSequenceID}").Date == CommonUtil.UTCNow.Date)
            return false;

        CommonUtil.SetDateTime($"Alarm/{state.AlarmSequenceID}", CommonUtil.UTCNow);
        speech.text = AlarmKinds.TextOf(state, state.SpeechBubbleDesc);
        bubble.active = true;
        return true;
    }

    public void Hush() => bubble.active = false;

    /// <summary>Another second has passed: what runs out is told anew, and the next one may have its turn.</summary>
    public void Tick()
    {
        if (_turns.Count > 1 && !bubble.active && ++_seconds >= _turns[_turn].Seconds)
            _turn = (_turn + 1) % _turns.Count;
        Show();
    }

    public void OnClick()
    {
        Hush();
        if (_state is not { } state)
            return;
        LogManager.UserAction(LogBase.ActionName.UI_TOUCH_EVENTS_ALARMSEQUENCE, $"{(int)(state.Type is "RegularMission" or "TargetMission"
            ? GameLogTool.eEventButtonType.UI_TOUCH_EVENTS_ALARMSEQUENCE_MISSION : GameLogTool.eEventButtonType.UI_TOUCH_EVENTS_ALARMSEQUENCE_NOTICE)}");
        AlarmKinds.Go(state);
    }

    void Show()
    {
        var state = _turns.ElementAtOrDefault(_turn)?.State;
        if (state != _state)
            _seconds = 0;
        _state = state;
        if (state == null)
            return;

        icon.spriteName = state.IconImg;
        title.text = AlarmKinds.TextOf(state, state.IconDesc.Length > 0 ? state.IconDesc : state.IconName);
        notice.active = AlarmKinds.HasNotice(state);
    }
}
