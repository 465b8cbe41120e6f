namespace Game.Features.Matches.Rival;

public sealed partial class RivalLeagueManager        // RivalLeagueManager.Popups.cs: what the lobby tells of the league
{
    bool _isClosedAndStartPopupShow, _isRankDataRequested;
    RivalLeagueLastRankingInfoClass? _lastRankingInfo;

    public bool IsNewSeasonStart => _isClosedAndStartPopupShow && _lastRankingInfo != null && IsUnlockContents;

    /// <summary>Once since the program began: others may have passed the player.</summary>
    public bool IsShowRankChangePopup => !_isRankDataRequested && CommonUtil.HasKey(CURRENT_SEASON_RIVAL_RANK) && IsUnlockContents && !IsMasterGameUser
        && GetPlayState() != ePlayState.STATE_5;

    public void SendRivalPrevReward() => RivalLeagueService.RequestRivalPrevRewardData((isShow, last) =>
    {
        if (last != null && isShow)
            (_isClosedAndStartPopupShow, _lastRankingInfo) = (true, last);
        SendRivalMatchPlayerData();
    });

    public void ShowRankChangeGuidePopup()
    {
        _isRankDataRequested = true;
        SendRivalMatchRankData(isSuccess =>
        {
            var before = CommonUtil.GetInt(CURRENT_SEASON_RIVAL_RANK);
            if (isSuccess && before > 0 && before < INFO.CurrentMyRanking)
            {
                UIPopupUtil.ShowPopup(UIRivalLeagueRankChangeGuidePopup.NAME, new()
                {
                    { UIRivalLeagueRankChangeGuidePopup.PREVIOUS_RANK, before }, { UIRivalLeagueRankChangeGuidePopup.CURRENT_RANK, INFO.CurrentMyRanking },
                    { UIRivalLeagueRankChangeGuidePopup.LEAGUE_GAME_TYPE, eRivalLeagueGameType.RivalGame }, { UIRivalLeagueRankChangeGuidePopup.SAVING_CURRENT_RANKING, INFO.SaveCurrentMyRanking },
                });
                return;
            }

            if (isSuccess)
                INFO.SaveCurrentMyRanking();
            UIPopupManager.instance.OnCloseEventExcute();
        }, isSavingCurrentRank: false);
    }

    public void ShowLeagueClosedAndStartPopup()
    {
        if (_lastRankingInfo is not { } last)
        {
            UIPopupManager.instance.OnCloseEventExcute();
            return;
        }

        _isClosedAndStartPopupShow = false;
        RivalLeagueService.TakePrevReward();
        UIPopupUtil.ShowPopup(UIRivalLeagueClosedAndStartPopup.NAME, new()
        {
            { UIRivalLeagueClosedAndStartPopup.CURRENT_SEASON_LEAGUE_GRADE, last.CurrentRivalLeagueGrade }, { UIRivalLeagueClosedAndStartPopup.LAST_SEASON_LEAGUE_GRADE, last.LastRivalLeagueGrade },
            { UIRivalLeagueClosedAndStartPopup.LAST_SEASON_MY_RANKING, last.LastMyRivalLeagueRanking }, { UIRivalLeagueClosedAndStartPopup.LAST_SEASON_REWARD_ID, last.SeasonEndRewardID },
            { UIRivalLeagueClosedAndStartPopup.LAST_SEASON_RANKING_LIST, last.LastRivalRankingList },
        });
    }

    /// <summary>Whoever still sees a season that is over begins anew.</summary>
    public void ShowSeasonEndRestartPopup()
    {
        OnReset();

        // Whoever waits for his match gets no answer any more, and has to be able to press.
        UIWaitResponse.instance?.RemoveAll();
        UIPopupUtil.ClosePopupAll();
        GameManager.TellOfNewSeason("Popup_RivalLeagueSeasonEndRestartGuidePopup_Title", "Popup_RivalLeagueSeasonEndRestartGuidePopup_Desc");
    }

    public static void ShowGradeInfoPopup(int rivalGrade)
    {
        if (!UIPopupManager.instance.IsShowPopup(UIRivalLeagueGradeInfoPopup.NAME))
            UIPopupUtil.ShowPopup(UIRivalLeagueGradeInfoPopup.NAME, new() { { UIRivalLeagueGradeInfoPopup.CURRENT_GRADE, rivalGrade } });
    }

    /// <summary>A new cycle waits.</summary>
    public static void ShowChargingCompletedNotification() => NotificationManager.instance.AddUINotification(RIVAL_GAME_CHARGING_COMPLETED, 1, isCount: true);
}
