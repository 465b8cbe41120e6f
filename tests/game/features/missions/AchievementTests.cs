/*
 * Plays wins and other counters into the game client and checks which achievement requests reach
 * the test server, and what AchievementManager then holds as finished, rewarded or badged. Start
 * fills the static AchievementTable with four goals before the test body runs, and a test that
 * needs others adds them before it calls Login. Login sets the win counter, hands the manager the
 * rewarded goals and runs the client. After that a test usually moves a counter with Count,
 * reports a deed through Deeds and runs the client again so that requests and answers can pass.
 * The table, the play log and the manager are shared static state, so the order of these steps
 * matters.
 */
using Game.Tests.Net;
using static Rules.Wire.ZRServiceAddress;

namespace Game.Tests.Features;

public sealed class AchievementTests : ClientTests
{
    /// <summary>
    /// Three of them form a chain through UnlockID: 20 opens 21, and 21 opens 23. ByHand stands
    /// outside it and has the same target as EightWins, so eight wins reach both and only the way
    /// of taking them differs.
    /// </summary>
    const int EightWins = 20, Successor = 21, ByHand = 22, Never = 23;

    static AchievementManager Goals => AchievementManager.instance;

    /// <summary>
    /// Evaluated anew at each use, so it shows the calls made up to that moment. A line is the
    /// method name from the path and the id or list of ids from whichever of the three keys the
    /// body has, such as "RequestAchievementComplete 20" or "RequestAchievementCompleteList
    /// [20,1000]".
    /// </summary>
    IEnumerable<string> Asked => _client.server.calls.Where(call => call.Path.StartsWith("Achievement/RequestAchievement", StringComparison.Ordinal))
        .Select(call => $"{call.Path.Split('/')[1]} {(call.Body["ACHIEVEMENT_ID"] ?? call.Body["ACHIEVEMENT_LIST"] ?? call.Body["ACHIEVEMENT_IDLIST"])!.ToJson()}");

    [SetUp]
    public void Start()
    {
        _client.server.GrantAll();
        Add(EightWins, "8");
        Add(Successor, "100", after: EightWins);
        Add(ByHand, "8", AchievementSuccessType.MANUAL);
        Add(Never, "x", after: Successor);
    }

    [Test]
    public void AReachedGoalIsAskedForOnceAndOpensTheNext()
    {
        // Seven wins are one short of the target, so this first report must send nothing. Id 0 is
        // not in the table that Start fills and still has to count as unlocked.
        Login(wins: 7);
        Deeds.MatchDone(MatchType.CHALLENGER);
        Assert.That(Asked, Is.Empty);
        Assert.That((Goals.CanComplete(EightWins), Goals.IsUnlocked(EightWins), Goals.IsUnlocked(0)), Is.EqualTo((false, false, true)));

        // Between the report and the next run of the client the goal is finished but not rewarded,
        // and its successor cannot be had yet: GetAchievement gives null. Only the server's answer
        // moves both on.
        Count(8);
        Deeds.MatchDone(MatchType.CHALLENGER);
        Assert.That((Goals.IsFinished(EightWins), Goals.IsRewarded(EightWins), Goals.GetAchievement(Successor)), Is.EqualTo((true, false, default(Achievement))));
        _client.Run();
        Deeds.MatchDone(MatchType.CHALLENGER);
        _client.Run();

        // Two reports came with eight wins on the counter, yet one request is expected. The
        // successor starts from the whole counter, at 8 of 100, and not from zero. ByHand was
        // reached by the same wins but only lights its badge.
        Assert.That(Asked, Is.EqualTo(new[] { $"RequestAchievementComplete {EightWins}" }));
        Assert.That((Goals.IsRewarded(EightWins), Goals.GetAchievement(Successor)?.currentCount), Is.EqualTo((true, 8)));
        Assert.That((NotificationManager.Achievement.IsExist(ByHand), NotificationManager.Achievement.IsExist(EightWins)), Is.EqualTo((true, false)), "the player takes this one himself");
    }

    [Test]
    public void AfterTheLoginWhatIsReachedIsAskedForTogether()
    {
        // Forty extra goals and EightWins make 41 that are reached at login. ByHand is reached too
        // but is not asked for.
        foreach (var id in Enumerable.Range(1000, 40))
            Add(id, "1");
        Login(wins: 8);

        // Ids in a request are counted by their commas plus one, so a request for a single id
        // counts as 1. The 41 goals therefore leave as 40 and 1, which pins the largest list at
        // 40.
        Assert.That(Asked.Select(line => line.Count(c => c == ',') + 1), Is.EqualTo(new[] { 40, 1 }));
        Assert.That(Goals.IS_UPDATEPROGRESSALL_DONE, Is.True);
    }

