namespace Game.Features.Matches.Master;

public sealed partial class MasterLeagueManager       // MasterLeagueManager.Popups.cs: what the lobby tells of the league
{
    public enum ePopupType { SeasonEndRankReward, ContentsPromotionAlarm, ProgressAlarm }

    bool IsOpen => IsMasterLeagueContentsUnlocked && CurrentMasterLeagueState is not (eMasterLeagueState.NONE or eMasterLeagueState.READY);

    /// <summary>Who the five are, once a day for who only watches.</summary>
    public bool IsMasterLeagueContentsPromotionAlarmOn =>
        IsOpen && !IsMasterLeagueParticipant && TopScoreRankers is { Count: > 0 } && !IsAlarmPopupCalledOnToday(ePopupType.ContentsPromotionAlarm);

    /// <summary>What there is to do, once a day for who takes part.</summary>
    public bool IsMasterLeagueProgressAlarmOn => IsOpen && IsMasterLeagueParticipant && !IsAlarmPopupCalledOnToday(ePopupType.ProgressAlarm);

    /// <summary>The player has not read yet how the last season ended for him.</summary>
    public bool IsMasterLeagueSeasonEndRankRewardAlarmOn => CurrentViewModel is { LastMasterLeagueSeasonRanking: > 0, LastMasterLeagueSeasonScore: > 0 }
        && CommonUtil.GetString($"{ePopupType.SeasonEndRankReward}") != LastResult;

    string LastResult => $"season{CurrentMasterLeagueSeason - 1}:{CurrentViewModel.LastMasterLeagueSeasonRanking}";

    /// <summary>The vote is open, and the player has not voted.</summary>
    public bool IsPredictable => IsOpen && CurrentMasterLeagueState is eMasterLeagueState.PRELIMINARY_READY or eMasterLeagueState.FINAL_READY && GetPredictionMemberIndex() == 0;

    public bool IsPredictionRewardWaiting => IsMasterLeagueContentsUnlocked && MyPredictionInfoList.Exists(vote => vote.Pre_AbleReward || vote.Final_AbleReward);

    public bool IsMatchWaiting => IsOpen && IsMasterLeagueParticipant && IsPlaying && (_slots.Count == 0 || RemainAttacks > 0);

    public void ShowMasterLeagueSeasonEndRankRewardAlarmPopup()
    {
        CommonUtil.SetString($"{ePopupType.SeasonEndRankReward}", LastResult);
        UIPopupUtil.ShowPopup(UIMasterLeagueSeasonEndRankRewardAlarmPopup.NAME,
            UIMasterLeagueSeasonEndRankRewardAlarmPopup.Create(CurrentViewModel.LastMasterLeagueSeasonRanking, CurrentViewModel.LastMasterLeagueSeasonScore));
    }

    /// <summary>Opens the window of the day; it does not come again before tomorrow.</summary>
    public static void ShowAlarmPopup(ePopupType popupType, string name)
    {
        CommonUtil.SetInt($"{popupType}", Today);
        UIPopupUtil.ShowPopup(name);
    }

    static int Today => int.Parse($"{CommonUtil.UTCNow:yyyyMMdd}", CultureInfo.InvariantCulture);

    static bool IsAlarmPopupCalledOnToday(ePopupType popupType) => CommonUtil.GetInt($"{popupType}") >= Today;
}
