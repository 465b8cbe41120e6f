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
        driver.CloseGreetings();
        driver.Press("NextFight/Ranking");
        driver.WaitFor("rankerMatchBtn#2");

        // Whoever is in the gym at this hour himself can't be challenged.
        var free = SceneObject.AllNamed("rankerMatchBtn").FindIndex(button => button.Get<UICustomButton>()!.isEnabled);
        driver.Press($"rankerMatchBtn#{free + 1}");
        driver.WaitFor("Ranker/found/start");
        driver.Wait(1);
        Assert.That(GameManager.enemy?.sceneObject.isShown, Is.True, "nobody stands there to be fought");
        driver.Press("Ranker/found/start");
        Win(driver);
        driver.WaitFor("LeaderBoardPanel");
    }

    static void Win(Driver driver)
    {
        driver.Press("IntroPlayerPanel/_skipButton");
        driver.WaitUntil(() => GameManager.rounding, () => "the first round does not begin");
        Assert.That(GameManager.searchedPlayerData?.PlayData?.evade_jab, Is.Positive, "he does not box by his own habits");
        DriveScript.Follow(driver, "decide win");
        driver.Press("NextButton");
    }
}