    [Test]
    public void WhatTheServerDoesNotSeeReachedCostsNoOtherGoal()
    {
        Add(1000, "1");
        // Refuses the list as a whole and goal 1000 on its own, and grants the rest. The client
        // must then fall back from the list to single requests, so that 20 is still rewarded, and
        // register 1000 after its own refusal.
        _client.server.onRequest = (path, body) => $$"""{"RESULT":{{(path == url_requestAchievementCompleteList || body["ACHIEVEMENT_ID"]?.ToJson() == "1000" ? 65002 : 0)}}}""";
        Login(wins: 8);

        Assert.That(Asked, Is.EqualTo(new[]
        {
            "RequestAchievementCompleteList [20,1000]", "RequestAchievementComplete 20", "RequestAchievementComplete 1000", "RequestAchievementRegister 1000",
        }));
        Assert.That((Goals.IsRewarded(EightWins), Goals.IsRewarded(1000)), Is.EqualTo((true, false)));
    }

    [Test]
    public void WhoeverAsksAgainHearsTheSameAnswer()
    {
        Login(wins: 0);
        var heard = new List<string>();
        // With no wins the goal is not reached, and the caller hears code 65002. The assertion on
        // Asked allows one completion request for ByHand in the whole test, so this call must not
        // send one.
        Goals.RequestComplete(ByHand, (result, _, _) => heard.Add($"not now: {result.errorCode}"));
        Count(8);
        Deeds.MatchDone(MatchType.CHALLENGER);
        // Both calls come before the client runs, so the second finds the first still open. It
        // must join that request and hear its result, not send another or drop its callback.
        Goals.RequestComplete(ByHand, (result, _, _) => heard.Add($"first: {result.isSuccess}"));
        Goals.RequestComplete(ByHand, (result, _, _) => heard.Add($"second: {result.isSuccess}"));
        _client.Run();

        Assert.That(heard, Is.EqualTo(new[] { "not now: 65002", "first: True", "second: True" }));
        // EightWins is reached by the same wins and has a request of its own, so this looks for
        // exactly one line about ByHand instead of comparing the whole list.
        Assert.That(Asked, Has.One.EqualTo($"RequestAchievementComplete {ByHand}"));
    }

    /// <summary>The first request has left, and waits for nobody any more.</summary>
    [Test]
    public void WhatIsFoundAgainBeforeTheAnswerIsAskedForOnce()
    {
        Login(wins: 0);
        Count(8);
        // Returning null leaves the request without an answer, which keeps it open while the
        // second match is reported. The answer is given by hand below, after GrantAll has made the
        // server answer again, so a wrongly repeated request would show up in Asked.
        _client.server.onRequest = (_, _) => null;
        Deeds.MatchDone(MatchType.CHALLENGER);
        _client.Run();
        Deeds.MatchDone(MatchType.CHALLENGER);
        _client.server.GrantAll();
        _client.server.last.Answer("""{"RESULT":0}""");
        Run();

        Assert.That(Asked, Is.EqualTo(new[] { $"RequestAchievementComplete {EightWins}" }));
    }

    /// <summary>The server tells of the last one that it was paid, and of the first that it was not.</summary>
    [Test]
    public void AGapAmongFinishedGoalsIsAskedForUntilItCloses()
    {
        // With the counter at zero, EightWins cannot be asked for because of its wins. What
        // remains is the gap: it is unrewarded while its successor is rewarded. Login is not used,
        // since it can only pass goals that are rewarded.
        Count(0);
        List<AchievementStatus> told = [new() { AchievementID = EightWins }, new() { AchievementID = Successor, isRewarded = true }];
        _client.server.onRequest = (_, _) => """{"RESULT":65002}""";
        Goals.Init(new() { { AchievementManager.ACHIEVEMENTS, told } });
        Run();
        // Taken as a number now, while the server still refuses: one request so far. The first
        // ResolveConflicts asks again and is granted, which makes two. The second finds no gap and
        // must leave it at two.
        var before = Times();
        _client.server.GrantAll();
        Goals.ResolveConflicts();
        Run();
        Goals.ResolveConflicts();
        Run();

        Assert.That((before, Times(), Goals.IsRewarded(EightWins)), Is.EqualTo((1, 2, true)));

        int Times() => Asked.Count(line => line == $"RequestAchievementComplete {EightWins}");
    }

