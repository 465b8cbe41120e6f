namespace Server.Features.Matches.Master;

/// <summary>
/// A season of the master league takes two weeks from a Saturday on: see who is in, set the teams and vote, the preliminary, vote again, the final. The
/// preliminary is the longest, since only five fight after it.
/// </summary>
static class MasterDays
{
    /// <summary>On which day of the season each phase begins.</summary>
    static readonly int[] _first = [0, 1, 3, 9, 11];

    public static Season Season(DateTime now) => Calendar.At(SeasonKind.Master, now);

    public static Season Season(int number) => Calendar.Of(SeasonKind.Master, number);

    public static DateTime StartOf(this Season season, eMasterLeagueState state) => season.Start.AddDays(_first[(int)state - 1]);

    public static eMasterLeagueState StateAt(this Season season, DateTime now) => (eMasterLeagueState)_first.Count(day => now >= season.Start.AddDays(day));

    /// <summary>The days of a phase that have begun.</summary>
    public static IEnumerable<DateTime> DaysOf(this Season season, eMasterLeagueState state, DateTime now)
    {
        var end = state == eMasterLeagueState.FINAL_PLAY ? season.End : season.StartOf(state + 1);
        for (var day = season.StartOf(state); day < end && day < now; day = day.AddDays(1))
            yield return day;
    }

    /// <summary>The day of the preliminary, from 1; 1 also before and after it.</summary>
    public static int RoundAt(this Season season, DateTime now) =>
        season.StateAt(now) == eMasterLeagueState.PRELIMINARY_PLAY ? season.DaysOf(eMasterLeagueState.PRELIMINARY_PLAY, now).Count() : 1;

    /// <summary>What helps and handicaps a season has: the rows of the table take turns.</summary>
    public static List<int> BuffsOf(this Season season, eMasterLeagueGameSettingGameType games, bool isAttacker)
    {
        var plans = MasterLeagueBuffTable.Instance.Plans.FindAll(plan => plan.TargetGame == (int)games);
        return plans.Count == 0 ? [] : isAttacker ? plans[season.RowOf(plans.Count)].SetMLBuffAtkTeamList : plans[season.RowOf(plans.Count)].SetMLBuffDefTeamList;
    }

    public static MasterLeagueScheduleInfo ToSchedule(this Season season) => new()
    {
        Number = season.Number, StartDate = season.Start, PreliminaryReadyStartDate = season.StartOf(eMasterLeagueState.PRELIMINARY_READY),
        PreliminaryPlayStartDate = season.StartOf(eMasterLeagueState.PRELIMINARY_PLAY), FinalReadyStartDate = season.StartOf(eMasterLeagueState.FINAL_READY),
        FinalPlayStartDate = season.StartOf(eMasterLeagueState.FINAL_PLAY), EndDate = season.End,
        PreliminaryAtkBuffList = season.BuffsOf(eMasterLeagueGameSettingGameType.preliminary, true), PreliminaryDefBuffList = season.BuffsOf(eMasterLeagueGameSettingGameType.preliminary, false),
        FinalAtkBuffList = season.BuffsOf(eMasterLeagueGameSettingGameType.final, true), FinalDefBuffList = season.BuffsOf(eMasterLeagueGameSettingGameType.final, false),
    };
}
