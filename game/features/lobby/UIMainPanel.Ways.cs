namespace Game.Features.Lobby;

/// <summary>What the buttons of the lobby do that need more than the name of a screen.</summary>
public sealed partial class UIMainPanel
{
    /// <summary>Asked when a fight could bring a box that has no place.</summary>
    const int RewardSlotFull_Decision_Menu_ID = 1100, BackFromTutorial_Decision_Menu_ID = 1000;

    /// <summary>He fights although a box waits for him, or has no place. So many were ready when he said so.</summary>
    static int? _fightsWithoutBox;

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
            OnClickChampionLeague();
        else
            FightForBox(static () => GameManager.ChangeGameMode(GameType.ArcadeExhibitionMode));
    }

    /// <summary>The league looks for an opponent at once, unless the coach has something to say first. He leads there, too.</summary>
    public void OnClickChampionLeague() => FightForBox(static () =>
    {
        GuideProcessManager.Instance.CheckShowGuideProcessFailed = static () => GameManager.Goto(GameSceneType.LeaguePlayerSearch);
        OutGameEventBusManager.Instance.FireEvent(new eOutGameEvent.Click_Button(eOutGameEventButtonType.League));
    });

    public void OnClickRanking()
    {
        var player = AccountDataManager.UserData;
        LogManager.UserAction(LogBase.ActionName.LEAGUE_LEADERBOARD, $"{player?.Level}", $"{player?.MemberIDX}", $"{player?.LeaderScore}", GameManager.curSceneName);
        GameManager.Goto(GameSceneType.LeaderBoardMode, new() { { UILeaderBoard.SelectedMemberIDX, player?.MemberIDX ?? 0 } });
    }

    /// <summary>The button leads there by itself.</summary>
    public void OnClickCharacterButton() => LogManager.UserAction(LogBase.ActionName.UI_RENEWAL_TOUCH_MANAGE_CHARACTER_BUTTON);

    public void OnClickChallengeModeButton() => LogManager.UserAction(LogBase.ActionName.UI_RENEWAL_TOUCH_SUB_MATCH_BUTTON);

    public void OnClickShare() => UISharing.Show();

    /// <summary>
    /// Asks first when a box that he could win has no place: one that is ready may make him stronger. Who fights all the same is asked again after a
    /// place was free, or once one more can be opened.
    /// </summary>
    void FightForBox(Action fight)
    {
        // Those behind the closed row have not looked at the time.
        var boxes = sceneObject.AllBelow<UITimeBoxItem>(hiddenToo: true);
        boxes.ForEach(static box => box.Refresh());
        var winners = UIWinningReward.IsReady ? sceneObject.AllBelow<UIWinningReward>().FirstOrDefault() : null;
        var isFull = TimeBoxService.timeBoxData != null && !TimeBoxService.IsExistEmptySlot();
        var ready = boxes.Count(static box => box.State == TimeBoxSlotState.Open) + (winners == null ? 0 : 1);
        var waiting = boxes.Exists(static box => box.State == TimeBoxSlotState.Progress) ? null
            : boxes.FindAll(static box => box.State == TimeBoxSlotState.Idle && !box.IsFirst).MinBy(static box => box.Time);
        if (!isFull || ready <= _fightsWithoutBox)
        {
            _fightsWithoutBox = isFull ? ready : null;
            fight();
            return;
        }

        OnClickAction fightAllTheSame = () =>
        {
            _fightsWithoutBox = ready;
            fight();
        };

        // One that is ready only has to be opened; while none is on its way, the quickest can begin during the fight.
        if (boxes.Find(static box => box.State == TimeBoxSlotState.Open) is { } open)
            ShowBoxFirst(isFull ? "Popup_BoxSlotFull_Ready_Desc" : "Popup_BoxReady_Desc", "Popup_BoxSlotFull_Ready_Button", open.OnClickSlot, fightAllTheSame, isFull);
        else if (winners != null)
            ShowBoxFirst("Popup_BoxReady_Desc", "Popup_BoxSlotFull_Ready_Button", winners.OnClick, fightAllTheSame, isFull: false);
        else if (waiting != null)
            ShowBoxFirst(
                "Popup_BoxSlotFull_Waits_Desc", "Popup_BoxSlotFull_Waits_Button", () => TimeBoxService.RequestTimeBoxStart(waiting.slotId, (_, _, _) => fightAllTheSame()), fightAllTheSame, isFull);
        else
            UIPopupShortcut.ShowRewardBoxSlotFull(() => ShowDecisionMakingPopup(RewardSlotFull_Decision_Menu_ID), fightAllTheSame);
    }

    static void ShowBoxFirst(string why, string button, OnClickAction openOne, OnClickAction fightAllTheSame, bool isFull) => UIPopupUtil.ShowOneTwoPopup(
        Text(isFull ? "Popup_BoxSlotFullGuide_Title" : "Popup_BoxReady_Title"), Text(why), openOne, fightAllTheSame, Text(button), Text("Popup_BoxSlotFullGuide_Button"));

    static string Text(string id) => StringTable.Instance.GetItem(id);

    static void ShowDecisionMakingPopup(int decisionMakingID) => UIPopupUtil.ShowPopup("DecisionMakingPopup", new() { { UIDecisionMakingPopup.CurrentDecisionMakingID, decisionMakingID } });
}
