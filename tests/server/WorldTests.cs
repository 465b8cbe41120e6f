namespace Server.Tests;

/// <summary>Time passes for everybody, and the gym lives on meanwhile.</summary>
public sealed class WorldTests
{
    static readonly DateTime Start = new(2026, 6, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>Hours by which the device's clock was moved, and those that the world sees.</summary>
    [TestCase(5, 5)]
    [TestCase(-0.5, 0)]
    [TestCase(-5, 19)]
    [TestCase(-49, 23)]
    public void TheDateNeverGoesBack(double moved, double expected)
    {
        var (device, kept) = (new Device { Now = Start }, new WorldTime());
        var clock = new WorldClock(device, kept);
        clock.GetUtcNow();
        clock.Remember(kept);

        device.Now += TimeSpan.FromHours(moved);

        Assert.That(clock.GetUtcNow().UtcDateTime, Is.EqualTo(Start.AddHours(expected)));
        device.Now += TimeSpan.FromMinutes(1);
        Assert.That(clock.GetUtcNow().UtcDateTime, Is.EqualTo(Start.AddHours(expected).AddMinutes(1)), "a box that is on its way comes no later");
        device.Now -= TimeSpan.FromMinutes(1);
        Assert.That(new WorldClock(device, kept).GetUtcNow().UtcDateTime, Is.EqualTo(Start.AddHours(expected)), "after a restart");
    }

    /// <summary>Whoever puts his date back while he fights has fought as long as he has.</summary>
    [Test]
    public void TheClockOfMatchesOnlyRunsOn()
    {
        var date = Start;
        var clock = new EmbeddedServer.GameDate(() => date);
        Assert.That(new[] { 600, -3600, 600 }.Select(seconds =>
        {
            date = date.AddSeconds(seconds);
            return clock.GetElapsedTime(0).TotalSeconds;
        }), Is.EqualTo(new[] { 600, 600, 1200 }).Within(60));
    }

    /// <summary>What was counted for a week doesn't end with a day.</summary>
    [Test]
    public void EachCountHasItsOwnTime()
    {
        using var server = new TestServer { Now = new(2026, 6, 2, 12, 0, 0, TimeSpan.Zero) };
        server.Begin();
        foreach (var (days, ofWeek, ofDay) in new[] { (0, 0, 0), (1, 1, 0), (1, 2, 0), (5, 0, 0) })
        {
            server.Now += TimeSpan.FromDays(days);
            server.Login();
            server.Change(account =>
            {
                Assert.That((account.CountOf("a", Period.Week), account.CountOf("a", Period.Day)), Is.EqualTo((ofWeek, ofDay)));
                account.Count("a", Period.Week);
                account.Count("a", Period.Day);
            });
        }
    }

    /// <summary>What is on its way arrives in time, though the program was closed meanwhile.</summary>
    [Test]
    public void AWorldThatIsDaysAheadOfItsDeviceStaysSo()
    {
        var (device, kept) = (new Device { Now = Start }, new WorldTime());
        var clock = new WorldClock(device, kept);
        clock.GetUtcNow();
        device.Now -= TimeSpan.FromHours(49);
        Assert.That(clock.GetUtcNow().UtcDateTime, Is.EqualTo(Start.AddHours(23)));
        clock.Remember(kept);

        device.Now += TimeSpan.FromHours(36);
        Assert.That(new WorldClock(device, kept).GetUtcNow().UtcDateTime, Is.EqualTo(Start.AddHours(23 + 36)));
    }

    /// <summary>A device that woke up in another century and was put right leaves no trace.</summary>
    [Test]
    public void AClockThatWasWrongForOneStartIsForgiven()
    {
        var (device, kept) = (new Device { Now = Start }, new WorldTime());
        var clock = new WorldClock(device, kept);
        clock.GetUtcNow();
        device.Now = new(1970, 1, 1, 0, 0, 0, TimeSpan.Zero);
        clock.GetUtcNow();
        clock.Remember(kept);

        device.Now = Start.AddDays(3);

        Assert.That(new WorldClock(device, kept).GetUtcNow().UtcDateTime, Is.EqualTo(Start.AddDays(3)));
    }

    [TestCase(SeasonKind.League, "2026-06-01", 22, "2026-06-01", "2026-06-08")]
    [TestCase(SeasonKind.League, "2026-03-01", 8, "2026-02-23", "2026-03-02")]
    [TestCase(SeasonKind.League, "2026-05-31T23:59", 21, "2026-05-25", "2026-06-01")]
    [TestCase(SeasonKind.Master, "2026-06-01", 11, "2026-05-30", "2026-06-13")]
    [TestCase(SeasonKind.Rival, "2026-01-07", 0, "2026-01-01", "2026-01-08")]
    public void SeasonsFollowEachOther(SeasonKind kind, string now, int number, string start, string end)
    {
        var season = Calendar.At(kind, Date(now));
        Assert.That(season, Is.EqualTo(new Season(kind, number, Date(start), Date(end))));
        Assert.That(Calendar.At(kind, season.End), Is.EqualTo(Calendar.Of(kind, number + 1)));
    }

    /// <summary>A player knows the weekday on which his ladder begins anew, and what each day of a month offers.</summary>
    [Test]
    public void EachDayHasItsEvents()
    {
        foreach (var kind in Enum.GetValues<SeasonKind>().Where(kind => kind < SeasonKind.HealthClubSale && kind != SeasonKind.Gear))
            foreach (var end in Enumerable.Range(1, 9).Select(number => Calendar.Of(kind, number).End))
                Assert.That(Calendar.At(kind, end).Start, Is.EqualTo(end), $"{kind}");

        Assert.That(Enum.GetValues<SeasonKind>().Where(kind => Calendar.Of(kind, 9).Start.DayOfWeek != Calendar.Of(kind, 1).Start.DayOfWeek), Is.Empty);

        string[] week = ["HealthClubSale", "HealthClubSale StarPointBuff", "Sale", "Sale MissionRewards", "WinningBox", "Experience", "Experience"];
        string[] weekends = ["", " Cashback", " OnePlus", " LoginGift"];
        var days = Enumerable.Range(0, 56).Select(day => Calendar.FirstDate.AddDays(day + 0.5)).Select(day => string.Join(' ', Enum.GetValues<SeasonKind>()
            .Where(kind => kind >= SeasonKind.HealthClubSale && Calendar.At(kind, day).IsOn(day))));
        Assert.That(days, Is.EqualTo(Enumerable.Range(0, 56).Select(day => week[day % 7] + (day % 7 > 4 ? weekends[day / 7 % 4] : ""))));
    }

    [Test]
    public void ThePeopleOfTheGymGrowAndWin()
    {
        using var accounts = new AccountStore(":memory:") { Now = Start };
        accounts.ChangeWorld<WorldTime>().Began = Start;
        var before = Everybody(accounts);
        accounts.Now = Start.AddDays(6);
        var later = Everybody(accounts);
        accounts.Now = Start.AddDays(210);
        var inTheEnd = Everybody(accounts);

        Assert.That(before.Select(person => person.Name.ToUpperInvariant()).Distinct().Count(), Is.EqualTo(People.Count));
        Assert.That(before.Zip(later).All(pair => pair.Second.StarPoints >= pair.First.StarPoints), "nobody loses within a week");
        Assert.That(before.Zip(later).Count(pair => pair.Second.StarPoints > pair.First.StarPoints), Is.GreaterThan(People.Count * 2 / 3));
        Assert.That(before.All(person => person.LastSeen <= Start && person.LastSeen > Start.AddDays(-9)));

        // Whatever his level: a player finds somebody like him.
        Assert.That(before.GroupBy(person => person.Level).Count(level => level.Count() >= 5), Is.GreaterThan(60));
        Assert.That(inTheEnd.Max(person => person.Level), Is.EqualTo(100));
    }

    [Test]
    public void APlayerStandsAmongTheOthersByHisPoints([Values(1, 4, 10)] int rank)
    {
        using var server = new TestServer();
        server.Begin();
        var season = Calendar.Of(SeasonKind.Knockout, Calendar.At(SeasonKind.Knockout, server.Account.Now).Number - 1);
        var expected = Top(0);
        var points = expected[rank - 1].Points + 1;
        expected.Insert(rank - 1, (server.Member, points));
        Assert.That(Top(points), Is.EqualTo(expected.Take(10)));

        List<(long Who, long Points)> Top(long own) => Board.Of(server.Account, season, own, typical: 150).Top(10).ConvertAll(place => (place.Who.Number, place.Points));
    }

    /// <summary>Else each of two friends would read that he is before the other, or both that they are behind.</summary>
    [Test]
    public void EqualPointsAreOnePlaceForBothSides()
    {
        using var server = new TestServer();
        server.Begin();
        var berta = new Guest(server);
        berta.Begin("Berta");
        var (accounts, season) = (server.Account.Home, Calendar.At(SeasonKind.Knockout, server.Account.Now));
        var players = new[] { server.Member, berta.Member };
        foreach (var member in players)
        {
            accounts.Find(member)!.Change<ProfileData>().Score = 700;
            accounts.Find(member)!.Score(season, 100_000);
        }
        foreach (var player in new TestPlayer[] { server, berta, server })
            player.Send("Game/requestGameData");

        foreach (var board in players.Select(member => Board.Of(accounts.Find(member)!, season, 100_000, typical: 150)))
            Assert.That((board.Own.Rank, string.Join(" ", board.Top(3).Select(place => place.Rank)), board.Champions), Is.EqualTo((1, "1 1 3", players)));
        foreach (var group in players.Select(member => Divisions.GroupOf(accounts.Find(member)!)))
        {
            var above = group.Count(row => row.SCORE > 700);
            Assert.That(group.Where(row => players.Contains(row.MEMBER_IDX)).Select(row => row.Tierrank), Is.EqualTo(new[] { above + 1, above + 1 }));
        }
    }

    /// <summary>A player who leaves a match has lost it. The first of a day may have been a power cut.</summary>
    [Test]
    public void WhoeverLeavesMatchesLosesThem()
    {
        using var server = new TestServer();
        server.Begin();
        var fresh = Stamina(server);
        ArcadeTests.Start(server, TestTables.Beginner);
        server.Login();
        server.Send("Game/requestGameData");
        Assert.That(Stamina(server), Is.EqualTo(fresh));

        ArcadeTests.Start(server, TestTables.Beginner);
        server.Login();
        server.Send("Game/requestGameData", ("UNHEARD", "Game/UpdateProfileUrl ArcadeMatch/requestGameStart"));
        Assert.That(Stamina(server), Is.EqualTo(fresh), "his program never heard that it had begun");

        ArcadeTests.Start(server, TestTables.Beginner);
        server.Login();
        server.Send("Game/requestGameData");
        Assert.That(Stamina(server), Is.EqualTo(fresh - 3));
        Assert.That((int)ArcadeTests.End(server, ArcadeTests.Victory())["RESULT"], Is.Not.Zero);
    }

    [Test]
    public void AMatchIsTheSumOfItsDeeds()
    {
        using var server = new TestServer();
        server.Begin();
        ArcadeTests.Start(server, TestTables.Beginner);
        var record = ArcadeTests.Victory();
        record.PlayerAnalytics!.hookHitCount = 7;
        _ = server.Deeds;

        ArcadeTests.End(server, record);

        Assert.That(server.Deeds, Is.SupersetOf(new[]
        {
            (Deed.PlayMatch, 1L, (int)MatchType.ARCADE), (Deed.WinMatch, 1L, (int)MatchType.ARCADE), (Deed.BeatOpponent, 1L, TestTables.Beginner),
            (Deed.Hit, 7L, (int)AttackType.Hook), (Deed.ReachLevel, 2L, 0),
        }));
    }

    static long Stamina(TestPlayer player) => (long)player.Send("UserData/DownloadUserData")["USER_DATA"]!["Stamina"];

    static List<Person> Everybody(AccountStore accounts) => accounts.People.Near(0, People.Count).OrderBy(person => person.Number).ToList();

    static DateTime Date(string text) => DateTime.Parse(text, System.Globalization.CultureInfo.InvariantCulture);

    sealed class Device : TimeProvider
    {
        public DateTimeOffset Now { get; set; }

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
