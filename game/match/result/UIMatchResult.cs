using static Rules.Constants.ConstantsType;

namespace Game.Match.Result;

/// <summary>What a match brought: who won and how, what it paid, and how far the next level is.</summary>
/// <remarks>
/// UIMatchResult.cs             how the match ended, and the way on
/// UIMatchResult.Experience.cs  counting the experience up
/// UIMatchResult.StarPoints.cs  how far the player rose or fell in the league, and why
/// </remarks>
public partial class UIMatchResult : UIPanelActivity, IBackable
{
    public static readonly IntentKey<MatchResult> RESULT = new();
    public static readonly IntentKey<bool> IS_FIRST_CLEAR = new();
    public static readonly IntentKey<int> STAR_POINTS = new();
    public static readonly IntentKey<List<RewardItem>> REWARDS = new();

    /// <summary>Seconds of one step. A touch skips the rest of them.</summary>
    public float globalDuration = 0.5f;

    public SceneObject spritePlayerWin = null!, spritePlayerLose = null!;
    public SceneObject gradeSprite = null!;
    public UILabel gradeLetter = null!, endTimeLabel = null!;
    public ResultCorner own = null!, other = null!;
    public SceneObject infoObj = null!, rewardGold = null!;
    public UILabel pGold_Label = null!;

    /// <summary>The box that the match brought, or a pale one with the reason why it brought none.</summary>
    public SceneObject boxObject = null!;
    public UISprite rewardTierBoxSprite = null!;
    public UILabel _labelTierGrade = null!;

    /// <summary>What else was won.</summary>
    public SceneObject rewardObject = null!;
    public UIRewardRow commonRewards = null!;

    /// <summary>A sentence in place of the experience.</summary>
    public SceneObject noteObject = null!;
    public UILabel noteLabel = null!;
    public UICustomButton NextButton = null!;

    /// <summary>Of the winner and the loser, who stay in the ring behind the card.</summary>
    public string[] animWin = [], animLose = [];

    protected float duration;
    Routine? _presentation;
    bool _isLeaving;
    int _starPoints;
    List<RewardItem>? _rewards;

    protected MatchResult? matchResult { get; private set; }

    /// <summary>The opponent was not beaten before.</summary>
    protected bool isFirstClear { get; private set; }

    static ResultParts Parts => GameManager.match?.parts ?? ResultParts.None;

    protected static GameResultAttribute? Own => GameManager.player?.gameResultAttribute;

    protected static GameResultAttribute? Other => GameManager.enemy?.gameResultAttribute;

    public override void HandleContext(Intent it)
    {
        matchResult = it.Get(RESULT);
        isFirstClear = it.Get(IS_FIRST_CLEAR);
        _starPoints = it.Get(STAR_POINTS);
        _rewards = it.Get(REWARDS);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        (duration, _isLeaving) = (globalDuration, false);
        ResultUI();

        var (winner, loser) = GameManager.isPlayerWin ? (GameManager.player, GameManager.enemy) : (GameManager.enemy, GameManager.player);
        winner.OrNull()?.Idle(winner!.ShownItem(MotionType.VICTORY).name is { Length: > 0 } chosen ? [chosen] : [.. animWin]);
        loser.OrNull()?.Idle([.. animLose]);
    }

    public override void OnExit()
    {
        (matchResult, _presentation) = (null, null);
        base.OnExit();
    }

    /// <summary>The main button. The mode knows where the player came from.</summary>
    public virtual void OnConfirmationClick()
    {
        if (_isLeaving)
            return;

        _isLeaving = true;
        GameManager.curGameMode?.Next();
    }

    /// <summary>The back key goes on too, once everything was shown.</summary>
    public bool Back()
    {
        if (!NextButton.sceneObject.isShown || UIPopupManager.instance.hasPopup)
            return false;

        OnConfirmationClick();
        return true;
    }

