namespace Game.Features.Matches.Rival;

/// <summary>The league of ten rivals.</summary>
public sealed class RivalLeagueManager : NormalSingleton<RivalLeagueManager>
{
    public static readonly IntentKey<RivalLeaguePlayerInfo> RIVAL_PLAYER_DATA = new();
    public static readonly IntentKey<LeagueSchedule> RIVAL_SCHEDULE = new();

    public RivalLeaguePlayerInfo? playerInfo { get; private set; }

    public LeagueSchedule? schedule { get; private set; }

    public bool IsShowRankChangePopup { get; private set; }

    public bool IsNewSeasonStart { get; private set; }

    /// <summary>The best grade plays in the master league.</summary>
    public bool IsMasterGameUser => RivalLeagueTable.Instance.Get(playerInfo?.rival ?? 0) is { RivalLeagueGameType: eRivalLeagueGameType.MasterGame };

    /// <summary>A season runs in which the player takes part.</summary>
    public bool IsContentsShortCutAvailable => !IsMasterGameUser && schedule is { } season && CommonUtil.IsInTime(season.start_time, season.end_time);

    public void ShowRankChangeGuidePopup() => UIPopupUtil.ShowPopup("RivalLeagueRankChangeGuidePopup");

    public void ShowLeagueClosedAndStartPopup() => UIPopupUtil.ShowPopup(UIRivalLeagueClosedAndStartPopup.NAME);

    public void Init(Intent it)
    {
        playerInfo = it.Get(RIVAL_PLAYER_DATA);
        schedule = it.Get(RIVAL_SCHEDULE);
    }
}
