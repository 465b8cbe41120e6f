namespace Game.Features.Events.Tabs;

/// <summary>Visits that are rewarded: one gift for each day, and one for all of them.</summary>
public sealed class UIAttendEvent : UITabActivity
{
    const string CellTemplate = "prefabs/ui/uiitems/CommonRewardIcon_Event";

    readonly Dictionary<int, AttendData> dicAttendRewardData = [];

    public UIGrid grid = null!;

    /// <summary>Its text has a place for the days that are asked for.</summary>
    public UILabelHelper LabelSubTitle1 = null!;

    /// <summary>Its text has places for the days that are done and for all.</summary>
    public UILabelHelper LabelCompleteDayCount = null!;
    public ProgressBar uiSlider = null!;

    public override void OnEnterPanel()
    {
        if (Parcel?.Get(UIEventPopup.EVENT_DATA) is not GameEventAttend gameEventAttend)
            return;

        var gameEventAttendReward = EventManager.instance.GetEventAttendReward(gameEventAttend.event_uid) ?? new();
        LabelSubTitle1.DoRefresh([gameEventAttend.complete_day_count]);
        LabelCompleteDayCount.DoRefresh([gameEventAttendReward.days.Count, gameEventAttend.complete_day_count]);
        uiSlider.value = Math.Min(1, gameEventAttendReward.days.Count / (float)Math.Max(1, gameEventAttend.complete_day_count));

        foreach (var day in gameEventAttend.attend_event_days)
            Cell(day.reward_item_day)?.Set(new(day.reward_item_type, day.reward_item_id, day.reward_item_value), day.reward_item_day, CheckOf(day.reward_item_day, gameEventAttendReward),
                isToday: day.reward_item_day == gameEventAttendReward.current_day);

        var isComplete = gameEventAttendReward.days.Count >= gameEventAttend.complete_day_count;
        Cell(0)?.Set(new(gameEventAttend.complete_day_item_type, gameEventAttend.complete_day_item_id, gameEventAttend.complete_day_item_value), 0,
            !isComplete ? eAttendCheck.INVALID : gameEventAttendReward.reward_day > 0 ? eAttendCheck.SUCCESSFX : eAttendCheck.SUCCESS, isToday: false);
        grid.Reposition();

        // It is told now; the next look shows the day as done.
        gameEventAttendReward.reward_day = 0;
    }

    public override void OnLeavePanel()
    {
    }

    public override void OnClose()
    {
    }

    static eAttendCheck CheckOf(int day, GameEventAttendReward gameEventAttendReward) =>
        !gameEventAttendReward.days.Contains(day) ? day < gameEventAttendReward.current_day ? eAttendCheck.FAIL : eAttendCheck.INVALID
        : day == gameEventAttendReward.reward_day ? eAttendCheck.SUCCESSFX : eAttendCheck.SUCCESS;

    AttendData? Cell(int day)
    {
        if (!dicAttendRewardData.TryGetValue(day, out var cell) && grid.transform.AttatchObject<AttendData>(CellTemplate) is { } made)
            dicAttendRewardData[day] = cell = made;
        return cell;
    }
}
