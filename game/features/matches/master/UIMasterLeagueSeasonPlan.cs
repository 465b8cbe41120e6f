namespace Game.Features.Matches.Master;

/// <summary>What comes in a season, and on which day, in the player's own time.</summary>
public sealed class UIMasterLeagueSeasonPlan : SceneComponent
{
    /// <summary>From the vote to the end; texts with a place for the day.</summary>
    public UILabelHelper[] rows = [];

    /// <summary>Behind the row of the phase that runs, and in rows that are over.</summary>
    public SceneObject[] lights = [], checks = [];

    public void Set(MasterLeagueScheduleInfo? schedule, eMasterLeagueState state)
    {
        if (schedule == null)
            return;

        var days = new[] { schedule.PreliminaryReadyStartDate, schedule.PreliminaryPlayStartDate, schedule.FinalReadyStartDate, schedule.FinalPlayStartDate, schedule.EndDate };
        var now = state - eMasterLeagueState.PRELIMINARY_READY;
        for (var i = 0; i < rows.Length; i++)
        {
            rows[i].DoRefresh([CommonUtil.GetLocalTimeFromUtc(days[i])]);
            (lights[i].active, checks[i].active) = (i == now, i < now);
        }
    }
}
