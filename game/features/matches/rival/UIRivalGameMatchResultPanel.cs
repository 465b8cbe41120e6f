namespace Game.Features.Matches.Rival;

/// <summary>After a match: what it scored, part by part, and what the cycle is worth by now.</summary>
public sealed class UIRivalGameMatchResultPanel : UIPanelActivity, IBackable
{
    /// <summary>The rows, in their order.</summary>
    enum eScoreState { Damage, Defence, Judgement, Difficulty, MatchTime }

    public static readonly IntentKey<bool> INTENT_KEY_IS_WIN = new();
    public static readonly IntentKey<int> INTENT_KEY_LAST_RANK = new();
    public static readonly IntentKey<ResultScoreData> INTENT_KEY_SCORE_DATA = new();

    static readonly string[] animationNames = ["rival_league_win", "rival_league_lose"];

    RivalLeagueUserInfoViewModel? _myInfo;
    int _lastRank;

    public SceneObject[] _winObjects = [], _loseObjects = [];

    public UIRivalScoreRow[] _scores = [];
    public UILabel _totalScore = null!, _gold = null!, _exp = null!;

    /// <summary>Their texts have a place for the score.</summary>
    public UILabelHelper _progressScore = null!, _highScore = null!;
    public SceneObject _progressScoreBest = null!;

    static RivalLeagueManager League => RivalLeagueManager.Instance;

    public override void HandleContext(Intent it)
    {
        var isWin = it.Get(INTENT_KEY_IS_WIN);
        _winObjects.SafeSetActives(isWin);
        _loseObjects.SafeSetActives(!isWin);
        (_myInfo, _lastRank) = (League.MyRankerData, it.Get(INTENT_KEY_LAST_RANK));

        var score = it.Get(INTENT_KEY_SCORE_DATA) ?? new();
        Set(eScoreState.Damage, score.DAMAGE_SCORE, score.MAX_DAMAGE_SCORE);
        Set(eScoreState.Defence, score.DEFENSE_SCORE, score.MAX_DEFENSE_SCORE);
        Set(eScoreState.Judgement, score.JUDGMENT_SCORE, score.MAX_JUDGMENT_SCORE);
        Set(eScoreState.Difficulty, score.DIFFICULTY_SCORE, score.MAX_DIFFICULTY_SCORE);
        Set(eScoreState.MatchTime, score.TIME_SCORE, score.MAX_TIME_SCORE);
        _totalScore.text = $"{score.Total:N0}";
        _progressScore.DoRefresh([League.CurrentOngoingRivalGameScore]);
        _highScore.DoRefresh([League.CurrentHighestRivalGameScore]);
        _progressScoreBest.active = League.CurrentOngoingRivalGameScore >= League.CurrentHighestRivalGameScore && League.CurrentOngoingRivalGameScore > 0;
        var worth = it.Get(UIMatchResult.SetMatchResultData);
        (_gold.text, _exp.text) = ($"{worth?.ACQUIRE_GOLD ?? 0:N0}", $"{worth?.ACQUIRE_EXP ?? 0:N0}");

        RivalLeagueCommonSceneController.Clear(eRivalGameModeType.MatchResultMode);
        League.GetMyCharacterData(League.UseCharacterID, boxer =>
            RivalLeagueCommonSceneController.Call(eRivalGameModeType.MatchResultMode, animationNames[isWin ? 0 : 1], boxer ?? League.MyPlayerData));
    }

    void Set(eScoreState part, int cur, int max) => _scores[(int)part].Set(cur, max);

    public void OnClickNext()
    {
        GameManager.QuitGame();
        if (_myInfo is not { } mine || mine.Rank >= _lastRank)
            League.BackFromMatch();
        else
            GameManager.Goto(GameSceneType.RivalGameMatchResultRankup, new()
            {
                { UIRivalGameMatchResultRankupPanel.INTENT_KEY_RANK_OLD, _lastRank }, { UIRivalGameMatchResultRankupPanel.INTENT_KEY_RANK_NEW, mine.Rank },
            });
    }

    /// <summary>The back key goes on, as after all matches.</summary>
    public bool Back()
    {
        if (UIPopupManager.instance.hasPopup)
            return false;

        OnClickNext();
        return true;
    }

    /// <summary>What the parts stand for.</summary>
    public void OnClickGameScoreInfo()
    {
        if (HelpTable.Instance.GetHelpPrefabData("RivalGameMatchResultPanel") is { } help)
            UIGearManagementHelpPopup.Show(help);
    }

    public void OnClickMyScoreInfo() => UIPopupUtil.ShowPopup(UIRivalGameCharacterScoreComparePopup.NAME);
}
