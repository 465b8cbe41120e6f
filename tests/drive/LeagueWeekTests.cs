using Engine;
using Microsoft.Data.Sqlite;

namespace Drive;

/// <summary>A week of the league, as a player lives it. He closes the program in the middle of whatever he does, and loses nothing by it.</summary>
public sealed class LeagueWeekTests
{
    /// <summary>One win leads from here to the end of a tier that only a series leads out of.</summary>
    const int BeforeSeries = 885;

    /// <summary>Whoever has no room for another box is asked whether he fights all the same: in one way when a box is ready, and in another when none is.</summary>
    static readonly string[] _fightsWithoutBox = ["_button2", "RewardMessegePopup/Frame/Foot/go"];

    /// <summary>So long he rests between two fights, or his energy would end.</summary>
    static readonly TimeSpan _rest = TimeSpan.FromHours(1);

    string _home = "";
    TimeSpan _later;

    static long Energy => AccountDataManager.ConfigData!.CurrentStamina;

    static DivisionLeagueManager League => DivisionLeagueManager.instance;

    [SetUp]
    public void Begin() => (_home, _later) = (Directory.CreateTempSubdirectory("league-week-").FullName, TimeSpan.Zero);

    [TearDown]
    public void End() => Directory.Delete(_home, recursive: true);

    [Test]
    public void AWeekLosesNothingWhereverTheProgramIsClosed()
    {
        var (stars, energy, place) = (0L, 0L, 0);
        Visit("in a search", driver =>
        {
            (stars, energy) = (StarsOf(driver), Energy);
            driver.Press("MainPanel/League");
        });
        Visit("in the ring", driver =>
        {
            Assert.That((StarsOf(driver), Energy), Is.EqualTo((stars, energy)));
            EnterRing(driver);
        });
        Visit("after ten fights, on the result of the last", driver =>
        {
            Assert.That((StarsOf(driver), Energy), Is.EqualTo((stars, energy)), "it may have been a power cut");
            for (var n = 0; n < 10; n++)
            {
                if (n > 0)
                    LeaveResult(driver);
                EnterRing(driver);
                Decide(driver, win: n % 3 != 2);
                Assert.That(StarsOf(driver), n % 3 != 2 ? Is.GreaterThan(stars) : Is.LessThanOrEqualTo(stars), $"fight {n + 1}");
                stars = StarsOf(driver);
                Clock.SkipTime(_rest);
                _later += _rest;
            }
            place = League.curRanking!.MyRank;
        });

        _later += TimeSpan.FromDays(1);
        Visit("before the revenge", driver =>
        {
            Assert.That((StarsOf(driver), League.curRanking!.MyRank > 0), Is.EqualTo((stars, place > 0)));
            Assert.That(RevengeMatchManager.instance.DefenseLog, Is.Not.Empty, "nobody came while he was away");
            OpenRevenge(driver);
            var beaten = GameManager.searchedPlayerData?.MemberIDX;
            DriveScript.Follow(driver, "go LeaguePlayerSearch");
            driver.WaitFor("League/found/start");
            driver.GoBack("Revenge/found/start");
            Assert.That(GameManager.searchedPlayerData?.MemberIDX, Is.EqualTo(beaten), "he has looked at the league meanwhile");
            BeginRevenge(driver);
        });
        Visit("after the revenge", driver =>
        {
            OpenRevenge(driver);
            BeginRevenge(driver);
            Decide(driver, win: true);
            Assert.That(StarsOf(driver), Is.GreaterThan(stars));
            stars = StarsOf(driver);
        });
        Visit("", driver => Assert.That(StarsOf(driver), Is.EqualTo(stars)));
    }

    [Test]
    public void ASeriesLeadsOutOfATier()
    {
        var stars = 0L;
        Visit("before the first series", _ => { });
        SetStarPoints(BeforeSeries);
        Visit("when a series was opened", driver =>
        {
            OpenSeries(driver);
            LeaveResult(driver);
        });
        Visit("in the ring of the series", BeginSeries);
        Visit("when it is lost", driver =>
        {
            Assert.That(League.myTierGrade, Is.EqualTo(3));
            stars = StarsOf(driver);
            BeginSeries(driver);
            Decide(driver, win: false);
            FinishSeries(driver);
            Assert.That(StarsOf(driver), Is.LessThan(stars));
        });
        SetStarPoints(BeforeSeries);
        Visit("when another is won", driver =>
        {
            OpenSeries(driver);
            LeaveResult(driver);
            BeginSeries(driver);
            Decide(driver, win: true);
            FinishSeries(driver);
            Assert.That(League.myTierGrade, Is.EqualTo(4));
        });
    }

