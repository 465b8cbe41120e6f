using Game.Features.Bosses.Fight.Prompts;

namespace Game.Features.Bosses.Fight.Result;

/// <summary>What a fight against a boss was worth, one line after another, and how near the next gift is.</summary>
public sealed class UIBossBattleRoundResultPanel : UIPanelActivity, IBackable
{
    public static readonly IntentKey<BossBattleInfo> PREV_BOSSBATTLE_INFO = new(), NEW_BOSSBATTLE_INFO = new();
    public static readonly IntentKey<BossBattleMatchResultData> MATCH_RESULT = new();
    public static readonly IntentKey<List<RewardItem>> REWARD_DATA = new();
    public static readonly IntentKey<int> PLAY_TIME = new();

    bool _canLeave;

    public UILabel _titleLabel = null!, _difficultyHeader = null!, _timeLabel = null!;
    public SceneObject _nextButtonObj = null!, _bestScoreGuide = null!;
    public UIBossBattleRoundResultEarnedScoreView _earnedScoreView = null!;
    public UIBossBattleRoundResultRewardView _rewardView = null!;

    public bool IsPlayingEffect => _earnedScoreView.IsPlayingEffect;

    public override void HandleContext(Intent it)
    {
        var (before, now, difficulty) = (it.Get(PREV_BOSSBATTLE_INFO), it.Get(NEW_BOSSBATTLE_INFO), BossBattleManager.CurrentDifficultyLevel);
        _titleLabel.SetTextWithId(GameManager.isPlayerWin ? "Scene_BossBattleFightMode_Result_Title" : "Scene_BossBattleFightMode_Result_Lost");
        _difficultyHeader.SetTextWithId($"Scene_BossBattle_DifficultyText_{difficulty}");
        _timeLabel.SetTextWithId("Scene_BossBattleFightMode_Result_Time", TimeSpan.FromSeconds(it.Get(PLAY_TIME)).InTwoUnits());
        _nextButtonObj.active = _canLeave = false;
        _bestScoreGuide.active = (before?.best_score ?? 0) < (now?.best_score ?? 0);
        var score = it.Get(MATCH_RESULT);
        if (score != null)
            _earnedScoreView.InitData(score, difficulty);
        _earnedScoreView.Hide();
        _rewardView.CreateRewardUIObject(BossBattleGifts.StepsOf(now?.event_idx ?? BossBattleManager.CurrentEventModeListIndex));
        _rewardView.InitData(before?.total_score ?? 0, now?.total_score ?? 0, score?.RewardParticipationScore ?? 0, it.Get(REWARD_DATA));
        _rewardView.Hide();
    }

    public override void OnEnter()
    {
        base.OnEnter();
        StopRoutines();
        StartRoutine(Present());
    }

    public override void OnExit()
    {
        base.OnExit();
        if (QuickTimeEventManager.available)
            QuickTimeEventManager.instance.OnReset();
    }

    /// <summary>Told by the main button once it has come in.</summary>
    public void OnNextButtonShow() => _canLeave = true;

    public bool Back()
    {
        if (_canLeave && !UIPopupManager.instance.hasPopup)
            OnClickNext();
        return true;
    }

    public void OnClickNext() => GameManager.curGameMode?.Next();

    IEnumerator Present()
    {
        _earnedScoreView.Show();
        while (IsPlayingEffect)
            yield return null;
        _rewardView.Show();
        _nextButtonObj.active = true;
    }
}
