using Engine;

namespace Drive;

/// <summary>From the lobby into the ring and back, as a player does it.</summary>
public sealed class ArcadeTests
{
    [Test]
    public void APlayerFightsAnOpponentAndComesBack()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        game.EnterLobby();
        Enter(driver);

        Fight(driver);
        var won = GameManager.isPlayerWin;
        driver.WaitFor(won ? "spritePlayerWin" : "spritePlayerLose");
        driver.Press("NextButton");

        // Whoever was beaten has his last word on the map, before the next one speaks.
        if (won)
        {
            Assert.That(driver.TextOf("Hall1/beaten"), Is.EqualTo("1 of 3"));
            driver.WaitUntil(() => UIStorytelling.isPlaying, () => "the beaten one says nothing");
            driver.WaitUntil(
                () =>
                {
                    driver.Type(Key.Escape);
                    driver.Wait(1);
                    return Eyes("MainPanel");
                },
                () => "the stories do not end");
        }
        else
            ReadAdvice(driver);
        driver.Wait(0.5f);
        driver.GoBack(to: "MainPanel");

        // The coach was heard to the end, and may speak again; else no window of the lobby would ever come.
        driver.WaitUntil(() => !OutGameTutorialManager.instance.IsTeaching, () => "the coach never ends");
    }

    [Test]
    public void WhoeverGivesUpLosesAndMayTryAgain()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        driver.EnterLobby();
        Enter(driver);

        driver.WaitUntil(() => GameManager.rounding, () => "the first round does not begin");

        // An Escape that came too late to skip the way into the ring costs no pause. On a busy machine the opponent may have been quicker.
        driver.WaitUntil(() => !UIWaitResponse.waiting, () => "the server does not answer");
        Punches.attackHistory.Clear();
        var pauses = GameManager.RemainPauseCount;
        driver.Type(Key.Escape);
        driver.Press("Foot/resume");
        driver.WaitUntil(() => !GameManager.paused, () => "the match does not go on");
        Assert.That(GameManager.RemainPauseCount, Is.EqualTo(pauses), $"after {Punches.attackHistory.Count} punches");

        // Whoever has no pause left is told so. When he looks elsewhere the match waits for him all the same.
        driver.WaitUntil(
            () =>
            {
                GameManager.player!.Command(CommandID.Jab_L);
                return Punches.attackHistory.Count > 0;
            },
            () => "no punch is thrown");
        GameManager.RemainPauseCount = 0;
        driver.GoBack(to: "No pauses left in this match.");
        driver.LooksHere = false;
        driver.WaitFor("Foot/resume");
        driver.LooksHere = true;
        driver.Press("Foot/resume");
        driver.WaitUntil(() => !GameManager.paused, () => "the match does not go on");
        Assert.That(GameManager.RemainPauseCount, Is.Zero);
        GameManager.RemainPauseCount = pauses;

        driver.GoBack(to: "Foot/giveUp");
        driver.Press("Foot/giveUp");
        driver.Wait(0.3f);
        Assert.That(driver.TextOf("roundCountLabel"), Is.EqualTo("ROUND 1"), "no break follows");
        driver.WaitFor("spritePlayerLose");
        Assert.That(driver.TextOf("endTimeLabel"), Is.EqualTo("You gave up in round 1"));
        driver.Press("NextButton");
        ReadAdvice(driver);
    }

    [Test]
    public void WhoeverLosesTwiceFindsAnotherMatchInTheLobby()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        game.EnterOpenLobby();
        Enter(driver);
        DriveScript.Follow(driver, "decide loss");
        driver.Press("NextButton");
        ReadAdvice(driver);

        driver.Press("Arcade/start");
        driver.Press("IntroPlayerPanel/_skipButton");
        DriveScript.Follow(driver, "decide loss");
        driver.Press("NextButton");
        driver.Press("Go on");
        driver.WaitFor("MainPanel");
        Assert.That(driver.TextOf("fightTitle"), Is.EqualTo("League"));
    }

    /// <summary>Whoever lost gets advice from his corner, once anything is open to him that helps, and may try again.</summary>
    static void ReadAdvice(Driver driver)
    {
        if (ContentsUnlock.IsUnlock("Skill"))
            driver.Press("Go on");
        Assert.That(driver.TextOf("Arcade/_stageName"), Is.EqualTo("Opponent 1 of 45. Only a knock-out wins here."));
    }

    static void Enter(Driver driver)
    {
        driver.CloseGreetings();
        driver.Press("Fight");
        driver.Press("Arcade/start");
        driver.Press("IntroPlayerPanel/_skipButton");
    }

    /// <summary>Throws whatever the boxer has breath for, until somebody lies for good.</summary>
    static void Fight(Driver driver)
    {
        driver.Patience = 400;
        driver.WaitUntil(() =>
        {
            if (GameManager.rounding && GameManager.player is { curState: BoxerState.Idle } boxer && boxer.staminaGauge > 0.3f)
                driver.Type(Key.A);
            return Eyes("DetailRecordGameResultPanel");
        }, () => "the match does not end");
        driver.Patience = 15;
    }

    static bool Eyes(string name) => SceneObject.Find(name) is { isShown: true };
}
