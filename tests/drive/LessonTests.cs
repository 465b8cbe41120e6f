namespace Drive;

/// <summary>A new player learns to box before he makes a boxer.</summary>
public sealed class LessonTests
{
    [Test]
    public void WhoDoesWhatTheCardsSayFinishesTheLesson()
    {
        using var game = new DrivenGame();
        foreach (var line in File.ReadLines(Path.Combine(TestContext.CurrentContext.TestDirectory, "lesson.drive")))
            DriveScript.Follow(game.Driver, line);
    }

    [TestCase("en", 800, 600)]
    [TestCase("ko", 1280, 720)]
    public void TheCardsCanBeReadAndTheLessonLeft(string language, int width, int height)
    {
        using var game = new DrivenGame(width: width, height: height, language: language);
        var driver = game.Driver;
        foreach (var next in new[] { "Foot/_btnOK", "Guest/loginButton", "touchInput/Start" })
            driver.Press(next);
        driver.WaitFor("TutorialIntroPanel");
        driver.Wait(1);
        Assert.That(TextFaults.Of(width, height), Is.Empty);
        driver.Press("TutorialIntroPanel/skip");
        driver.WaitFor("LessonJab");
        driver.Wait(0.5f);
        Assert.That(TextFaults.Of(width, height), Is.Empty);

        driver.Press("pauseButton");
        driver.Press("Foot/_btnOK");
        driver.WaitFor("characterName");
    }
}
