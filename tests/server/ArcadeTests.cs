namespace Server.Tests;

public sealed class ArcadeTests
{
    const int Beginner = TestTables.Beginner, Champion = TestTables.Champion, Partner = TestTables.Partner, Practised = TestTables.Practised;

    [Test]
    public void AVictoryOpensTheWayAndPaysOnce()
    {
        using var server = new TestServer();
        server.Begin();
        Assert.That(Start(server, Champion), Is.False, "whoever stands below must be beaten first");
        Assert.That(server.StartMatch("ArcadeMatch/requestGameStart", ("NPC_ID", Beginner), ("MISSION_LEVEL", 2)), Is.False, "he saw another mission");
        Assert.That(Start(server, Beginner), Is.True);

        var answer = End(server, Victory());
        server.Now += TimeSpan.FromHours(1);
        var again = server.Resend("ArcadeMatch/requestGameResult", ("MATCH_ANALYTICS", Victory()));
        Assert.That((long)again["SERVER_TIME"], Is.EqualTo(server.Now.Ticks), "whoever hears it late still has the right time");
        again["SERVER_TIME"] = answer["SERVER_TIME"];

        var result = JsonMapper.ToObject<MatchResult>(answer["MATCH_RESULT"]!.ToJson())!;
        Assert.That(again.ToJson(), Is.EqualTo(answer.ToJson()), "a lost answer comes again");
        Assert.That((result.ACQUIRE_EXP, result.LEVELUP_RESULT!.CURRENT_LEVEL, result.LEVELUP_RESULT.CURRENT_CEXP), Is.EqualTo((120, 2, 20)));
        Assert.That((result.MISSION_CLEAR_REWARD!.VALUE, server.Account.Holds(RewardTypes.REWARD_CASH)), Is.EqualTo((7, 7)));
        Assert.That((long)answer["USER_DATA"]!["Gold"], Is.EqualTo(TestTables.StartGold + (long)result.ACQUIRE_GOLD));

        // His mission pays once, and the match is over.
        Assert.That((int)End(server, Victory())["RESULT"], Is.Not.Zero);
        Start(server, Beginner);
        Assert.That(End(server, Victory())["MATCH_RESULT"]!["MISSION_REWARDABLE"], Is.Null);

        server.Restart();
        server.Login();
        Assert.That(Start(server, Champion), Is.True);
    }

    [Test]
    public void OnlyAKnockOutBeatsAnOpponent()
    {
        using var server = new TestServer();
        server.Begin();
        Start(server, Beginner);
        var record = Victory();
        record.EnemyAnalytics!.isKoDown = false;

        var answer = End(server, record);

        Assert.That(answer["CLEAR_NPC"], Is.Null);
        Assert.That((double)answer["MATCH_RESULT"]!["ACQUIRE_EXP"], Is.Zero);
        Assert.That(Start(server, Champion), Is.False);
    }

    /// <summary>The keys dodge even where the screen shows no button for it.</summary>
    [TestCase(ActionType.JAB, 0, true)]
    [TestCase(ActionType.WEAVING, 0, false)]
    [TestCase(ActionType.WEAVING, ActionData.Unasked, true)]
    public void WhoeverDodgesHasDodged(ActionType did, int how, bool isPaid)
    {
        using var server = new TestServer();
        server.Begin();
        var mission = NpcMissionTable.Instance.GetMissionData(1)!;
        mission.MissionType = NpcMissionType.NoneEvade;
        Start(server, Beginner);
        var record = Victory();
        record.PlayerAnalytics!.AddAction(did, how);

        Assert.That(End(server, record)["MATCH_RESULT"]!["MISSION_REWARDABLE"] != null, Is.EqualTo(isPaid));
        mission.MissionType = NpcMissionType.Win;
    }

