namespace Server;

/// <summary>
/// The date of this world: the device's, but it never goes back, nor stands: players wait for boxes by a clock that runs. So nothing that was written
/// down lies in the future by mistake, however somebody sets his device.
/// </summary>
public sealed class WorldClock : TimeProvider
{
    /// <summary>A device that is so far behind has mostly caught up by the next start; until then its time is added. Beyond that, whole days are, for good.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromHours(1);

    /// <summary>A device that is so far ahead says nothing, and time stands. Nor does a world that is so far ahead of its device, or older than any: a damaged disk has put it there.</summary>
    const int YearsOfNonsense = 100, FirstYear = 2000;

    readonly TimeProvider device;
    TimeSpan ahead;
    DateTime last;

    /// <summary>As it was when somebody asked last.</summary>
    public DateTime Last => last;

    /// <param name="kept">What the world remembers from before.</param>
    public WorldClock(TimeProvider device, WorldTime kept)
    {
        this.device = device;
        var told = device.GetUtcNow().UtcDateTime;
        last = kept.Last == default ? Calendar.FirstDate : kept.Last.Year < FirstYear || kept.Last.Year > told.Year + YearsOfNonsense ? told : kept.Last;

        // A device that was wrong for a while and is right again needs no days added.
        if (told < last - Patience)
            ahead = TimeSpan.FromDays(kept.DaysAhead);
    }

    public override DateTimeOffset GetUtcNow()
    {
        var told = device.GetUtcNow().UtcDateTime;
        var now = told < last.AddYears(YearsOfNonsense) ? told + ahead : last;
        if (now < last)
        {
            var behind = last - now;
            var added = behind <= Patience ? behind : TimeSpan.FromDays(Math.Ceiling(behind.TotalDays));
            (ahead, now) = (ahead + added, now + added);
        }

        last = now;
        return new(DateTime.SpecifyKind(last, DateTimeKind.Utc));
    }

    public override long TimestampFrequency => device.TimestampFrequency;

    public override long GetTimestamp() => device.GetTimestamp();

    /// <summary>Writes down how late it is.</summary>
    public void Remember(WorldTime kept)
    {
        (kept.Last, kept.DaysAhead) = (last, (int)ahead.TotalDays);
        if (kept.Began == default)
            kept.Began = last;
    }
}

/// <summary>The last moment that the world has seen.</summary>
public sealed class WorldTime
{
    [JsonAttrib] public DateTime Last { get; set; }

    /// <summary>Days that were added to the device's date.</summary>
    [JsonAttrib] public int DaysAhead { get; set; }

    /// <summary>The world's first day.</summary>
    [JsonAttrib] public DateTime Began { get; set; }
}
