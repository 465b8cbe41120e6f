namespace Game.Features.Lobby;

/// <summary>What the buttons of the lobby do that need more than the name of a screen.</summary>
public sealed partial class UIMainPanel
{
    /// <summary>Asked when a fight could bring a box that has no place.</summary>
    const int RewardSlotFull_Decision_Menu_ID = 1100, BackFromTutorial_Decision_Menu_ID = 1000;

    /// <summary>Seconds in which the coach, or a window, may have something to say of what was in a box.</summary>
    const float MomentForOthers = 0.2f;

    Action? _fight;

    public UIMainPanelHandler _leagueUIHandler = null!;

    public override void HandleContext(Intent it)
    {
        base.HandleContext(it);
        if (it.Contains(IntroTutorialManager.IS_BACK_FROM_TUTORIAL))
            ShowDecisionMakingPopup(BackFromTutorial_Decision_Menu_ID);
    }

    public void StopAutoCloseReward() => _leagueUIHandler.StopAutoCloseReward();

    /// <summary>The opponent whom the sheet names.</summary>
    public void OnClickFight()
    {
        if (ArcadeProgressManager.isLeagueNext)
            GoToLeague(wantsFight: true);
        else
            FightForBox(static () => GameManager.ChangeGameMode(GameType.ArcadeExhibitionMode));
    }

    /// <summary>The league looks for an opponent at once, unless the coach has something to say first. He leads there, too.</summary>
    public void OnClickChampionLeague() => GoToLeague(wantsFight: false);

    void GoToLeague(bool wantsFight) => FightForBox(() =>
    {
        GuideProcessManager.Instance.CheckShowGuideProcessFailed = () => GameManager.Goto(GameSceneType.LeaguePlayerSearch, new() { { PlayerSearchMode.WANTS_FIGHT, wantsFight } });
        OutGameEventBusManager.Instance.FireEvent(new eOutGameEvent.Click_Button(eOutGameEventButtonType.League));
    });

    public void OnClickRanking()
    {
        var player = AccountDataManager.UserData;
        LogManager.UserAction(LogBase.ActionName.LEAGUE_LEADERBOARD, $"{player?.Level}", $"{player?.MemberIDX}", $"{player?.LeaderScore}", GameManager.curSceneName);
        UILeaderBoard.Open(UILeaderBoard.eTabID.Global);
    }

    /// <summary>The button leads there by itself.</summary>
    public void OnClickCharacterButton() => LogManager.UserAction(LogBase.ActionName.UI_RENEWAL_TOUCH_MANAGE_CHARACTER_BUTTON);

    public void OnClickChallengeModeButton() => LogManager.UserAction(LogBase.ActionName.UI_RENEWAL_TOUCH_SUB_MATCH_BUTTON);

    public void OnClickShare() => UISharing.Show();

    /// <summary>Says first what the player had better do with his boxes.</summary>
    void FightForBox(Action fight)
    {
        var (adviser, hasLost) = (PlayerMemory.Of<BoxAdviser>(), OvercomingDefeatManager.instance.LastMatchResult is { IsDefeat: true });
        if (TimeBoxService.timeBoxData is { } boxes && adviser.Find(boxes.GetTimeBoxList(), UIWinningReward.IsReady, hasLost) is { } advice)
            UIPopupShortcut.ShowBoxAdvice(advice, () => Follow(advice, fight), () =>
            {
                adviser.FightAllTheSame();
                fight();
            });
        else
            fight();
    }

    void Follow(BoxAdvice advice, Action fight)
    {
        if (advice.Step == eBoxStep.Open)
            TimeBoxManager.Open(advice.Slot, then: () => FightAfterBox(fight, advice.Next));
        else if (advice.Step == eBoxStep.Begin)
            TimeBoxService.RequestTimeBoxStart(advice.Slot, (_, _, _) => fight());
        else
            ShowDecisionMakingPopup(RewardSlotFull_Decision_Menu_ID);
    }

    /// <summary>The player has seen what was in a box, and wanted to fight.</summary>
    /// <param name="next">The box that begins to open meanwhile; 0 for none.</param>
    void FightAfterBox(Action fight, int next)
    {
        if (next > 0)
            TimeBoxService.RequestTimeBoxStart(next, null);
        _fight = fight;
        CallLater(nameof(GoOnToFight), MomentForOthers);
    }

    /// <summary>Unless the box has led to something else.</summary>
    void GoOnToFight()
    {
        if (GameManager.isInLobby && !UIPopupManager.instance.hasPopup && !OutGameTutorialManager.instance.IsTeaching && !UIStorytelling.isPlaying)
            _fight?.Invoke();
        _fight = null;
    }

    static void ShowDecisionMakingPopup(int decisionMakingID) => UIPopupUtil.ShowPopup("DecisionMakingPopup", new() { { UIDecisionMakingPopup.CurrentDecisionMakingID, decisionMakingID } });
}