    [Test]
    public void WhoeverOnlyTrainsIsPaidOnceByHisCoachAndByNobodyElse()
    {
        using var server = new TestServer();
        server.Begin();
        Assert.That(GoalTests.Complete(server, Practised), Is.Not.Zero, "he has not trained yet");
        server.StartMatch("ArcadeMatch/requestGameStart", ("NPC_ID", Partner), ("MISSION_LEVEL", 0));
        var record = Victory();
        record.NpcID = Partner;

        var answer = End(server, record);

        Assert.That(((int)answer["RESULT"], answer["MATCH_RESULT"], answer["USER_DATA"]), Is.EqualTo((0, (JsonData?)null, (JsonData?)null)));
        Assert.That(Start(server, Champion), Is.False, "it is no place on the ladder");
        Assert.That((int)GoalTests.Complete(server, Practised), Is.Zero);
        Assert.That((int)GoalTests.Complete(server, Practised), Is.Not.Zero);
    }

    [Test]
    public void MatchesThatCannotBeAreRefused()
    {
        using var server = new TestServer();
        server.Begin();
        var faults = new Action<ArcadeMatchAnalytics>[]
        {
            record => record.NpcID = Champion,
            record => record.CurrentRoundCount = 4,
            record => record.PlayedRoundTime = 62,
            record => record.PlayerCurrentHP = 101,
            record => record.CurrentRoundCount = 0,
            record => record.PlayedRoundTime = 50,
            record => record.Winner = (eWinnerType)77,
            record => record.PlayerAnalytics!.isKoDown = true,
            record => record.PlayerAnalytics!.jabHitCount = 100_000,
            record => record.PlayerAnalytics!.successfulAttacksCount = 0,
        };
        Start(server, Beginner);

        foreach (var fault in faults)
        {
            var record = Victory();
            fault(record);
            Assert.That((int)End(server, record)["RESULT"], Is.Not.Zero);
        }

        Assert.That((int)End(server, Victory())["RESULT"], Is.Zero, "the match itself still counts");
    }

    /// <summary>Whoever says that he has won and leaves is believed, but not before anybody could have.</summary>
    [TestCase(1, false)]
    [TestCase(30, true)]
    public void AVictoryThatIsToldEarlyTakesItsTime(int seconds, bool counts)
    {
        using var server = new TestServer();
        server.Begin();
        server.Send("ArcadeMatch/requestGameStart", ("NPC_ID", Beginner), ("MISSION_LEVEL", 1));
        server.Now += TimeSpan.FromSeconds(seconds);

        server.Send(ZRServiceAddress.url_requestAdWinSave);

        Assert.That(server.Account.Get<Server.Features.Matches.RunningMatch>().IsWon, Is.EqualTo(counts));
    }

    [Test]
    public void ADateThatIsPutBackTakesNoMatch()
    {
        using var server = new TestServer();
        server.Begin();
        server.Send("ArcadeMatch/requestGameStart", ("NPC_ID", Beginner), ("MISSION_LEVEL", 1));
        server.Now -= TimeSpan.FromMinutes(20);
        Assert.That((int)End(server, Victory())["RESULT"], Is.Not.Zero);

        server.Running += TimeSpan.FromSeconds(40);

        Assert.That((int)End(server, Victory())["RESULT"], Is.Zero);
    }

    /// <summary>Whatever the client says of it.</summary>
    [Test]
    public void TheServerCountsHowOftenOneGetsUp()
    {
        using var server = new TestServer();
        server.Begin();
        (ConstantTable.Items[ConstantsType.ImmediatelyDownRecoveryMaxCount], ConstantTable.Items[ConstantsType.DownRecoveryMoneyValue]) = (2, 10);
        bool GetUp() => (int)server.Send("MatchBase/requestDownRecovery", ("CURRENT_IMMEDIATELY_COUNT", 0))["RESULT"] == 0;
        Assert.That(GetUp(), Is.False, "no match runs");

        Start(server, Beginner);
        Assert.That(Enumerable.Range(0, 5).Count(_ => GetUp()), Is.EqualTo(2));
        Start(server, Beginner);
        Assert.That(GetUp(), Is.True, "each match begins anew");
    }

