using Engine;
using Microsoft.Data.Sqlite;

namespace Drive;

/// <summary>The leagues of the best from phase to phase. The program is closed in each of them, and nothing is lost by it.</summary>
public sealed class SpecialLeagueTests
{
    string _home = "";
    TimeSpan _later;

    static MasterLeagueManager Masters => MasterLeagueManager.instance;

    static RivalLeagueManager Rivals => RivalLeagueManager.Instance;

    static EventLeagueManager Ladder => EventLeagueManager.instance;

    [SetUp]
    public void Begin() => (_home, _later) = (Directory.CreateTempSubdirectory("special-league-").FullName, TimeSpan.Zero);

    [TearDown]
    public void End() => Directory.Delete(_home, recursive: true);

    [Test]
    public void AVoteOfTheMasterLeagueOutlivesItsPhases()
    {
        var season = 0;
        Visit(_ => MoveTo(eMasterLeagueState.READY));
        GrowUp();
        Visit(driver =>
        {
            EnterHub(driver, eMasterLeagueState.READY);
            season = Masters.CurrentMasterLeagueSeason;
            MoveTo(eMasterLeagueState.PRELIMINARY_READY);
        });
        Visit(driver =>
        {
            EnterHub(driver, eMasterLeagueState.PRELIMINARY_READY);
            driver.Press("votes");
            driver.Press("_ballot/two");
            driver.Press("_ballot/_predictionPriceItem");
            driver.WaitUntil(() => Pick(season) != 0, () => "nobody heard the vote");
            MoveTo(eMasterLeagueState.PRELIMINARY_PLAY);
        });
        Visit(driver =>
        {
            EnterHub(driver, eMasterLeagueState.PRELIMINARY_PLAY);
            Assert.That(Pick(season), Is.Not.Zero);
            MoveTo(eMasterLeagueState.FINAL_READY);
            _later += TimeSpan.FromHours(1);
        });
        Visit(driver =>
        {
            EnterHub(driver, eMasterLeagueState.FINAL_READY);
            driver.Press("votes");

            // The votes arrive a moment later, and open the page of the phase that runs.
            driver.WaitUntil(
                () =>
                {
                    driver.Press("firstTab");
                    driver.Wait(1);
                    return driver.Sees("_ballot/_btnResult");
                },
                () => "no prize for the vote");
            driver.Press("_ballot/_btnResult");
            driver.WaitUntil(() => !Masters.IsPredictionRewardWaiting, () => "the prize stays there");
            MoveTo(eMasterLeagueState.FINAL_PLAY);
        });
        Visit(driver =>
        {
            EnterHub(driver, eMasterLeagueState.FINAL_PLAY);
            Assert.That(Masters.IsPredictionRewardWaiting, Is.False, "it was paid once");
            _later += Masters.CurrentStateEnd - CommonUtil.UTCNow + TimeSpan.FromHours(1);
        });
        Visit(driver =>
        {
            EnterHub(driver, eMasterLeagueState.READY);
            Assert.That(Masters.CurrentMasterLeagueSeason, Is.EqualTo(season + 1));
        });
    }

    /// <summary>Nobody closes the program, nor leaves the hall.</summary>
    [Test]
    public void TheHallFollowsTheSeason()
    {
        Visit(_ => MoveTo(eMasterLeagueState.READY));
        GrowUp();
        Visit(driver =>
        {
            EnterHub(driver, eMasterLeagueState.READY);
            var season = Masters.CurrentMasterLeagueSeason;
            foreach (var phase in new[]
            {
                eMasterLeagueState.PRELIMINARY_READY, eMasterLeagueState.PRELIMINARY_PLAY, eMasterLeagueState.FINAL_READY, eMasterLeagueState.FINAL_PLAY, eMasterLeagueState.READY,
            })
            {
                Clock.SkipTime(Masters.CurrentStateEnd - CommonUtil.UTCNow + TimeSpan.FromMinutes(5));
                var title = StringTable.Instance.GetItem($"MasterPhase_{phase}");
                driver.WaitUntil(() => driver.Sees("MasterLeagueHubPanel/Sheet/_title") && driver.TextOf("MasterLeagueHubPanel/Sheet/_title") == title, () => $"the hall does not tell of {phase}");
                Assert.That(Masters.CurrentStateEnd, Is.GreaterThan(CommonUtil.UTCNow));
                driver.CloseGreetings();
            }
            Assert.That(Masters.CurrentMasterLeagueSeason, Is.EqualTo(season + 1));
        });
    }

