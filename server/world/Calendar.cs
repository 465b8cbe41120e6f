namespace Server;

/// <summary>What comes again and again, each for everybody at once.</summary>
public enum SeasonKind
{
    /// <summary>The league's week.</summary>
    League,
    Knockout,
    Tag,
    Boss,
    Rival,
    EventLadder,
    Master,
    Clan,
    Gear,
    MissionPass,
    SeasonPass,
    Ticket,

    // Short events, which run on some days of each week.
    HealthClubSale,
    StarPointBuff,
    Sale,
    WinningBox,
    Experience,
    MissionRewards,

    // Once in four weeks.
    Cashback,
    OnePlus,
    LoginGift,
}

/// <summary>One of them, from its start until just before its end.</summary>
/// <param name="Number">From 1, without a gap.</param>
public readonly record struct Season(SeasonKind Kind, int Number, DateTime Start, DateTime End)
{
    public bool IsOn(DateTime now) => now >= Start && now < End;

    /// <summary>Which of some rows has its turn: the content comes round and round.</summary>
    public int RowOf(int rows) => (Number - 1) % rows;
}

/// <summary>When seasons begin and end, in UTC. All are counted from one Monday, from which the client counts too.</summary>
public static class Calendar
{
    /// <summary>Seasons that are over when a world begins, so that each league has a past to show.</summary>
    const int WeeksBefore = 12;

    /// <summary>No season is farther away. Whatever number a damaged file has, everybody can ask for its dates.</summary>
    const int Farthest = 25_000;

    /// <summary>Days from one season to the next, days from a Monday to its first day, and days that it lasts.</summary>
    static readonly Dictionary<SeasonKind, (int Every, int Begins, int Lasts)> Terms = new()
    {
        [SeasonKind.League] = (7, 0, 7), [SeasonKind.Knockout] = (7, 0, 7), [SeasonKind.Tag] = (7, 1, 7), [SeasonKind.Boss] = (14, 2, 14),
        [SeasonKind.Rival] = (7, 3, 7), [SeasonKind.EventLadder] = (7, 4, 7), [SeasonKind.Master] = (14, 5, 14),
        [SeasonKind.Clan] = (28, 0, 28), [SeasonKind.Gear] = (28, 14, 25), [SeasonKind.Ticket] = (14, 0, 14),
        [SeasonKind.MissionPass] = (28, 0, 28), [SeasonKind.SeasonPass] = (28, 7, 28),
        [SeasonKind.HealthClubSale] = (7, 0, 2), [SeasonKind.StarPointBuff] = (7, 1, 1), [SeasonKind.Sale] = (7, 2, 2),
        [SeasonKind.WinningBox] = (7, 4, 1), [SeasonKind.Experience] = (7, 5, 2), [SeasonKind.MissionRewards] = (7, 3, 1),
        [SeasonKind.Cashback] = (28, 12, 2), [SeasonKind.OnePlus] = (28, 19, 2), [SeasonKind.LoginGift] = (28, 26, 2),
    };

    static DateTime Monday => DateTime.SpecifyKind(GameCustomTable.Instance.GetClanWeekIndexBaseDateTime(), DateTimeKind.Utc);

    /// <summary>No world is older.</summary>
    public static DateTime FirstDate => Monday.AddDays(7 * WeeksBefore);

    /// <summary>The season that runs, or of short events the one that ran last.</summary>
    public static Season At(SeasonKind kind, DateTime now)
    {
        var (every, begins, _) = Terms[kind];
        return Of(kind, (int)Math.Floor((now - Monday.AddDays(begins)).TotalDays / every) + 1);
    }

    public static Season Of(SeasonKind kind, int number)
    {
        var (every, begins, lasts) = Terms[kind];
        var start = Monday.AddDays(begins + (double)every * (Math.Clamp(number, -Farthest, Farthest) - 1));
        return new(kind, number, start, start.AddDays(lasts));
    }
}