    /// <summary>Until it is over, matches of the league bring no star points. So whoever puts it off must find it again.</summary>
    [Test]
    public void ASeriesPutOffIsFoundAgain()
    {
        Visit("before the first series", _ => { });
        SetStarPoints(BeforeSeries);
        Visit("", driver =>
        {
            OpenSeries(driver);
            LeaveResult(driver);
            driver.Press("MainPanel/League");
            PutOff(driver);
            driver.Press("League/series/shown");
            PutOff(driver);
            driver.GoBack("MainPanel");
            driver.Wait(2);
            driver.CloseGreetings();
            DestinationTractionDataManager.instance.DoGuide(AlarmSequenceTable.Instance.AlarmSequenceStatus.Find(row => row.Type == "LeagueUpMatch")!.Set_DestinationTractionID);
            PutOff(driver);

            // The program stays open over midnight.
            Clock.SkipTime(TimeSpan.FromDays(1));
            driver.WaitUntil(() => !GameManager.IsDayTurning, () => "the day does not begin");
            driver.CloseGreetings();
            BeginSeries(driver);
            Decide(driver, win: true);
            FinishSeries(driver);
            Assert.That(League.myTierGrade, Is.EqualTo(4));
        });

        static void PutOff(Driver driver)
        {
            driver.Press("LeagueUpMatchGuidePopup/Frame/Foot/later");
            driver.WaitUntilGone("LeagueUpMatchGuidePopup");
        }
    }

    /// <summary>A season ends with it, while he fights. He stands so far up that he loses a part of his lead.</summary>
    [Test]
    public void TheEndOfTheWeekPaysOnce()
    {
        const int FarUp = 2640;
        var stars = 0L;
        Visit("for weeks", _ =>
        {
            var weeks = Enumerable.Range(0, 9).First(week => DivisionLeagueTable.Instance.isRankingReset(League.WeekIdx + week + 1));
            _later += League.NextDivisionRankingRemainTime + TimeSpan.FromDays(7 * weeks) - TimeSpan.FromMinutes(5);
        });
        SetStarPoints(FarUp);
        Visit("on the result of the week's last match", driver =>
        {
            driver.Press("MainPanel/League");
            driver.Press("_normalState/searchCost");
            driver.WaitFor("League/found/start");
            EnterRing(driver);
            Clock.SkipTime(TimeSpan.FromMinutes(5));
            Decide(driver, win: true);
            stars = League.curRanking!.MyData!.SCORE;
            Assert.That(stars, Is.GreaterThan(FarUp));
            driver.WaitFor($"Now {stars:N0}");
            _later += TimeSpan.FromHours(1);
        });
        var gold = 0L;
        Visit("on the first day of the next week, before he has read how the last one ended", driver =>
        {
            driver.WaitUntil(() => League.RewardList is { Count: > 0 }, () => "the week has brought nothing");
            Assert.That((League.prevRanking!.MyData!.SCORE, League.curRanking!.MyData!.SCORE), Is.EqualTo((stars, AccountDataManager.UserData!.LeaderScore)));
            Assert.That(AccountDataManager.UserData.LeaderScore, Is.LessThan(FarUp), "the new season has begun");
            gold = GoldOf();
        });
        Visit("after he has read it", driver =>
        {
            driver.WaitUntil(() => League.RewardList is { Count: > 0 }, () => "the week's pay is lost");
            Assert.That(GoldOf(), Is.EqualTo(gold), "nothing comes without a word");
            UIPopupUtil.ShowPopup("LeagueClosedPopup", League.GetLeagueClosedPopupIntent());
            driver.WaitUntil(() => GoldOf() > gold, () => "he is not paid");
        });
        Visit("", _ => Assert.That(League.RewardList, Is.Null, "it was paid once"));

        static long GoldOf() => AccountDataManager.WealthData!.money;
    }

    /// <summary>Comes into the lobby, does something, and closes the program there.</summary>
    void Visit(string end, Action<Driver> what)
    {
        TestContext.Out.WriteLine($"{DrivenGame.Now + _later:s} closed {end}");
        using var game = new DrivenGame(home: _home, with: options => options with { Date = DrivenGame.Now + _later });
        game.EnterOpenLobby();
        game.Driver.CloseGreetings();
        what(game.Driver);
    }