    protected virtual void ResultUI()
    {
        spritePlayerWin.active = GameManager.isPlayerWin;
        spritePlayerLose.active = !GameManager.isPlayerWin;
        gradeLetter.text = $"{CommonLogicFunc.GetMatchResultGrade(GameManager.currentRoundCount, GameManager.isPlayerWin, Own is { isKoDown: true })}";
        endTimeLabel.text = GetMatchGradeText();
        own.Show(AccountDataManager.UserData);
        other.Show(Npc.selected ?? GameManager.searchedPlayerData);

        var gold = (long)((matchResult?.ACQUIRE_GOLD ?? 0) + (matchResult?.ADDITIONAL_ACQUIRE_GOLD ?? 0));
        rewardGold.active = gold > 0;
        pGold_Label.text = gold.ToString("N0", CultureInfo.InvariantCulture);
        StarPointUI();
        rewardObject.active = _rewards is { Count: > 0 };
        commonRewards.Show(_rewards);
        noteLabel.text = Parts.HasFlag(ResultParts.Experience) ? "" : GameManager.match?.resultNote ?? "";
        noteObject.active = noteLabel.text.Length > 0;
        TimeBoxUI();
        ExpUI();
        _presentation = StartRoutine(StartPresentation());
    }

    void TimeBoxUI()
    {
        boxObject.active = Parts.HasFlag(ResultParts.Box);
        var box = BoxTable.Instance.GetBoxData(TimeBoxService.ResultTimeBoxID);
        rewardTierBoxSprite.Set(box?.BoxImage);
        rewardTierBoxSprite.alpha = box == null ? 0.3f : 1;
        _labelTierGrade.SetTextWithId(
            box?.BoxName ?? (GameManager.isPlayerWin ? "Scene_MatchResult_NoRoomForBox" : "Scene_MatchResult_NoBox"));
    }

    /// <summary>First who won, then how well, then what it brought.</summary>
    protected virtual IEnumerator StartPresentation()
    {
        var hasExperience = Parts.HasFlag(ResultParts.Experience);
        expObjects.active = false;
        SceneObject[] parts = hasExperience ? [gradeSprite, infoObj, expObjects, NextButton.sceneObject] : [gradeSprite, infoObj, NextButton.sceneObject];
        foreach (var part in parts)
            part.active = false;
        yield return new WaitFor.Seconds(0.6f);

        foreach (var part in parts.SkipLast(1))
        {
            part.active = true;
            if (part == infoObj)
                CountStarPoints();
            yield return new WaitFor.Seconds(duration);
        }
        if (hasExperience)
            yield return StartRoutine(CountExperience());
        if (matchResult is { winningBonusReward: { Count: > 0 } bonus })
        {
            UIPopupUtil.ShowPopup(UIMatchRewardResultPopup.NAME,
                new() { { UIMatchRewardResultPopup.SELECTED_REWARD, bonus }, { UIMatchRewardResultPopup.REWARD_TABLE, matchResult.WINNING_BONUS_REWARD_TABLE } });
            while (UIPopupManager.instance.IsShowPopup(UIMatchRewardResultPopup.NAME))
                yield return null;
        }
        NextButton.sceneObject.active = true;
    }

    protected override void EachFrame()
    {
        if (_presentation != null && (Keyboard.anyDown || Touches.count > 0))
            duration = 0;
    }

    /// <summary>By knock-out in a round, by giving up, or by decision.</summary>
    static string GetMatchGradeText()
    {
        var round = Math.Clamp(GameManager.currentRoundCount, 1, RoundSystem.RoundCount);
        var end = (GameManager.isPlayerWin, Own is { isSurrender: true }, Own is { isKoDown: true } || Other is { isKoDown: true }) switch
        {
            (_, true, _) => $"{round}rSurrender",
            (true, _, true) => $"{round}rKOWin",
            (false, _, true) => $"{round}rKOLoss",
            (true, _, _) => "TKOWin",
            _ => "TKOLoss",
        };
        return StringTable.Instance.GetItem($"Label_GameResult_RankResultGuide_{end}");
    }

    protected static string Text(string key, params object?[] values) => StringTable.Instance.Format(key, values) ?? "";
}

/// <summary>Who boxed: his picture, his name and where he is from.</summary>
public sealed class ResultCorner : SceneComponent
{
    public UISprite portrait = null!, flag = null!;
    public UILabel nameLabel = null!;

    public void Show(BasePlayerData? boxer)
    {
        sceneObject.active = boxer != null;
        if (boxer == null)
            return;

        portrait.SetPortrait(boxer);
        flag.SetFlagImage(boxer.Country);
        nameLabel.text = boxer.Name;
    }
}
