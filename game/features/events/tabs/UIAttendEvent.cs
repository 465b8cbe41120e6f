namespace Game.Features.Events.Tabs;

/// <summary>Visits that are rewarded: one gift for each day, and one for all of them.</summary>
public sealed class UIAttendEvent : UITabActivity
{
    const string CellTemplate = "prefabs/ui/uiitems/CommonRewardIcon_Event";

    readonly Dictionary<int, AttendData> _cells = [];

    public UIGrid grid = null!;

    /// <summary>Its text has places for the days that are done and for all.</summary>
    public UILabelHelper LabelCompleteDayCount = null!;
    public ProgressBar uiSlider = null!;

    public override void OnEnterPanel()
    {
        if (Parcel?.Get(UIEventPopup.EVENT_DATA) is not GameEventAttend plan)
            return;

        var state = EventManager.instance.GetEventAttendReward(plan.event_uid) ?? new();
        LabelCompleteDayCount.DoRefresh([state.days.Count, plan.complete_day_count]);
        uiSlider.value = Math.Min(1, state.days.Count / (float)Math.Max(1, plan.complete_day_count));

        foreach (var day in plan.attend_event_days)
            Cell(day.reward_item_day)?.Set(new(day.reward_item_type, day.reward_item_id, day.reward_item_value), day.reward_item_day, CheckOf(day.reward_item_day, state),
                isToday: day.reward_item_day == state.current_day);

        var isComplete = state.days.Count >= plan.complete_day_count;
        Cell(0)?.Set(new(plan.complete_day_item_type, plan.complete_day_item_id, plan.complete_day_item_value), 0,
            !isComplete ? eAttendCheck.INVALID : state.reward_day > 0 ? eAttendCheck.SUCCESSFX : eAttendCheck.SUCCESS, isToday: false);
        grid.Reposition();

        // It is told now; the next look shows the day as done.
        state.reward_day = 0;
    }

    public override void OnLeavePanel()
    {
    }

    public override void OnClose()
    {
    }

    static eAttendCheck CheckOf(int day, GameEventAttendReward state) =>
        !state.days.Contains(day) ? day < state.current_day ? eAttendCheck.FAIL : eAttendCheck.INVALID
        : day == state.reward_day ? eAttendCheck.SUCCESSFX : eAttendCheck.SUCCESS;

    AttendData? Cell(int day)
    {
        if (!_cells.TryGetValue(day, out var cell) && grid.transform.AttatchObject<AttendData>(CellTemplate) is { } made)
            _cells[day] = cell = made;
        return cell;
    }
}
