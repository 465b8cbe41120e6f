namespace Rules.Events.Records;

/// <summary>An event between two dates and, within them, on some weekdays between two times of day. All in UTC.</summary>
public sealed class InGameEventInfo
{
    [JsonAttrib] public DateTime StartDate { get; set; }
    [JsonAttrib] public DateTime EndDate { get; set; }
    [JsonAttrib] public TimeSpan StartTime { get; set; }
    [JsonAttrib] public TimeSpan EndTime { get; set; }
    [JsonAttrib] public Dictionary<DayOfWeek, bool> EnableDaysofWeek { get; set; } = [];
}
