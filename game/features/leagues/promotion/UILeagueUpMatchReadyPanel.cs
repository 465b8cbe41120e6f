namespace Game.Features.Leagues.Promotion;

/// <summary>Before a series: the player chooses one of his boxers for each match.</summary>
public sealed class UILeagueUpMatchReadyPanel : UIPanelActivity
{
    int _getScore;

    /// <summary>Hear which match shows, and which boxer of the player.</summary>
    Action<int>? SELECT_ROUND, SELECT_CHAR;

    public UILabelHelper _title = null!, _starPoint = null!;
    public UILeagueUpMatchReady_Rounds _rounds = null!;
    public UILeagueUpMatchReady_MyCharList _myCharList = null!;
    public UILeagueUpMatchReady_CharDetailInfo _playerInfo = null!, _enemyInfo = null!;
    public UICustomButton _btnFight = null!;
    public UIArcadeRewardContainer _rewards = null!;

    /// <summary>Over rewards that the player had before.</summary>
    public SceneObject _acquireds = null!;

    /// <summary>The match whose pairing shows.</summary>
    [Runtime] public int CURRENT_ROUND { get; private set; }

    static LeagueUpManager Series => LeagueUpManager.Instance;

    public override void HandleContext(Intent it) => _getScore = it.Get(LeagueUpManager.INTENT_KEY_GET_SCORE);

    public override IBackup Backup() => new Worth(_getScore);

    public override void Restore(IBackup? backup)
    {
        if (backup is Worth before)
            _starPoint.DoRefresh([_getScore = before.Score]);
    }

    /// <summary>On a new day the game has forgotten who the opponents are.</summary>
    public override void OnEnter()
    {
        base.OnEnter();
        if (Series.EnemyProfileList.Count > 0)
            ShowSeries();
        else
            Series.Send_LeagueUpMatchUserData(score =>
            {
                _getScore = score;
                if (!isGone)
                    ShowSeries();
            });
    }

    void ShowSeries()
    {
        if (Series.series is not { } row)
            return;

        _title.DoRefresh([row.MatchCnt, row.RequiredWinCnt]);
        _starPoint.DoRefresh([_getScore]);
        _rewards.Set(Series.SuccessRewardList);
        _acquireds.active = Series.IsRewarded;

        _rounds.Init(this);
        _myCharList.Init(this);
        SELECT_ROUND = _enemyInfo.OnEvent_SelectRound;
        SELECT_CHAR = _playerInfo.OnEvent_SelectPlayerChar;
        SELECT_CHAR += _myCharList.Refresh;

        // Whoever has something else in mind changes it; nobody has to choose the only one he has.
        while (Series.FindOpenRound() is > 0 and var empty && _myCharList.FreeCharId is > 0 and var free)
            Series.Choose(empty, free);
        Select(Series.FindOpenRound() is > 0 and var open ? open : Series.Round);
    }

    public override void OnExit()
    {
        (SELECT_ROUND, SELECT_CHAR) = (null, null);
        base.OnExit();
    }

    public void Select(int round)
    {
        CURRENT_ROUND = round;
        SELECT_ROUND?.Invoke(round);
        var chosen = Series.BoxerOf(round);
        SetPlayer(chosen > 0 ? chosen : _myCharList.FreeCharId);
    }

    /// <summary>He fights the match that shows. The next one without a boxer comes.</summary>
    public void Choose(int charID)
    {
        if (Series.HasFought(charID))
        {
            "FeedbackToast_LeagueUp_Fought".ShowToast();
            return;
        }

        // Nothing changes about a match that is over.
        if (CURRENT_ROUND < Series.Round)
            Select(Series.Round);
        Series.Choose(CURRENT_ROUND, charID);
        Series.Keep();
        if (Series.FindOpenRound() is > 0 and var open)
            Select(open);
        else
            SetPlayer(charID);
    }

    public void OnClick_Fight() => GameManager.GetGameMode<LeagueUpMatchReadyMode>()?.OnFight();

    public void OnClick_Exit() => UILeagueUpMatchQuitGuidePopup.Show();

    void SetPlayer(int charID)
    {
        SELECT_CHAR?.Invoke(charID);
        _rounds.Refresh(CURRENT_ROUND);
        _btnFight.isEnabled = Series.FindOpenRound() == 0;
        _btnFight.SetDisableToastStringID("FeedbackToast_LeagueUp_ChooseAll");
    }

    sealed record Worth(int Score) : IBackup;
}