    [Test]
    public void RivalsStayUntilTheSeasonEnds()
    {
        var (season, rivals) = (0, new List<long>());
        Visit(_ => { });
        GrowUp();
        Visit(driver =>
        {
            OpenRivals(driver);
            (season, rivals) = (Rivals.INFO.CurrentLeagueIndex, Group());
            driver.Press("_buttonNext");
            driver.WaitFor("RivalGameTargetSelectPanel");
        });
        Visit(driver =>
        {
            OpenRivals(driver);
            Assert.That((Rivals.INFO.CurrentLeagueIndex, rivals.Count > 1), Is.EqualTo((season, true)));
            Assert.That(Group(), Is.EquivalentTo(rivals));
            _later += Rivals.INFO.RivalLeagueFinishTime - CommonUtil.UTCNow + TimeSpan.FromHours(1);
        });
        Visit(driver =>
        {
            OpenRivals(driver);
            Assert.That(Rivals.INFO.CurrentLeagueIndex, Is.EqualTo(season + 1));
        });
    }

    [Test]
    public void WhomThePlayerChoseOnTheLadderHeMeetsAfterMidnightToo()
    {
        Visit(_ => _later += Ladder.selectedEventLeagueInfo!.EventEndDate.AddDays(-1) < CommonUtil.UTCNow ? TimeSpan.FromDays(1) : default);
        GrowUp();
        Visit(driver =>
        {
            DriveScript.Follow(driver, "go EventDifficultySelectMode");
            driver.Press("EventDifficultySelectPanel/Sheet/Action");
            var first = Ladder.selectedNpcId;
            driver.Press("start");
            driver.Press("IntroPlayerPanel/_skipButton");
            driver.WaitUntil(() => GameManager.rounding, () => "the first round does not begin");
            DriveScript.Follow(driver, "decide win");
            driver.Press("_reward/_box");
            driver.Press("_buttonRoot/ok");
            driver.Press("NextButton");
            driver.WaitFor("EventDifficultySelectPanel");
            Assert.That((Ladder.selectedNpcId != first, Ladder.IsClearNpc(first)), Is.EqualTo((true, true)));
            driver.Press("npc1");
            Clock.SkipTime(CommonUtil.UTCNow.Date.AddDays(1).AddMinutes(1) - CommonUtil.UTCNow);
            driver.CloseGreetings();
            Assert.That(Ladder.selectedNpcId, Is.EqualTo(first));
        });
    }

    static List<long> Group() => Rivals.MyGradeRankerList.ConvertAll(one => one.MemberIndex);

    static long Pick(int season) => Masters.GetPredictionMemberIndex(season, eMasterLeagueState.PRELIMINARY_READY);

    /// <summary>To the first hour of a phase, of the next season when it is over in this one.</summary>
    void MoveTo(eMasterLeagueState state)
    {
        var schedule = Masters.CurrentMasterLeagueScheduleInfo!;
        var start = state switch
        {
            eMasterLeagueState.READY => schedule.StartDate,
            eMasterLeagueState.PRELIMINARY_READY => schedule.PreliminaryReadyStartDate,
            eMasterLeagueState.PRELIMINARY_PLAY => schedule.PreliminaryPlayStartDate,
            eMasterLeagueState.FINAL_READY => schedule.FinalReadyStartDate,
            _ => schedule.FinalPlayStartDate,
        };
        if (start < CommonUtil.UTCNow)
            start += schedule.EndDate - schedule.StartDate;
        _later += start - CommonUtil.UTCNow + TimeSpan.FromHours(1);
    }

    static void EnterHub(Driver driver, eMasterLeagueState state)
    {
        OpenMatches(driver);
        driver.Press("Master");
        driver.WaitFor("MasterLeagueHubPanel");
        driver.WaitUntil(() => Masters.CurrentMasterLeagueState == state, () => $"it is {Masters.CurrentMasterLeagueState}");
        driver.CloseGreetings();
    }

    static void OpenMatches(Driver driver)
    {
        driver.Press("NextFight/More");
        driver.WaitFor("SelectMatchPanel");

        // Its gates ask the server who may pass.
        driver.Wait(1);
    }

    static void OpenRivals(Driver driver)
    {
        OpenMatches(driver);
        driver.Press("Rival");
        driver.WaitFor("RivalLeagueMemberListPanel");
    }

    /// <summary>Comes into the lobby, does something, and closes the program there.</summary>
    void Visit(Action<Driver> what)
    {
        using var game = new DrivenGame(home: _home, with: options => options with { Date = DrivenGame.Now + _later });
        game.EnterOpenLobby();
        game.Driver.CloseGreetings();
        what(game.Driver);
    }

    /// <summary>Months of matches in a moment: both leagues let him in.</summary>
    void GrowUp()
    {
        using var store = new SqliteConnection($"Data Source={Path.Combine(_home, "server", "accounts.db")};Pooling=False");
        store.Open();
        using var change = store.CreateCommand();
        change.CommandText = """
            insert or replace into records select member, 'Achieved', '{"Rewarded":[10007,10014,10030,12030]}' from records where name = 'ProfileData';
            update records set data = json_set(data, '$.Level', 30, '$.Score', 3200) where name = 'ProfileData';
            """;
        Assert.That(change.ExecuteNonQuery(), Is.Positive);
    }
}
