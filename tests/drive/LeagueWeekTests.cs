using Engine;
using Microsoft.Data.Sqlite;

namespace Drive;

/// <summary>A player's way through some weeks of the league. He closes the program in the middle of whatever he does, and loses nothing by it.</summary>
public sealed class LeagueWeekTests
{
    /// <summary>One win leads from here to the end of a tier that only a series leads out of.</summary>
    const int BeforeSeries = 885;

    string _home = "";

    static long Stars => AccountDataManager.UserData!.LeaderScore;

    static long Energy => AccountDataManager.ConfigData!.CurrentStamina;

    [SetUp]
    public void Begin() => _home = Directory.CreateTempSubdirectory("league-week-").FullName;

    [TearDown]
    public void End() => Directory.Delete(_home, recursive: true);

    [Test]
    public void NothingIsLostWhereverTheProgramIsClosed()
    {
        var (stars, energy) = (0L, 0L);
        Visit("in a search", driver =>
        {
            (stars, energy) = (Stars, Energy);
            driver.Press("MainPanel/League");
        });
        Visit("in the ring", driver =>
        {
            Assert.That((Stars, Energy), Is.EqualTo((stars, energy)));
            EnterRing(driver);
        });
        Visit("when the match is decided", driver =>
        {
            Assert.That((Stars, Energy), Is.EqualTo((stars, energy)), "it may have been a power cut");
            EnterRing(driver);
            DriveScript.Follow(driver, "decide win");
            driver.WaitFor("NextButton");
            Assert.That(Stars, Is.GreaterThan(stars));
            stars = Stars;
        });
        Visit("after that", _ => Assert.That(Stars, Is.EqualTo(stars)));
    }

    [Test]
    public void ASeriesGoesOnWhereItWasLeft()
    {
        Visit("before it has fought", _ => { });
        SetStarPoints(BeforeSeries);
        Visit("before the series", driver =>
        {
            EnterRing(driver);
            DriveScript.Follow(driver, "decide win");
            driver.Press("NextButton");
            driver.WaitFor("MainPanel");
            Assert.That(LeagueUpManager.Instance.IS_PLAYING, Is.True);
        });
        Visit("in the ring of the series", BeginSeries);
        Visit("when it is lost", driver =>
        {
            var before = Stars;
            BeginSeries(driver);
            DriveScript.Follow(driver, "decide loss");
            FinishSeries(driver);
            Assert.That(Stars, Is.LessThan(before));
        });
        SetStarPoints(BeforeSeries);
        Visit("when it is won", driver =>
        {
            EnterRing(driver);
            DriveScript.Follow(driver, "decide win");
            driver.Press("NextButton");
            driver.WaitFor("MainPanel");
            driver.CloseGreetings();
            var tier = DivisionLeagueManager.instance.myTierGrade;
            BeginSeries(driver);
            DriveScript.Follow(driver, "decide win");
            FinishSeries(driver);
            Assert.That(DivisionLeagueManager.instance.myTierGrade, Is.EqualTo(tier + 1));
        });
    }

    /// <summary>Comes into the lobby, does something, and closes the program there.</summary>
    void Visit(string end, Action<Driver> what)
    {
        TestContext.Out.WriteLine($"closed {end}");
        using var game = new DrivenGame(home: _home);
        game.EnterOpenLobby();
        game.Driver.CloseGreetings();
        what(game.Driver);
    }

    static void EnterRing(Driver driver)
    {
        driver.Press("MainPanel/League");
        driver.Press("League/found/start");
        WaitForBell(driver);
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
