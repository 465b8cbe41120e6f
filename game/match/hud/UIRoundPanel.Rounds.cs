namespace Game.Match.Hud;

public partial class UIRoundPanel
{
    const int LastSeconds = 10;

    int _currentRoundNumber;
    bool _isShowRoundButtons;
    ShownNumber _seconds;

    public UILabel _roundCountLabel = null!, labelRoundTime = null!;
    public Color _timeColor, _lastTimeColor;
    public UIBreakTimeButtonEvent _BreakTimeObject = null!;

    /// <summary>Everything that the player presses while the boxers fight.</summary>
    public SceneObject toggleRounding = null!;

    public int currentRoundNumber
    {
        get => _currentRoundNumber;
        set
        {
            _currentRoundNumber = value;
            _roundCountLabel.SetTextWithId("InGame_Round_Normal_Desc", value);
            BoxerRecords.Add(NewReplayEventType.SetCurrentRoundNumber, value);
        }
    }

    public bool isShowRoundButtons
    {
        get => _isShowRoundButtons;
        set
        {
            _isShowRoundButtons = value;
            ShowRoundButton(value);
            if (!value)
                OnClinchButtonEnable(false);
        }
    }

    static bool isBreakTime => GameManager.roundSystem?.CheckState(RoundState.RoundEnd) == true;

    public void RefreshNewRound()
    {
        UpdateRoundText();
        ResetRoundTime();
        InitGameModeUI();
    }

    public void UpdateRoundText() => currentRoundNumber = GameManager.currentRoundCount + 1;

    public virtual void OnRoundStart()
    {
        ProhibiteAction();
        isShowRoundButtons = true;
    }

    /// <summary>Who got up in the last second was still called to fight.</summary>
    public void OnRoundEnd()
    {
        isShowRoundButtons = false;
        PoolExtension.DespawnAll(PoolExtension.PoolName.RoundEffect);
    }

    /// <summary>While a boxer is counted, there is nobody to hit.</summary>
    public void OnDownEvent() => toggleRounding.active = false;

    public void OnRoundResume() => toggleRounding.active = isShowRoundButtons && !IsException;

    /// <summary>Now only the winner shows, and what the hall calls out.</summary>
    public virtual void OnMatchDecided()
    {
        IsShowUI = false;
        HideDownViews();
        EraseMessage();
    }

    public void OnBreakTimeStart()
    {
        EraseMessage();
        ShowBreak(true);
        isShowRoundButtons = false;
        _PlayerUI.ResetRecoveryFXTime();
        _EnemyUI.ResetRecoveryFXTime();
    }

    public void OnBreakTimeEnd()
    {
        ShowBreak(false);
        isShowRoundButtons = true;
    }

    public void OnValidateMessage(Character boxer) => _BreakTimeObject.OnValidateMessage(boxer);

    public void WriteSystemMessage(SystemMessage message) => Message?.Write(message);

    UISystemMessage? Message => sceneObject.GetBelow<UISystemMessage>(hiddenToo: true);

    void ShowBreak(bool isOn)
    {
        labelRoundTime.enabled = !isOn;
        autoMode.show = !isOn && GameManager.CanAutoMode();
        if (isOn)
        {
            _roundCountLabel.SetTextWithId("InGame_Round_BreakTime_Desc");
            _BreakTimeObject.Show();
        }
        else
        {
            _roundCountLabel.text = "";
            _BreakTimeObject.Hide();
        }
    }

    void ResetRoundTime() => ShowRoundTime(GameTime.isInfiniteTime ? float.MaxValue : GameManager.match?.rules.seconds ?? Constants.instance.roundTime);

    void ShowRoundTime(float seconds)
    {
        if (GameTime.isInfiniteTime)
        {
            labelRoundTime.SetTextWithId("Common_Symbol_Infinite");
            _seconds.Forget();
        }
        else
            _seconds.Show(labelRoundTime, (int)seconds, "00");
        labelRoundTime.color = seconds < LastSeconds ? _lastTimeColor : _timeColor;
    }

    /// <summary>The referee's large letters.</summary>
    public void ShowRoundEffect(string name) => UIPanelManager.instance.ShowRoundEffect(name, panelName);
}
