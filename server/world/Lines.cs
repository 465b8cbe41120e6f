namespace Server;

/// <summary>What people say one after another: news, chat. A line may lie in the future, and shows when its time has come.</summary>
public sealed class Lines<T>
{
    /// <summary>Older ones are forgotten.</summary>
    const int MostKept = 100;

    [JsonAttrib] public List<Line<T>> All { get; set; } = [];

    public void Add(T what, DateTime when)
    {
        All.Insert(All.FindLastIndex(line => line.When <= when) + 1, new() { When = when, What = what });
        All.RemoveRange(0, Math.Max(0, All.Count - MostKept));
    }

    /// <summary>The last ones that were said by now, the oldest first.</summary>
    public List<T> Latest(DateTime now, int count) => [.. All.Where(line => line.When <= now).TakeLast(count).Select(line => line.What!)];
}

public sealed class Line<T>
{
    [JsonAttrib] public DateTime When { get; set; }
    [JsonAttrib] public T? What { get; set; }
}
