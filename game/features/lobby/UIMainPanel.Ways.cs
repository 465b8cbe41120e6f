namespace Game.Features.Lobby;

/// <summary>What the buttons of the lobby do that need more than the name of a screen.</summary>
public sealed partial class UIMainPanel
{
    /// <summary>Asked when a fight could bring a box that has no place.</summary>
    const int RewardSlotFull_Decision_Menu_ID = 1100, BackFromTutorial_Decision_Menu_ID = 1000;

    /// <summary>He fights although no box has a place. So many were ready when he said so.</summary>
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

    /// <summary>Asks first when a box that he could win has no place. Who fights all the same is asked again after a place was free, or when one more can be opened.</summary>
    void FightForBox(Action fight)
    {
        var isFull = TimeBoxService.timeBoxData != null && !TimeBoxService.IsExistEmptySlot();
        var ready = TimeBoxService.timeBoxData?.GetTimeBoxList().Count(TimeBoxService.IsReady) ?? 0;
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
        var boxes = sceneObject.AllBelow<UITimeBoxItem>(hiddenToo: true);
        // Those behind the closed row have not looked at the time.
        boxes.ForEach(static box => box.Refresh());
        if (boxes.FirstOrDefault(box => box.State == TimeBoxSlotState.Open) is { } open)
            ShowBoxFirst("Popup_BoxSlotFull_Ready_Desc", "Popup_BoxSlotFull_Ready_Button", open.OnClickSlot, fightAllTheSame);
        else if (!boxes.Exists(box => box.State == TimeBoxSlotState.Progress) && boxes.FindAll(box => box.State == TimeBoxSlotState.Idle).MinBy(box => box.Time) is { } waiting)
            ShowBoxFirst(
                "Popup_BoxSlotFull_Waits_Desc", "Popup_BoxSlotFull_Waits_Button", () => TimeBoxService.RequestTimeBoxStart(waiting.slotId, (_, _, _) => fightAllTheSame()), fightAllTheSame);
        else
            UIPopupShortcut.ShowRewardBoxSlotFull(() => ShowDecisionMakingPopup(RewardSlotFull_Decision_Menu_ID), fightAllTheSame);
    }

    static void ShowBoxFirst(string why, string button, OnClickAction openOne, OnClickAction fightAllTheSame) => UIPopupUtil.ShowOneTwoPopup(
        Text("Popup_BoxSlotFullGuide_Title"), Text(why), openOne, fightAllTheSame, Text(button), Text("Popup_BoxSlotFullGuide_Button"));

    static string Text(string id) => StringTable.Instance.GetItem(id);

    static void ShowDecisionMakingPopup(int decisionMakingID) => UIPopupUtil.ShowPopup("DecisionMakingPopup", new() { { UIDecisionMakingPopup.CurrentDecisionMakingID, decisionMakingID } });
}