    /// <summary>Those of his own fights: now and then somebody comes for his revenge, also while he plays, and the log tells what that has moved.</summary>
    static long StarsOf(Driver driver)
    {
        var isTold = false;
        RevengeMatchManager.instance.RefreshMatchLog(() => isTold = true);
        driver.WaitUntil(() => isTold, () => "the log does not come");
        return AccountDataManager.UserData!.LeaderScore - RevengeMatchManager.instance.DefenseLog.Sum(match => match.LEADER_SCORE);
    }

    static void EnterRing(Driver driver)
    {
        // News may open in the moment in which he presses: he closes them and presses again.
        for (var tries = 2; !driver.Sees("League/found/start"); tries--)
        {
            try
            {
                FindOpponent(driver);
            }
            catch (DriveFault) when (tries > 0)
            {
                driver.CloseGreetings();
            }
        }
        driver.Press("League/found/start");
        WaitForBell(driver);
    }

    static void FindOpponent(Driver driver)
    {
        driver.Press("MainPanel/League");
        driver.WaitUntil(() => _fightsWithoutBox.Any(driver.Sees) || driver.Sees("League/found/start"),
            () => $"the league finds nobody; there is {GameManager.curSceneName} with {UIPopupManager.instance.CurPopup}");
        if (_fightsWithoutBox.FirstOrDefault(driver.Sees) is { } allTheSame)
            driver.Press(allTheSame);
        driver.WaitFor("League/found/start");
    }

    static void Decide(Driver driver, bool win)
    {
        DriveScript.Follow(driver, win ? "decide win" : "decide loss");
        driver.WaitFor("NextButton");
    }

    static void LeaveResult(Driver driver)
    {
        driver.Press("NextButton");

        // Whoever lost gets advice from his corner.
        driver.WaitUntil(() => driver.Sees("MainPanel") || driver.Sees("Go on"), () => "the result stays");
        if (driver.Sees("Go on"))
            driver.Press("Go on");
        driver.WaitFor("MainPanel");
        driver.CloseGreetings();
    }

    static void OpenRevenge(Driver driver)
    {
        driver.Press("NextFight/More");
        driver.Press("Defence log");
        driver.Press("_revengeButton");
        driver.WaitFor("Revenge/found/start");
        driver.WaitUntil(() => GameManager.sceneManager is { isDone: true }, () => "the way there does not end");
    }

    static void BeginRevenge(Driver driver)
    {
        driver.Press("Revenge/found/start");
        WaitForBell(driver);
    }

    static void OpenSeries(Driver driver)
    {
        EnterRing(driver);
        Decide(driver, win: true);
        Assert.That(LeagueUpManager.Instance.IS_PLAYING, Is.True);
    }

    static void BeginSeries(Driver driver)
    {
        driver.Press("MainPanel/League");
        driver.Press("Foot/fight");
        driver.Press($"{AccountDataManager.UserData!.MainCharacterID}");
        driver.Press("_btnFight");
        WaitForBell(driver);
    }

    static void FinishSeries(Driver driver)
    {
        driver.Press("NextButton");
        driver.Press("LeagueUpMatchTotalResultPanel/Sheet/Action");
        driver.WaitFor("MainPanel");
    }

    static void WaitForBell(Driver driver)
    {
        // Whoever lost to a challenger has a shield, and lowers it now.
        driver.WaitUntil(() => driver.Sees("CommonPopup/Frame/Foot/_btnYes") || driver.Sees("IntroPlayerPanel/_skipButton"), () => "nobody comes into the ring");
        if (driver.Sees("CommonPopup/Frame/Foot/_btnYes"))
            driver.Press("CommonPopup/Frame/Foot/_btnYes");
        driver.Press("IntroPlayerPanel/_skipButton");
        driver.WaitUntil(() => GameManager.rounding, () => "the first round does not begin");
    }

    /// <summary>Weeks of matches in a moment.</summary>
    void SetStarPoints(int points)
    {
        using var store = new SqliteConnection($"Data Source={Path.Combine(_home, "server", "accounts.db")};Pooling=False");
        store.Open();
        using var change = store.CreateCommand();
        change.CommandText = $"update records set data = json_set(data, '$.Score', {points}) where name = 'ProfileData'";
        Assert.That(change.ExecuteNonQuery(), Is.Positive);
    }
}
