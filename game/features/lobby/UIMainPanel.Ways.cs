namespace Game.Features.Lobby;

/// <summary>What the buttons of the lobby do that need more than the name of a screen.</summary>
public sealed partial class UIMainPanel
{
    /// <summary>Asked when a fight could bring a box that has no place.</summary>
    const int RewardSlotFull_Decision_Menu_ID = 1100, BackFromTutorial_Decision_Menu_ID = 1000;

    public UIMainPanelHandler _leagueUIHandler = null!;

    public override void HandleContext(Intent it)
    {
        base.HandleContext(it);
        if (it.Contains("IS_BACK_FROM_TUTORIAL"))
            ShowDecisionMakingPopup(BackFromTutorial_Decision_Menu_ID);
    }

    public void StopAutoCloseReward() => _leagueUIHandler.StopAutoCloseReward();

    /// <summary>The league looks for an opponent at once, unless a box that he could bring has no place.</summary>
    public void OnClickChampionLeague()
    {
        if (TimeBoxService.IsExistEmptySlot())
            GameManager.Goto(GameSceneType.LeaguePlayerSearch);
        else
            UIPopupUtil.ShowPopup("RewardMessegePopup", new()
            {
                ["ON_ONE"] = (OnClickAction)(() => ShowDecisionMakingPopup(RewardSlotFull_Decision_Menu_ID)),
                ["ON_TWO"] = (OnClickAction)(() => GameManager.Goto(GameSceneType.LeaguePlayerSearch)),
            });
    }

    public void OnClickRanking()
    {
        var player = AccountDataManager.UserData;
        LogManager.UserAction(LogBase.ActionName.LEAGUE_LEADERBOARD, $"{player?.Level}", $"{player?.MemberIDX}", $"{player?.LeaderScore}", GameManager.curSceneName);
        GameManager.Goto("LeaderBoardMode", new() { ["SelectedMemberIDX"] = player?.MemberIDX });
    }

    public void OnClickShare() => UISharing.Show();

    static void ShowDecisionMakingPopup(int decisionMakingID) => UIPopupUtil.ShowPopup("DecisionMakingPopup", new() { ["CurrentDecisionMakingID"] = decisionMakingID });
}