    /// <summary>
    /// Code 65002 stays silent, while code 1 gives one error. In both cases the goal stays reached
    /// and unrewarded, so it can still be asked for later.
    /// </summary>
    [TestCase(65002, 0)]
    [TestCase(1, 1)]
    public void OnlyRealFailuresAreTold(int code, int told)
    {
        Login(wins: 0);
        _client.server.onRequest = (_, _) => $$"""{"RESULT":{{code}}}""";
        Count(8);
        Deeds.MatchDone(MatchType.CHALLENGER);
        _client.Run();

        Assert.That(_client.errors, Has.Count.EqualTo(told));
        Assert.That((Goals.IsRewarded(EightWins), Goals.CanComplete(EightWins)), Is.EqualTo((false, true)));
    }

    /// <summary>
    /// Each case joins a request path with the goal type and the play log counter that its answer
    /// should bring up to date. A wrong pairing leaves the goal unreached even though its counter
    /// has moved.
    /// </summary>
    [TestCase(url_requestStatPurchase, AchievementType.TRAINING_TOTAL, PlayLogType.TrainingCount)]
    [TestCase(url_requestClanShopPurchase, AchievementType.USE_ITEMID_10006, PlayLogType.CLAN_COIN_USE_COUNT)]
    [TestCase(KnockOut.url_requestKnockoutShopPurchase, AchievementType.USE_ITEMID_10005, PlayLogType.KCOIN_USE_COUNT)]
    [TestCase(url_requestCompleteUpgradeAbility, AchievementType.SP_CONSUME_SUM, PlayLogType.SkillPointSpendCount)]
    [TestCase(url_requestTimeBoxOpen, AchievementType.OPEN_WAITCHEST, PlayLogType.TimeWaitRewardBoxOpenCount)]
    [TestCase(url_requestGearLevelup, AchievementType.GLOVE_LEVELUP_USE_COIN, PlayLogType.GLOVE_ENHANCE_CONSUME_COIN)]
    public void WhatARequestMovesIsLookedAtWithItsAnswer(string path, AchievementType type, PlayLogType counter)
    {
        // Replaces the chained entry from Start with one that has no predecessor and a target of
        // 1. It has to be in place before Login sets up the manager, and the counter moves only
        // after Login, so the look at login cannot be what finds it.
        AchievementTable.Items[Never] = new() { AchievementID = Never, AchievementType = type, AchievementValue = "1", UnlockID = -1, missionType = MissionType.ContinuousMission };
        Login(wins: 0);
        PlayLogManager.instance.RefreshPlayLog([new() { Type = counter, Value = 1 }]);

        Deeds.Answered(path, null, null);

        Assert.That(Goals.CanComplete(Never), Is.True);
    }

    /// <summary>Two stats at level 100, of any boxer.</summary>
    [TestCase(99, 100, 0)]
    [TestCase(100, 100, 1)]
    [TestCase(250, 0, 0)]
    public void TrainedStatsCountFromTheLevelThatIsWanted(int jab, int hook, int boxers)
    {
        // The goal reads the stats from the account's boxers, so the user data and the character
        // must exist before it is updated. With 99 and 100 one stat is short; with 250 and 0 the
        // surplus of one does not make up for the other.
        Login(wins: 0);
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna" } } });
        AccountDataManager.UserData!.InitPresetCharacterInfoList([new() { Character_id = 1, Main = true }]);
        var trained = new StatData();
        trained.UpdateStat(StatType.POWER_JAB, jab, 0);
        trained.UpdateStat(StatType.POWER_HOOK, hook, 0);
        AccountDataManager.UserData.GetCharacterData(1)!.GymStatData = trained;

        var goal = new Achievement(new() { AchievementType = AchievementType.TOTAL_CHARACTER_TARGET_LEVEL_GYMSTATS_KIND_2, SubCondition = "100", AchievementValue = "1" });
        goal.Update(isInit: true);

        Assert.That(goal.currentCount, Is.EqualTo(boxers));
    }

