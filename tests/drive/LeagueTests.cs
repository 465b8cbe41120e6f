using Engine;

namespace Drive;

public sealed class LeagueTests
{
    [Test]
    public void TheLeagueFindsSomebodyAndLeadsBackToTheLobby()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        game.BeginLeagueMatch();
        driver.GoBack(to: "Foot/giveUp");
        driver.Press("Foot/giveUp");
        driver.Press("NextButton");

        // Whoever lost gets advice from his corner.
        driver.Press("Go on");
        driver.WaitFor("MainPanel");
    }

    /// <summary>Whoever got up for a film watches it after the match. When the device goes out meanwhile, he has won all the same.</summary>
    [Test]
    public void AVictoryIsSafeBeforeTheFilmThatItOwes()
    {
        var home = Directory.CreateTempSubdirectory("film-").FullName;
        try
        {
            using (var game = new DrivenGame(home: home))
            {
                var isFilmed = false;
                game.BeginLeagueMatch();
                AdManager.instance.Refresh(JsonData.Parse($$"""{"AD_INFO_LIST":[{"ID":{{AdTable.Instance.Get(GameManager.RecoveryAd)!.ID}},"Value":1}]}"""));
                Services.film.onOpened += () => isFilmed = true;
                Clock.SkipTime(TimeSpan.FromSeconds(20));
                GameManager.ForceEndGameV2(win: true, ko: true);
                game.Driver.WaitUntil(() => isFilmed, () => "no film begins");
            }

            using (var game = new DrivenGame(home: home))
            {
                game.EnterOpenLobby();
                Assert.That(AccountDataManager.UserData!.LeaderScore, Is.Positive);
            }
        }
        finally
        {
            Directory.Delete(home, recursive: true);
        }
    }

    /// <summary>The player wins, closes the program, and comes back after the week is over: his place has brought something.</summary>
    [Test]
    public void AWeekEndsWithAPlaceAndAReward()
    {
        var home = Directory.CreateTempSubdirectory("league-").FullName;
        try
        {
            using (var game = new DrivenGame(home: home))
            {
                game.BeginLeagueMatch();
                DriveScript.Follow(game.Driver, "decide win");
                game.Driver.Press("NextButton");
                game.Driver.WaitFor("MainPanel");
                Assert.That(AccountDataManager.UserData!.LeaderScore, Is.Positive);
            }

            using (var game = new DrivenGame(home: home))
            {
                game.EnterOpenLobby();
                game.Driver.CloseGreetings();
                Assert.That(AccountDataManager.UserData!.LeaderScore, Is.Positive);
                // Rewards that nobody takes for three days go to the mail.
                Clock.SkipTime(DivisionLeagueManager.instance.NextDivisionRankingRemainTime + TimeSpan.FromHours(1));
                game.Driver.EnterAgain();
                game.Driver.WaitUntil(() => DivisionLeagueManager.instance.RewardList is { Count: > 0 }, () => "the week has brought nothing");
            }
        }
        finally
        {
            Directory.Delete(home, recursive: true);
        }
    }
}
