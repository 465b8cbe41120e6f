namespace Game.Features.Matches.Rival;

/// <summary>After a match: what it scored, part by part, and what the cycle is worth by now.</summary>
public sealed class UIRivalGameMatchResultPanel : UIPanelActivity
{
    public static readonly IntentKey<bool> INTENT_KEY_IS_WIN = new();
    public static readonly IntentKey<int> INTENT_KEY_LAST_RANK = new();
    public static readonly IntentKey<ResultScoreData> INTENT_KEY_SCORE_DATA = new();

    static readonly string[] animationNames = ["rival_league_win", "rival_league_lose"];

    int _lastRank;

    public SceneObject[] _winObjects = [], _loseObjects = [];

    /// <summary>Damage, defence, decision, difficulty, time.</summary>
    public UIRivalScoreRow[] _scores = [];
    public UILabel _totalScore = null!, _gold = null!, _exp = null!;

    /// <summary>Their texts have a place for the score.</summary>
    public UILabelHelper _progressScore = null!, _highScore = null!;
    public SceneObject _progressScoreBest = null!;

    static RivalLeagueManager League => RivalLeagueManager.Instance;

    public override void HandleContext(Intent it)
    {
        var isWin = it.Get(INTENT_KEY_IS_WIN);
        Array.ForEach(_winObjects, node => node.active = isWin);
        Array.ForEach(_loseObjects, node => node.active = !isWin);
        _lastRank = it.Get(INTENT_KEY_LAST_RANK);
        var score = it.Get(INTENT_KEY_SCORE_DATA) ?? new();
        foreach (var (row, (part, most)) in _scores.Zip([
            (score.DAMAGE_SCORE, score.MAX_DAMAGE_SCORE), (score.DEFENSE_SCORE, score.MAX_DEFENSE_SCORE), (score.JUDGMENT_SCORE, score.MAX_JUDGMENT_SCORE),
            (score.DIFFICULTY_SCORE, score.MAX_DIFFICULTY_SCORE), (score.TIME_SCORE, score.MAX_TIME_SCORE)]))
            row.Set(part, most);
        _totalScore.text = $"{score.Total:N0}";
        _progressScore.DoRefresh([League.CurrentOngoingRivalGameScore]);
        _highScore.DoRefresh([League.CurrentHighestRivalGameScore]);
        _progressScoreBest.active = League.CurrentOngoingRivalGameScore >= League.CurrentHighestRivalGameScore && League.CurrentOngoingRivalGameScore > 0;
        var worth = it.Get(UIMatchResult.SetMatchResultData);
        (_gold.text, _exp.text) = ($"{worth?.ACQUIRE_GOLD ?? 0:N0}", $"{worth?.ACQUIRE_EXP ?? 0:N0}");
        RivalLeagueCommonSceneController.Call(eRivalGameModeType.MatchResultMode, animationNames[isWin ? 0 : 1], League.MyPlayerData);
    }

    public void OnClickNext()
    {
        GameManager.QuitGame();
        if (League.INFO.CurrentMyRanking >= _lastRank)
            League.BackFromMatch();
        else
            GameManager.Goto(GameSceneType.RivalGameMatchResultRankup, new()
            {
                { UIRivalGameMatchResultRankupPanel.RANK_OLD, _lastRank }, { UIRivalGameMatchResultRankupPanel.RANK_NEW, League.INFO.CurrentMyRanking },
            });
    }

    public void OnClickMyScoreInfo() => UIPopupUtil.ShowPopup(UIRivalGameCharacterScoreComparePopup.NAME);
}

/// <summary>A part of a score, of the most that it can be.</summary>
public sealed class UIRivalScoreRow : SceneComponent
{
    public UILabel Percent = null!, ScoreValue = null!;
    public ProgressBar bar = null!;

    public void Set(int cur, int max)
    {
        Percent.text = $"{cur * 100 / Math.Max(max, 1)} %";
        ScoreValue.text = $"{cur}";
        bar.value = (float)cur / Math.Max(max, 1);
    }
}

/// <summary>The player passed somebody: his row climbs to its new place.</summary>
public sealed class UIRivalGameMatchResultRankupPanel : UIPanelActivity
{
    public static readonly IntentKey<int> RANK_OLD = new();
    public static readonly IntentKey<int> RANK_NEW = new();

    const float Wait = 0.6f, Step = 0.16f;

    int _rankOldValue, _rankNewValue;
    Routine? _directionCorutine;

    /// <summary>As many as there are places in view.</summary>
    public UIRivalLeagueMemberListItem[] _listItems = [];

    /// <summary>Its text has a place for the number.</summary>
    public UILabelHelper _rankupValueLabel = null!;
    public UILabel _newRank = null!;
    public SceneObject _effectObject = null!;

    public override void HandleContext(Intent it) => (_rankOldValue, _rankNewValue) = (it.Get(RANK_OLD), it.Get(RANK_NEW));

    public override void OnEnter()
    {
        base.OnEnter();
        _effectObject.active = false;
        _rankupValueLabel.DoRefresh([_rankOldValue - _rankNewValue]);
        _newRank.text = RivalLeagueManager.GetRankExpressWay(_rankNewValue);
        _directionCorutine = StartRoutine(PlayDirection());
    }

    public override void OnExit()
    {
        StopRoutine(_directionCorutine);
        base.OnExit();
    }

    public void OnClickNext() => RivalLeagueManager.Instance.BackFromMatch();

    /// <summary>From the board as it was to the board as it is, one place after another.</summary>
    IEnumerator PlayDirection()
    {
        var board = RivalLeagueManager.Instance.MyGradeRankerList.ConvertAll(row => new RivalLeagueUserInfoViewModel(row));
        if (board.Find(row => row.IsMine) is not { } mine)
            yield break;

        var place = Math.Clamp(_rankOldValue, 1, board.Count);
        Move(mine, place);
        yield return new WaitFor.RealSeconds(Wait);
        while (place > _rankNewValue)
        {
            Move(mine, --place);
            Sounds.Play("UI_StarPointRoad_Step");
            yield return new WaitFor.RealSeconds(Step);
        }
        _effectObject.active = true;

        void Move(RivalLeagueUserInfoViewModel row, int to)
        {
            board.Remove(row);
            board.Insert(to - 1, row);
            for (var i = 0; i < board.Count; i++)
                board[i].Rank = i + 1;
            for (var i = 0; i < _listItems.Length; i++)
            {
                _listItems[i].sceneObject.active = i < board.Count;
                if (i < board.Count)
                    _listItems[i].Set(board[i]);
            }
        }
    }
}