    /// <summary>A better grade will do, too.</summary>
    [TestCase(MatchResultGrade.B, 0)]
    [TestCase(MatchResultGrade.A, 1)]
    [TestCase(MatchResultGrade.S, 1)]
    public void AGradeIsWantedOfOneOpponent(MatchResultGrade reached, int done)
    {
        const int Him = 12;
        Login(wins: 0);
        // The play log keeps the grade as a number under the opponent's id as subtype, and the
        // goal names the same id in SubCondition. If the two differed, the goal would look at
        // another opponent.
        PlayLogManager.instance.RefreshPlayLog([new() { Type = PlayLogType.ArcadeRank, Subtype = Him, Value = (long)reached }]);

        var goal = new Achievement(new() { AchievementType = AchievementType.ARCADE_A_WINNING, AchievementValue = "1", SubCondition = $"{Him}" });
        goal.Update(isInit: true);

        // Only whether it counts at all is compared, so the test does not depend on how large the
        // count gets.
        Assert.That(goal.currentCount > 0 ? 1 : 0, Is.EqualTo(done));
    }

    [Test]
    public void WhatStandsBeforeAFinishedGoalIsFinishedToo()
    {
        // Only the last goal of the chain is given as rewarded. The manager has to follow UnlockID
        // back from 23 to 21 and 20 and hold those as rewarded too, without asking the server for
        // them.
        Login(wins: 0, rewarded: Never);

        Assert.That(new[] { EightWins, Successor, Never }.All(Goals.IsRewarded), Is.True);
        Assert.That(Asked, Is.Empty);
    }

    [Test]
    public void TheMissionForAllOthersCanBeTakenAfterALookAtThePage()
    {
        const int OfToday = 30, AllOfToday = 31;
        AchievementTable.Items[OfToday] = Mission(OfToday, AchievementType.CHALLENGER_WINNING_TOTAL, "2");
        AchievementTable.Items[AllOfToday] = Mission(AllOfToday, AchievementType.DAILY_MISSION_ALL_COMPLETED, "0");
        // The row is stored under today's weekday in UTC. The mission for all others stands in the
        // first slot, ahead of the one it depends on, and the slots left over are set to -1.
        var today = DailyMissionTable.Items[(int)CommonUtil.UTCNow.DayOfWeek] = new() { DayIdx = (int)CommonUtil.UTCNow.DayOfWeek, MissionId_1 = AllOfToday, MissionId_2 = OfToday };
        today.MissionId_3 = -1;
        today.MissionId_4 = -1;
        today.MissionId_5 = -1;
        today.MissionId_6 = -1;
        today.MissionId_7 = -1;
        today.MissionId_8 = -1;
        today.MissionId_9 = -1;
        today.MissionId_10 = -1;
        Login(wins: 0);
        Goals.InitDailyMission([]);
        Count(2);
        Deeds.MatchDone(MatchType.CHALLENGER);
        // The other mission is reached but not yet taken, and that is enough. The status list
        // below gives AllOfToday no value, and it must stay completable all the same.
        Assert.That(Goals.CanComplete(AllOfToday), Is.True);

        // The page asks the server how far each one is; it keeps no count of this one.
        Goals.InitDailyMission([new() { AchievementID = OfToday, StatusValue = 2 }, new() { AchievementID = AllOfToday }]);
        Assert.That((Goals.CanComplete(OfToday), Goals.CanComplete(AllOfToday), NotificationManager.Achievement.IsExist(AllOfToday)), Is.EqualTo((true, true, true)));
        DailyMissionTable.Instance.Release();

        static AchievementData Mission(int id, AchievementType type, string value) => new()
        {
            AchievementID = id, AchievementType = type, AchievementValue = value, SuccessType = AchievementSuccessType.MANUAL, UnlockID = -1, missionType = MissionType.DailyMission,
        };
    }

    [Test]
    public void AMissionThatDoesNotShowYetLightsNoBadge()
    {
        const int Repeats = 32;
        AchievementTable.Items[Repeats] = new()
        {
            AchievementID = Repeats, AchievementType = AchievementType.CHALLENGER_WINNING_TOTAL, AchievementValue = "2", SuccessType = AchievementSuccessType.MANUAL,
            UnlockID = EightWins, missionType = MissionType.RepeatMission,
        };
        // Two wins fill the repeating mission, but EightWins, which unlocks it, is still open. So
        // it can be completed by count while its badge stays dark.
        Login(wins: 2);
        Goals.InitRepeatMission([new() { AchievementID = Repeats, StatusValue = 2 }]);
        Assert.That((Goals.CanComplete(Repeats), NotificationManager.Achievement.IsExist(Repeats)), Is.EqualTo((true, false)));

        // Eight wins finish EightWins. The client is not run in between, so no answer is waited
        // for: a finished predecessor is enough to show the mission, even before its reward.
        Count(8);
        Deeds.MatchDone(MatchType.CHALLENGER);
        Goals.InitRepeatMission([new() { AchievementID = Repeats, StatusValue = 2 }]);
        Assert.That(NotificationManager.Achievement.IsExist(Repeats), Is.True);
    }