    [Test]
    public void WhoeverIsTiredDoesNotFight()
    {
        using var server = new TestServer();
        server.Begin();

        // 20 condition points for 3 each; matches that were left cost them too.
        // The first of a day is given back, as it may have been a power cut.
        Assert.That(Enumerable.Range(0, 9).Count(_ => Start(server, Beginner)), Is.EqualTo(7));
    }

    /// <summary>
    /// The first victory on the ladder of the week brings a box, also when the week ends meanwhile; a film brings another one, and never a third.
    /// </summary>
    [Test]
    public void AFilmOpensASecondBoxOnTheLadderOfTheWeek()
    {
        const int Film = 98, Third = 777;
        AdTable.Items[Film] = new() { ID = Film, Name = "WinningBonus", CooldownSecs = 60 };
        ArcadeNpcTable.Items[Third] = new() { NpcID = Third, Active = true, Level = 1, RequireAP = 3 };
        MatchRewardTable.Instance.Fill(new()
        {
            RewardGroup = [new() { RewardID = 1, RewardGroupID_1 = 1, RewardGroupRate_1 = 1 }],
            RewardItemGroup = [new() { GroupID = 1, RewardType = RewardTypes.REWARD_CASH, RewardValue = 5, RewardRate = 1 }],
        });
        using var server = new TestServer { Now = new(2026, 6, 7, 23, 59, 45, TimeSpan.Zero) };
        server.Begin();
        var week = server.Send("EventLeague/RequestEventLeague").ToObject<EventLeagueInfo>("EVENT_LEAGUE_INFO")!.EventID;
        var first = server.Send("EventLeague/RequestEventLeague").ToObject<List<EventLeagueNpc>>("EVENT_LEAGUE_NPC")!.First(npc => npc is { EventDifficulty: 1, EventNpcOrderNo: 1 }).EventNpcID;
        Assert.That(DrawAgain(Film), Is.False, "no box yet");

        Assert.That(server.StartMatch("EventLeague/requestGameStart", ("EVENT_ID", week), ("EVENT_DIFFICULTY", 1), ("EVENT_NPC_ID", first)), Is.True);
        var diamonds = server.Account.Holds(RewardTypes.REWARD_CASH);
        server.Send("EventLeague/requestGameResult", ("MATCH_ANALYTICS", Event(week, 1, first)));

        Assert.That((DrawAgain(0), DrawAgain(Film)), Is.EqualTo((false, true)), "the first names no film");
        server.Now += TimeSpan.FromMinutes(2);
        Assert.That(DrawAgain(Film), Is.False);
        Assert.That(server.Account.Holds(RewardTypes.REWARD_CASH) - diamonds, Is.EqualTo(10));
        AdTable.Items.Remove(Film);
        ArcadeNpcTable.Items.Remove(Third);
        MatchRewardTable.Instance.Release();

        bool DrawAgain(int film) => (int)server.Send("MatchBase/RequestRetryWinningBonus", ("AD_ID", film))["RESULT"]! == 0;
    }

