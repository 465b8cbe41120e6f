namespace Game.Features.Events;

/// <summary>What is worth a look now: entries that lead to some place of the game, some with a gift for going there.</summary>
public sealed class EventTractionDataManager : MonoSingleton<EventTractionDataManager>
{
    public static readonly IntentKey<List<EventTractionData>> EVENT_TRACTION_DATA = new();

    /// <summary>The entries that ran when the window was open last: whoever closed it doesn't want it again for each of its pages.</summary>
    const string AnnouncedKey = "EVENT_TRACTION_ANNOUNCED";

    /// <summary>In use and not over; some may begin later.</summary>
    readonly List<EventTractionData> _eventTractionDataList = [];

    /// <summary>Those that run now, in their order.</summary>
    public List<EventTractionData> EventTractionOperatingDataList => UpdateList(_eventTractionDataList);

    /// <summary>The special day of which the lobby speaks.</summary>
    public EventTractionData? SpecialDay => EventTractionOperatingDataList.Find(entry => entry.GuideOrder < 0);

    public TimeSpan GetAlarmSequenceRemainTime() => SpecialDay is { } day ? CommonUtil.GetRemainTime(day.EventEndTime) : TimeSpan.Zero;

    /// <summary>An entry with a gift has come since the player saw the window. On his first day he wants to box, not to read.</summary>
    public bool IsDue => EventManager.instance.LongtermEventInfo is { cumulative_day: > 1 } && NotificationUtils.LoadIntListValue(AnnouncedKey) is var announced &&
        EventTractionOperatingDataList.Exists(entry => IsUnseen(entry) && !announced.Contains(entry.Primarykey));

    /// <summary>Of those that began on the latest day the one with the lowest number; −1 when nothing runs.</summary>
    public int FindLatestPublishedEventIndex()
    {
        var running = EventTractionOperatingDataList;
        return running.Count == 0 ? -1 : running.IndexOf(running.OrderByDescending(entry => entry.EventStartTime.Date).ThenBy(entry => entry.OperationalEventID).First());
    }

    public int FindIndexAtOperationalEventID(int operationalEventID) =>
        EventTractionOperatingDataList.FindIndex(entry => entry.OperationalEventID == operationalEventID) is >= 0 and var place ? place : FindLatestPublishedEventIndex();

    /// <summary>Opens at what is new to the player.</summary>
    public void ShowEventTractionPopup()
    {
        var running = EventTractionOperatingDataList;
        if (running.Count == 0 || UIPopupManager.instance.GetInstancePopupNames().Contains(UIEventInfoTractionPopup.NAME))
            return;

        NotificationUtils.SaveIntListValue(AnnouncedKey, running.ConvertAll(entry => entry.Primarykey));
        UIPopupUtil.ShowPopup(UIEventInfoTractionPopup.NAME,
            new() { { UIEventInfoTractionPopup.ACTIVE_EVENT_INDEX, running.FindIndex(IsUnseen) is >= 0 and var unseen ? unseen : FindLatestPublishedEventIndex() } });
    }

    public override void Init(Intent it)
    {
        _eventTractionDataList.Clear();
        _eventTractionDataList.AddRange(EventTractionDataTable.Instance.EventTractionDataList.Where(entry => entry.DataUseCheck));
        UpdateWithDataFromServer(it);
    }

    /// <summary>Entries of the server take the place of those of the table.</summary>
    void UpdateWithDataFromServer(Intent it)
    {
        foreach (var entry in it.Get(EVENT_TRACTION_DATA) ?? [])
        {
            _eventTractionDataList.RemoveAll(old => old.Primarykey == entry.Primarykey);
            if (entry.DataUseCheck)
                _eventTractionDataList.Add(entry);
        }
    }

    public override void OnReset() => _eventTractionDataList.Clear();

    static List<EventTractionData> UpdateList(List<EventTractionData> list) =>
        [.. list.Where(entry => CommonUtil.IsInTime(entry.EventStartTime, entry.EventEndTime)).OrderBy(entry => entry.GuideOrder)];

    /// <summary>It brings a gift, and the player has not been shown its page.</summary>
    static bool IsUnseen(EventTractionData entry) => entry.PackageID != 0 && !EventManager.instance.EventTractionReward.ContainsKey(entry.Primarykey);
}