    [Test]
    public void EachNewLevelPays()
    {
        foreach (var level in Enumerable.Range(1, 4))
            AchievementTable.Items[40 + level] = new()
            {
                AchievementID = 40 + level, AchievementType = AchievementType.PLAYER_LEVEL, AchievementValue = $"{level}", UnlockID = -1, missionType = MissionType.ContinuousMission,
            };
        Login(wins: 0);
        // The level is set after Login, so the look at login does not see level 3. The goals are
        // then updated directly, which makes 41 to 43 reached and leaves 44 open.
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", Level = 3 } } });
        foreach (var level in Enumerable.Range(1, 4))
            Goals.GetAchievement(40 + level)!.Update(isInit: false);
        // The old level is left out and the new one is included: from 1 to 3 pays goals 42 and 43.
        // Goal 41 is reached but belongs to the old level.
        Goals.OnComplateLevelUpReward(1, 3);
        _client.Run();

        Assert.That(Asked, Is.EqualTo(new[] { "RequestAchievementComplete 42", "RequestAchievementComplete 43" }));
    }

    /// <summary>What is too much fills the next round, and may fill it at once.</summary>
    [TestCase(1, false)]
    [TestCase(2, true)]
    public void TheBadgeStaysWhileAMissionThatRepeatsIsFull(int left, bool expected)
    {
        const int Repeats = 33;
        Add(Repeats, "2", AchievementSuccessType.MANUAL);
        AchievementTable.Items[Repeats].missionType = MissionType.RepeatMission;
        Login(wins: 0);
        // The target is 2, so the mission starts with 3 or 4. Taking one round uses 2, and the
        // server reports the 1 or 2 left over; only 2 fills the next round and keeps the badge
        // lit.
        Goals.InitRepeatMission([new() { AchievementID = Repeats, StatusValue = 2 + left }]);
        Assert.That(NotificationManager.Achievement.IsExist(Repeats), Is.True);
        // Three dollar signs make three braces the mark of an inserted value, so the two closing
        // braces of the nested JSON can stand as plain text.
        _client.server.onRequest = (_, _) => $$$"""{"RESULT":0,"ACHIEVEMENT_DATA":{"AchievementID":{{{Repeats}}},"StatusValue":{{{left}}}}}""";
        Goals.RequestRepeatRewarded(Repeats, _ => { });
        _client.Run();

        Assert.That(NotificationManager.Achievement.IsExist(Repeats), Is.EqualTo(expected));
    }

    /// <summary>
    /// An entry with the same id is replaced. The default of -1 for the predecessor means that the
    /// goal is open from the start.
    /// </summary>
    static void Add(int id, string value, AchievementSuccessType how = AchievementSuccessType.AUTO, int after = -1) => AchievementTable.Items[id] = new()
    {
        AchievementID = id, AchievementType = AchievementType.CHALLENGER_WINNING_TOTAL, AchievementValue = value, SuccessType = how, UnlockID = after,
        missionType = MissionType.ContinuousMission,
    };

    /// <summary>
    /// The counter is set before Init, so wins passed here are already there when the manager first
    /// looks at its goals. Without further ids the manager starts with an empty list of
    /// achievements.
    /// </summary>
    void Login(int wins, params int[] rewarded)
    {
        Count(wins);
        Goals.Init(new() { { AchievementManager.ACHIEVEMENTS, rewarded.Select(id => new AchievementStatus { AchievementID = id, isRewarded = true }).ToList() } });
        Run();
    }

    /// <summary>
    /// Some steps follow only from the answer to the one before, as when a refused list leads to
    /// single requests. A fixed 30 rounds gives such chains time to end.
    /// </summary>
    void Run()
    {
        for (var i = 0; i < 30; i++)
            _client.Run();
    }

    /// <summary>
    /// Sets the total and does not add to it: after 7, Count(8) means one more win. Tests that play
    /// on after login report a match next, which makes the manager look at its goals.
    /// </summary>
    static void Count(int wins) => PlayLogManager.instance.RefreshPlayLog([new() { Type = PlayLogType.ChallengerMatchWinCount, Value = wins }]);
}
