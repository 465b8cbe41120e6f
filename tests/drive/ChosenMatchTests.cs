using Engine;

namespace Drive;

/// <summary>Matches that are chosen outside the arcade, from their way in to their result and back.</summary>
public sealed class ChosenMatchTests
{
    [Test]
    public void ARankerIsChallengedFromTheRanking()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        game.EnterOpenLobby();
        driver.Wait(1);
        driver.Press("NextFight/Ranking");
        driver.Press("_rankerMatchButton#1");
        driver.Press("Ranker/found/start");
        Win(driver);
        driver.WaitFor("LeaderBoardPanel");
    }

    [Test]
    public void TheLadderOfTheWeekLeadsToItsNextStep()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        game.EnterOpenLobby();
        driver.Wait(1);
        GameManager.Goto("EventDifficultySelectMode");
        driver.Press("Sheet/Action");
        driver.Press("Event/start");
        Win(driver);
        driver.WaitFor("EventDifficultySelectPanel");
        Assert.That(EventLeagueManager.instance.EventProgress, Has.Count.EqualTo(1));
    }

    static void Win(Driver driver)
    {
        driver.Press("IntroPlayerPanel/_skipButton");
        driver.WaitUntil(() => GameManager.rounding, () => "the first round does not begin");
        GameManager.ForceEndGameV2(win: true, ko: true);

        // A first victory brings a box, which lies over the result.
        driver.WaitUntil(() => driver.Sees("NextButton") || driver.Sees("_buttonRoot/ok"), () => "there is no result");
        if (driver.Sees("_buttonRoot/ok"))
            driver.Press("_buttonRoot/ok");
        driver.Press("NextButton");
    }
}
