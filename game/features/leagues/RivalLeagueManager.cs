namespace Game.Features.Leagues;

/// <summary>The league of ten rivals.</summary>
public sealed class RivalLeagueManager : NormalSingleton<RivalLeagueManager>
{
    public RivalLeaguePlayerInfo? playerInfo { get; private set; }

    public LeagueSchedule? schedule { get; private set; }

    public bool IsShowRankChangePopup { get; private set; }

    public bool IsNewSeasonStart { get; private set; }

    public void ShowRankChangeGuidePopup() => UIPopupUtil.ShowPopup("RivalLeagueRankChangeGuidePopup");

    public void ShowLeagueClosedAndStartPopup() => UIPopupUtil.ShowPopup("RivalLeagueClosedAndStartPopup");

    public void Init(Intent it)
    {
        playerInfo = it.GetValue<RivalLeaguePlayerInfo>("RIVAL_PLAYER_DATA");
        schedule = it.GetValue<LeagueSchedule>("RIVAL_SCHEDULE");
    }
}
