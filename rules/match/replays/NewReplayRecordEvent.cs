namespace Rules.Match.Replays;

/// <summary>One event of a recorded match, as it is stored: its kind, its time, and its arguments as text.</summary>
public sealed class NewReplayRecordEvent
{
    [JsonAttrib(Name = "TYPE")] public int type;

    /// <summary>Seconds of the match's clock.</summary>
    [JsonAttrib(Name = "TIME")] public float fireTime;
    [JsonAttrib(Name = "ARGS")] public string[] args = [];

    public NewReplayRecordEvent()
    {
    }

    public NewReplayRecordEvent(int type, float fireTime, params object[] args) =>
        (this.type, this.fireTime, this.args) = (type, fireTime, [.. args.Select(TextOf)]);

    /// <summary>Stored replays hold seven digits of a number.</summary>
    static string TextOf(object value) => value is float number ? number.ToString("G7", CultureInfo.InvariantCulture) : Convert.ToString(value, CultureInfo.InvariantCulture)!;
}
