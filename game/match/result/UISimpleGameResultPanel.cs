namespace Game.Match.Result;

/// <summary>How a match ended: who won, how well, and how it was decided. Matches for honour alone end here.</summary>
public class UISimpleGameResultPanel : UIPanelActivity, IBackable
{
    /// <summary>Seconds of one step. A touch skips the rest of them.</summary>
    public float globalDuration = 0.5f;

    public SceneObject spritePlayerWin = null!, spritePlayerLose = null!;
    public SceneObject gradeSprite = null!;
    public UILabel gradeLetter = null!, endTimeLabel = null!, _titleLabel = null!;
    public UIChallengerPlayerUI _playerProfile = null!, _enemyProfile = null!;

    /// <summary>What the kind of match says to its result.</summary>
    public SceneObject noteObject = null!;
    public UILabel noteLabel = null!;
    public UICustomButton NextButton = null!;

    /// <summary>Of the player and his opponent, who stay in the ring behind the card.</summary>
    public string[] animWinPC = [], animLosePC = [], animWinNPC = [], animLoseNPC = [];

    protected float duration;
    Routine? _presentation;
    bool _isLeaving;

    protected static GameResultAttribute? Own => GameManager.player?.gameResultAttribute;

    protected static GameResultAttribute? Other => GameManager.enemy?.gameResultAttribute;

    /// <summary>None where other things stand in its place.</summary>
    protected virtual string note => GameManager.match?.resultNote ?? "";

    public override void OnEnter()
    {
        base.OnEnter();
        (duration, _isLeaving) = (globalDuration, false);
        ResultUI();
        _presentation = StartRoutine(StartPresentation());

        var (winner, loser, wins, loses) = GameManager.isPlayerWin
            ? (GameManager.player, GameManager.enemy, animWinPC, animLoseNPC) : (GameManager.enemy, GameManager.player, animWinNPC, animLosePC);
        winner.OrNull()?.Idle(winner!.ShownItem(MotionType.VICTORY).name is { Length: > 0 } chosen ? [chosen] : [.. wins]);
        loser.OrNull()?.Idle([.. loses]);
    }

    public override void OnExit()
    {
        _presentation = null;
        base.OnExit();
    }

    /// <summary>The main button. The mode knows where the player came from.</summary>
    public virtual void OnConfirmationClick() => CheckNextMode();

    /// <summary>A second press changes nothing.</summary>
    void CheckNextMode()
    {
        if (_isLeaving)
            return;

        _isLeaving = true;
        GameManager.curGameMode?.Next();
    }

    /// <summary>The player shows his friends how both boxers stand there.</summary>
    public virtual void OnSendMessage() => UIPopupUtil.ShowCommonPopup(
        Text("Popup_MatchResult_Picture_Title"), Text("Popup_MatchResult_Picture_Description"), eCommonPopupType.OK_CANCEL,
        UISharing.Show, textYes: Text("Popup_MatchResult_Picture_Button"));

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
        gradeLetter.text = $"{GameLogicFunc.GetMatchResultGrade()}";
        endTimeLabel.text = GetMatchGradeText();
        _titleLabel.text = GameManager.match?.resultTitle is { } title ? StringTable.Instance.GetItem(title) : "";
        _playerProfile.Show(AccountDataManager.UserData);
        _enemyProfile.Show(Npc.selected ?? GameManager.searchedPlayerData);
        noteLabel.text = note;
        noteObject.active = noteLabel.text.Length > 0;
    }

    /// <summary>First who won, then how well.</summary>
    protected virtual IEnumerator StartPresentation()
    {
        (gradeSprite.active, NextButton.sceneObject.active) = (false, false);
        yield return new WaitFor.Seconds(0.6f);
        gradeSprite.active = true;
        yield return new WaitFor.Seconds(duration);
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
