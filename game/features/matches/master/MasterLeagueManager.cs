namespace Game.Features.Matches.Master;

/// <summary>The league of the best.</summary>
public sealed class MasterLeagueManager : MonoSingleton<MasterLeagueManager>
{
    public static readonly IntentKey<MasterLeagueScheduleInfo> MASTERLEAGUE_SCHEDULE_INFO = new();
    public static readonly IntentKey<int> MASTERLEAGUE_STATE = new();

    public MasterLeagueScheduleInfo? CurrentMasterLeagueScheduleInfo { get; private set; }

    /// <summary>NONE between the seasons.</summary>
    public eMasterLeagueState CurrentMasterLeagueState { get; private set; }

    /// <summary>The best of the season; none until the server told them.</summary>
    public List<MatchUserProfileHub>? TopScoreRankers { get; private set; }

    public bool IsMasterLeagueSeasonEndRankRewardAlarmOn { get; private set; }

    public bool IsMasterLeagueContentsPromotionAlarmOn { get; private set; }

    public bool IsMasterLeagueProgressAlarmOn { get; private set; }

    public override void Init(Intent it)
    {
        CurrentMasterLeagueScheduleInfo = it.Get(MASTERLEAGUE_SCHEDULE_INFO);
        CurrentMasterLeagueState = (eMasterLeagueState)it.Get(MASTERLEAGUE_STATE);

        // Its hub shows the best from the first visit on.
        if (CurrentMasterLeagueState != eMasterLeagueState.NONE)
            MasterLeagueService.RequestMasterLeagueScoreTopRankers(OnTopScoreRankers);
    }

    public void OnTopScoreRankers(bool isSuccess, List<MatchUserProfileHub>? rankers)
    {
        if (isSuccess)
            TopScoreRankers = rankers;
    }

    /// <summary>The next game data replace everything else.</summary>
    public override void OnReset() => TopScoreRankers = null;
}
