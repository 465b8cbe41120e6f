using Engine;

namespace Drive;

/// <summary>A victory belongs to the player from the last bell on, whatever becomes of line, server and program.</summary>
public sealed class KeptResultTests
{
    const string Result = "/ChallengerMatch/requestGameResult";

    string _home = "";

    [SetUp]
    public void Begin() => _home = Directory.CreateTempSubdirectory("result-").FullName;

    [TearDown]
    public void End() => Directory.Delete(_home, recursive: true);

    /// <param name="counts">The server has taken the result, and its answer gets lost. Else it hears of nothing after the bell.</param>
    /// <param name="ends">The program ends while the winner is honoured. Else the player tries again, and then goes to the title.</param>
    [TestCase(true, false)]
    [TestCase(false, true)]
    [TestCase(false, false)]
    public void AVictoryOutlivesTheLine(bool counts, bool ends)
    {
        using var server = new SilentServer();
        using (var game = new DrivenGame(home: _home))
        {
            var driver = game.Driver;
            game.BeginLeagueMatch();
            if (counts)
                server.KeepAnswer(Result);
            else
                server.KeepSilent("", times: int.MaxValue);
            DrivenGame.Win();
            if (counts)
                driver.WaitUntil(() => server.HasKeptAnswer, () => "the match does not end");
            for (var tries = 0; !counts && !ends && tries < 9; tries++)
            {
                driver.WaitFor("Foot/_btnNo");
                driver.Press(tries < 8 ? "Foot/_btnYes" : "Foot/_btnNo");
            }
            driver.WaitUntil(() => GameManager.match is not { isPlayingPreGameResult: false }, () => "the match does not end");
            driver.Wait(1);
        }

        server.KeepSilent("-", times: 0);
        using (var game = new DrivenGame(home: _home, with: options => options with { Date = DrivenGame.Now.AddDays(9) }))
        {
            // The new level comes first.
            game.EnterLobby();
            game.Driver.Press("OK");
            game.Driver.WaitFor("Your last match counts");
            Assert.That(AccountDataManager.UserData!.LeaderScore, Is.Positive);
            game.Driver.EnterAgain();
            game.Driver.Wait(2);
            Assert.That(game.Driver.Sees("Your last match counts"), Is.False, "it counts once");
        }
    }
}
