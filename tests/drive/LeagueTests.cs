using Engine;

namespace Drive;

public sealed class LeagueTests
{
    [Test]
    public void TheLeagueFindsSomebodyAndLeadsBackToTheLobby()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        game.EnterOpenLobby();
        driver.Wait(1);
        driver.Press("MainPanel/League");
        driver.Press("League/found/start");
        driver.Press("IntroPlayerPanel/_skipButton");
        driver.WaitUntil(() => GameManager.rounding, () => "the first round does not begin");
        driver.Type(Key.Escape);
        driver.Press("Foot/giveUp");
        driver.Press("NextButton");
        driver.WaitFor("MainPanel");
    }
}