    /// <summary>Who has a prize already gets what takes its place. Nobody is beaten in two difficulties at once.</summary>
    [Test]
    public void TheLadderOfTheWeekIsClimbedStepByStep()
    {
        int[] more = [771, 772, 773, 774];
        foreach (var npc in more)
            ArcadeNpcTable.Items[npc] = new() { NpcID = npc, Active = true, Level = 1, RequireAP = 1 };
        MatchRewardTable.Instance.Fill(new()
        {
            RewardGroup = [new() { RewardID = 1, RewardGroupID_1 = 1, RewardGroupRate_1 = 1 }],
            RewardItemGroup = [new() { GroupID = 1, RewardType = RewardTypes.REWARD_ITEM, RewardID = TestTables.PlasterItem, RewardValue = 1, RewardRate = 1,
                AlternateItemKind = RewardTypes.REWARD_CASH, AlternateValue = 5 }],
        });
        using var server = new TestServer();
        server.Begin();
        var ladder = server.Send("EventLeague/RequestEventLeague").ToObject<List<EventLeagueNpc>>("EVENT_LEAGUE_NPC")!.ToLookup(npc => npc.EventDifficulty, npc => npc.EventNpcID);

        var old = server.Send("EventLeague/requestGameStart", ("EVENT_ID", Calendar.At(SeasonKind.League, server.Account.Now).Number), ("EVENT_DIFFICULTY", 1), ("EVENT_NPC_ID", 999));
        var prizes = new[] { (1, 1), (1, 0), (1, 0), (1, 1), (2, 1) }.Select(step => Fight(step.Item1, ladder[(byte)step.Item1].ElementAt(step.Item2))).ToList();

        var beaten = server.Send("EventLeague/RequestEventLeague").ToObject<List<EventLeagueProgress>>("EVENT_LEAGUE_PROGRESS")?.ConvertAll(one => one.EventNpcID);
        more.ToList().ForEach(npc => ArcadeNpcTable.Items.Remove(npc));
        var later = server.Send("EventLeague/RequestEventLeague").ToObject<List<EventLeagueNpc>>("EVENT_LEAGUE_NPC")!.Select(npc => npc.EventNpcID);
        Assert.That(later, Is.EqualTo(ladder.SelectMany(difficulty => difficulty)).And.Unique, "all week, also when the arcade has other opponents since; and nobody stands there twice");
        MatchRewardTable.Instance.Release();
        Assert.That(prizes, Is.EqualTo(new[] { "closed", $"I{TestTables.PlasterItem}", "", "C0", "closed" }));
        Assert.That(beaten, Is.EqualTo(ladder[1].Take(2)), "he sees how far he has come");
        Assert.That((ExceptionCodes)(int)old["RESULT"]!, Is.EqualTo(ExceptionCodes.MATCH_LEAGUE_RESET), "somebody of last week");
        Assert.That((server.Account.Get<Bag>().Count(TestTables.PlasterItem), server.Account.Holds(RewardTypes.REWARD_CASH)), Is.EqualTo((1, 5L)));

        string Fight(int difficulty, int npc)
        {
            var week = Calendar.At(SeasonKind.League, server.Account.Now).Number;
            if (!server.StartMatch("EventLeague/requestGameStart", ("EVENT_ID", week), ("EVENT_DIFFICULTY", difficulty), ("EVENT_NPC_ID", npc)))
                return "closed";
            var result = server.Send("EventLeague/requestGameResult", ("MATCH_ANALYTICS", Event(week, difficulty, npc)))["MATCH_RESULT"]!;
            return string.Join(' ', JsonMapper.ToObject<MatchResult>(result.ToJson())!.WINNING_BONUS_REWARD_TABLE?.Select(prize => $"{prize.TYPE}{prize.ID}") ?? []);
        }
    }

    static EventMatchAnalytics Event(int week, int difficulty, int npc) => new()
    {
        EventID = week, EventDifficulty = (byte)difficulty, EventNpcID = npc, Winner = eWinnerType.PLAYER, CurrentRoundCount = 1, PlayedRoundTime = 30,
        PlayerCurrentHP = 100, PlayerMaxHP = 100, EnemyMaxHP = 100, PlayerAnalytics = new() { successfulAttacksCount = 9 }, EnemyAnalytics = new() { isKoDown = true },
    };

    internal static bool Start(TestServer server, int npc) => server.StartMatch("ArcadeMatch/requestGameStart", ("NPC_ID", npc), ("MISSION_LEVEL", 1));

    internal static JsonData End(TestPlayer player, ArcadeMatchAnalytics record) => player.Send("ArcadeMatch/requestGameResult", ("MATCH_ANALYTICS", record));

    internal static ArcadeMatchAnalytics Victory() => new()
    {
        NpcID = Beginner, Winner = eWinnerType.PLAYER, CurrentRoundCount = 1, PlayedRoundTime = 30,
        PlayerCurrentHP = 100, PlayerMaxHP = 100, EnemyMaxHP = 100, PlayerAnalytics = new() { successfulAttacksCount = 9 }, EnemyAnalytics = new() { isKoDown = true },
    };
}
