namespace Server;

/// <summary>What never changes about one whom nobody plays.</summary>
/// <param name="Greeting">In English; <see cref="Greetings"/> tells it to others.</param>
/// <param name="Strength">0 to 1.</param>
/// <param name="Activity">Matches a day.</param>
/// <param name="Wakes">The hour in which he begins to play.</param>
sealed record Nature(int Index, string Name, string Country, string Greeting, double Strength, double Activity, double Wakes)
{
    /// <summary>Those without a clan begin here. Among them are the regulars.</summary>
    const int Free = People.Clans * People.ClanSize;

    const double SpreadOfClan = 0.15, MostMatches = 12, HoursOfPlay = 4;

    public double FinalLevel { get; } = 1 + 99 * Math.Pow(Strength, 1.5);

    /// <summary>The weaker half plays as much as the stronger one; half of all play less than three matches a day.</summary>
    public static Nature[] MakeAll()
    {
        var names = PeopleNames.MakeAll(People.Count);
        var countries = CountryTable.Items.Keys.Order(StringComparer.Ordinal).ToArray();
        var all = new Nature[People.Count];
        for (var n = 0; n < all.Length; n++)
        {
            var strength = n < Free
                ? (1 - SpreadOfClan) * (n / People.ClanSize) / (People.Clans - 1) + SpreadOfClan * Share(n, 1)
                : (n - Free) / (double)(People.Count - Free - 1);
            all[n] = new(n, names[n], countries.Length > 0 ? countries[(int)(Share(n, 2) * countries.Length)] : "", Greetings.Of(n),
                strength, MostMatches * Math.Pow(Share(n, 3), 2), (24 - HoursOfPlay) * Share(n, 4));
        }

        for (var rank = 0; rank < PeopleNames.Regulars.Length; rank++)
        {
            var (name, country, greeting) = PeopleNames.Regulars[rank];
            var n = RegularIndex(rank);
            all[n] = all[n] with { Name = name, Country = country, Greeting = greeting };
        }

        return all;
    }

    /// <summary>They are spread evenly over all strengths.</summary>
    public static int RegularIndex(int rank) => Free + (People.Count - Free) / PeopleNames.Regulars.Length * rank + 5;

    public int MatchesBetween(DateTime start, DateTime end) => end <= start ? 0 : (int)(MatchesUntil(end) - MatchesUntil(start));

    /// <summary>Who plays seldom does not come every day.</summary>
    public DateTime LastSeen(DateTime now)
    {
        var begin = now.Date.AddHours(Wakes);
        var last = now < begin ? begin.AddHours(HoursOfPlay).AddDays(-1) : now < begin.AddHours(HoursOfPlay) ? now.AddMinutes(-40 * Share(Index, now.DayOfYear)) : begin.AddHours(HoursOfPlay);
        var pause = Math.Clamp((int)(1 / Math.Max(0.1, Activity)), 1, 7);
        return last.AddDays(-((last.DayOfYear + Index) % pause));
    }

    /// <summary>0 to 1, always the same for the same two numbers.</summary>
    public static double Share(long number, long other)
    {
        var mixed = unchecked((ulong)number * 0x9E3779B97F4A7C15 + (ulong)other * 0xC2B2AE3D27D4EB4F + 0x165667B19E3779F9);
        mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
        return ((mixed ^ mixed >> 31) >> 11) / (double)(1UL << 53);
    }

    /// <summary>Since the first day of all, in whole matches.</summary>
    double MatchesUntil(DateTime moment) =>
        Math.Floor(Activity * (moment.Date.Ticks / TimeSpan.TicksPerDay + Math.Clamp((moment.TimeOfDay.TotalHours - Wakes) / HoursOfPlay, 0, 1)));
}
