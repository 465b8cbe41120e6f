namespace Game.Features.Lobby;

/// <summary>What the buttons of the lobby do that need more than the name of a screen.</summary>
public sealed partial class UIMainPanel
{
    /// <summary>Asked when a fight could bring a box that has no place.</summary>
    const int RewardSlotFull_Decision_Menu_ID = 1100, BackFromTutorial_Decision_Menu_ID = 1000;

    /// <summary>He fights although a box waits for him, or has no place. So many were ready when he said so.</summary>
    static int? _fightsWithoutBox;

    /// <summary>He was asked to begin with one, and would rather not.</summary>
    static bool _leavesBoxesShut;

    /// <summary>Who said so: another player at this computer is asked himself.</summary>
    static long _asked;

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

    /// <summary>
    /// Asks first when a box that he could win has no place, or when none is being unlocked though one waits. Who fights all the same is asked again
    /// once one more can be opened. Whoever has lost opens what he has: there may be something in it to win with.
    /// </summary>
    void FightForBox(Action fight)
    {
        if (_asked != GameService.memberIdx)
            (_asked, _fightsWithoutBox, _leavesBoxesShut) = (GameService.memberIdx, null, false);

        // Those behind the closed row have not looked at the time.
        var boxes = sceneObject.AllBelow<UITimeBoxItem>(hiddenToo: true);
        boxes.ForEach(static box => box.Refresh());
        var winners = UIWinningReward.IsReady ? sceneObject.AllBelow<UIWinningReward>().FirstOrDefault() : null;
        var isFull = TimeBoxService.timeBoxData != null && !TimeBoxService.IsExistEmptySlot();
        var ready = boxes.Count(static box => box.State == TimeBoxSlotState.Open) + (winners == null ? 0 : 1);
        var isOneOnItsWay = boxes.Exists(static box => box.State == TimeBoxSlotState.Progress);
        var waiting = isOneOnItsWay ? null : boxes.FindAll(static box => box.State == TimeBoxSlotState.Idle && !box.IsFirst).MinBy(static box => box.Time);
        var open = boxes.Find(static box => box.State == TimeBoxSlotState.Open);
        var matters = isFull || open != null && OvercomingDefeatManager.instance.LastMatchResult is { IsDefeat: true };
        _leavesBoxesShut &= !isOneOnItsWay;
        if ((waiting == null || _leavesBoxesShut) && (!matters || ready <= _fightsWithoutBox))
        {
            // That a win brings no box while the row is full is said once.
            _fightsWithoutBox = matters ? ready : _fightsWithoutBox == null ? null : 0;
            fight();
            return;
        }

        OnClickAction fightAllTheSame = () =>
        {
            (_fightsWithoutBox, _leavesBoxesShut) = (matters ? ready : _fightsWithoutBox, waiting != null);
            fight();
        };

        // One that is ready only has to be opened; while none is on its way, the quickest can begin during the fight.
        if (matters && open != null)
            ShowBoxFirst(isFull ? "Popup_BoxSlotFullGuide_Title" : "Popup_BoxReady_Title",
                !isFull ? "Popup_BoxReady_Desc" : waiting == null ? "Popup_BoxSlotFull_Ready_Desc" : "Popup_BoxSlotFull_ReadyNext_Desc", "Popup_BoxSlotFull_Ready_Button",
                () => open.Open(() => FightAfterBox(fight, waiting)), fightAllTheSame);
        else if (isFull && winners != null)
            ShowBoxFirst("Popup_BoxReady_Title", "Popup_BoxReady_Desc", "Popup_BoxSlotFull_Ready_Button", () => winners.Open(() => FightAfterBox(fight, waiting)), fightAllTheSame);
        else if (waiting != null && !_leavesBoxesShut)
            ShowBoxFirst(isFull ? "Popup_BoxSlotFullGuide_Title" : "Popup_BoxWaits_Title", isFull ? "Popup_BoxSlotFull_Waits_Desc" : "Popup_BoxWaits_Desc", "Popup_BoxSlotFull_Waits_Button",
                () => TimeBoxService.RequestTimeBoxStart(waiting.slotId, (_, _, _) => fight()), fightAllTheSame);
        else
            UIPopupShortcut.ShowRewardBoxSlotFull(() => ShowDecisionMakingPopup(RewardSlotFull_Decision_Menu_ID), fightAllTheSame);
    }

    /// <summary>The player has seen what was in a box, and wanted to fight.</summary>
    /// <param name="next">The box that begins to open meanwhile.</param>
    void FightAfterBox(Action fight, UITimeBoxItem? next)
    {
        if (next != null)
            TimeBoxService.RequestTimeBoxStart(next.slotId, null);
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

    static void ShowBoxFirst(string title, string why, string button, OnClickAction openOne, OnClickAction fightAllTheSame) =>
        UIPopupUtil.ShowOneTwoPopup(Text(title), Text(why), openOne, fightAllTheSame, Text(button), Text("Popup_BoxSlotFullGuide_Button"));

    static string Text(string id) => StringTable.Instance.GetItem(id);

    static void ShowDecisionMakingPopup(int decisionMakingID) => UIPopupUtil.ShowPopup("DecisionMakingPopup", new() { { UIDecisionMakingPopup.CurrentDecisionMakingID, decisionMakingID } });
}
