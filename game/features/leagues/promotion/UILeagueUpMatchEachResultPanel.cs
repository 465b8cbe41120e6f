namespace Game.Features.Leagues.Promotion;

/// <summary>After a match of the series: who won it, how the series stands, and on to the next one.</summary>
public sealed class UILeagueUpMatchEachResultPanel : UIPanelActivity
{
    public static readonly IntentKey<bool> IS_PLAY_ABLE = new();
    public static readonly IntentKey<bool> IS_LEAGUE_UP = new();
    public static readonly IntentKey<int> EARN_POINT = new();

    bool _isPlayAble, _isLeagueUp, _isLeaving;
    int _earnPoint;
    MatchResult? _worth;

    /// <summary>Its text has a place for the number of the match.</summary>
    public UILabelHelper _title = null!;
    public SceneObject _objWin = null!, _objLose = null!;

    /// <summary>The way out of a series that goes on.</summary>
    public SceneObject later = null!;
    public UILabel _score = null!, _gold = null!, _exp = null!, _next = null!;
    public UIChallengerPlayerUI own = null!, other = null!;
    public RoundData[] _rounds = [];

    /// <summary>Only while another match follows.</summary>
    public UILeagueUpNextPair nextPair = null!;
    public string[] animWin = [], animLose = [];

    static LeagueUpManager Series => LeagueUpManager.Instance;

    public override void HandleContext(Intent it)
    {
        (_isPlayAble, _isLeagueUp, _earnPoint) = (it.Get(IS_PLAY_ABLE), it.Get(IS_LEAGUE_UP), it.Get(EARN_POINT));
        _worth = it.Get(UIMatchResult.SetMatchResultData);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        _isLeaving = false;
        _title.DoRefresh([Series.CUR_ROUND]);
        (_objWin.active, _objLose.active) = (GameManager.isPlayerWin, !GameManager.isPlayerWin);
        _score.text = $"{Series.PLAYER_WIN_COUNT} : {Series.CUR_ROUND - Series.PLAYER_WIN_COUNT}";
        own.Show(AccountDataManager.UserData, GameManager.player.OrNull()?.characterData);
        other.Show(Series.OpponentOf(Series.CUR_ROUND));
        _gold.text = $"{_worth?.ACQUIRE_GOLD ?? 0:N0}";
        _exp.text = $"{_worth?.ACQUIRE_EXP ?? 0:N0}";
        later.active = _isPlayAble;
        nextPair.Show(_isPlayAble ? Series.CUR_ROUND + 1 : 0);
        _next.SetTextWithId(_isPlayAble ? "Scene_LeagueUp_NextMatch" : "Scene_MatchResult_Continue");
        for (var i = 0; i < _rounds.Length; i++)
            _rounds[i].Set(i + 1, Series.CUR_ROUND, null);

        var (winner, loser) = GameManager.isPlayerWin ? (GameManager.player, GameManager.enemy) : (GameManager.enemy, GameManager.player);
        winner.OrNull()?.Idle(winner!.ShownItem(MotionType.VICTORY).name is { Length: > 0 } chosen ? [chosen] : [.. animWin]);
        loser.OrNull()?.Idle([.. animLose]);
    }

    /// <summary>After the last match there is only one way.</summary>
    public void OnClick_Exit()
    {
        if (!_isPlayAble)
            OnClick_Next();
        else if (!_isLeaving)
            UILeagueUpMatchQuitGuidePopup.Show();
    }

    /// <summary>The boxers for all matches are chosen already, so the next one begins at once.</summary>
    public void OnClick_Next()
    {
        if (_isLeaving)
            return;

        _isLeaving = true;
        if (_isPlayAble)
            Series.Send_LeagueUpMatchStart(result =>
            {
                _isLeaving = result.isSuccess;
                if (result.isSuccess)
                    GameManager.match?.Begin();
                else
                    GameManager.match?.OnStartRefused(result);
            });
        else
        {
            Series.IS_TIER_UP = _isLeagueUp;
            GameManager.Goto(GameSceneType.LeagueUpMatchTotalResult, new() { { UILeagueUpMatchTotalResultPanel.TIERUP_SUCCESS, _isLeagueUp }, { EARN_POINT, _earnPoint } });
        }
    }
}
