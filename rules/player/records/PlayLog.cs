namespace Rules.Player.Records;

/// <summary>One counter of what a player has done so far.</summary>
public sealed class PlayLog
{
    [JsonAttrib] public PlayLogType Type { get; set; }

    /// <summary>Tells counters of one type apart: the opponent of <see cref="PlayLogType.ArcadeRank"/>, say.</summary>
    [JsonAttrib(Name = "SubType")] public short Subtype { get; set; }
    [JsonAttrib] public long Value { get; set; }
}

/// <summary>Reads lists of counters. A missing list counts as empty.</summary>
public static class IEnumerableExtensions
{
    public static PlayLog? Get(this IEnumerable<PlayLog>? logs, Func<PlayLog, bool> predicate) => logs?.FirstOrDefault(predicate);

    public static long GetValue(this IEnumerable<PlayLog>? logs, Func<PlayLog, bool> predicate) => logs.Get(predicate)?.Value ?? 0;

    public static long GetValue(this IEnumerable<PlayLog>? logs, PlayLogType type) => logs.GetValue(log => log.Type == type);

    public static long GetSumValue(this IEnumerable<PlayLog>? logs) => logs?.Sum(log => log.Value) ?? 0;
}
