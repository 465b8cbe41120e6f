using Engine;

namespace Drive;

public sealed class NoticesTests
{
    /// <summary>When the player looks elsewhere, the game calls him once his coach is done, also on the next day; until he is back the call stays on the screen.</summary>
    [Test]
    public void WhoeverLeavesTheWindowHearsOfHisCoach()
    {
        using var game = new DrivenGame(with: options => options with { Date = DrivenGame.Now.Date.AddDays(1).AddMinutes(-6) });
        var driver = game.Driver;
        driver.EnterLobby();
        driver.CloseGreetings();

        QuorinsNotification.MidnightAllowNotification(true);
        // The first lesson takes ten minutes.
        TrainingManager.instance.WorkStart(0, 0, isCash: false, 1, (_, _) => { });
        driver.WaitUntil(() => TrainingManager.instance.GetWorkingList().Any(), () => "the coach does not begin");
        driver.LooksHere = false;
        driver.Wait(0.2f);
        Assert.That(Notices(), Does.Contain((int)NotificationGroupItemType.SkillTrainingEnd));

        Clock.SkipTime(TimeSpan.FromMinutes(6));
        driver.WaitUntil(() => !GameManager.IsDayTurning, () => "the new day does not begin");
        driver.Wait(0.2f);
        Assert.That(Notices(), Does.Contain((int)NotificationGroupItemType.SkillTrainingEnd));

        Clock.SkipTime(TimeSpan.FromMinutes(5));
        driver.Wait(10);
        Assert.That(driver.Sees("NoticeToast"));

        driver.LooksHere = true;
        driver.WaitUntilGone("NoticeToast");
        Assert.That(Services.notifications.scheduled, Is.Empty);

        for (var id = 1; id <= 5; id++)
            Services.notifications.Schedule(id, "Gym", "Something is over", 1);
        driver.WaitFor("5 things are waiting for you.");

        static IEnumerable<int> Notices() => Services.notifications.scheduled.Select(notice => notice.id);
    }

    /// <summary>What whoever runs the server has written for all.</summary>
    [Test]
    public void AnUrgentNoticeOpensInTheLobbyOnce()
    {
        var home = Directory.CreateTempSubdirectory("notice-").FullName;
        Directory.CreateDirectory(Path.Combine(home, "server"));
        File.WriteAllText(Path.Combine(home, "server", "notice.txt"), "Moving day\n\nThe gym is closed for an hour.\n");
        var seen = new List<bool>();
        for (var start = 0; start < 2; start++)
        {
            using var game = new DrivenGame(home: home);
            game.EnterLobby();
            game.Driver.Wait(3);
            seen.Add(game.Driver.Sees("WebviewPopup"));
        }
        Directory.Delete(home, recursive: true);
        Assert.That(seen, Is.EqualTo(new[] { true, false }));
    }

    [Test]
    public void SeenGearIsNoNewsAnyMore()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        game.EnterLobby();
        driver.CloseGreetings();
        var gloves = AccountDataManager.UserData!.MainCharacterData!.GetEquippedAllGearItemList()[0];
        NotificationManager.Equipments.Set(gloves);
        driver.Press("Ways/Gear");
        driver.WaitFor("GearEnterPanel");
        driver.Wait(1);
        driver.GoBack(to: "MainPanel");
        Assert.That(NotificationManager.Equipments.IsNotificationSet(gloves), Is.False);
    }

    [Test]
    public void EachEntryBeginsWithOtherNews()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        HashSet<string> lines = [];
        for (var entry = 1; entry <= 3; entry++)
        {
            driver.EnterLobby();
            driver.WaitUntil(() => driver.TextOf("News/_label").Length > 0, () => "nobody tells any news");
            Assert.That(lines.Add(driver.TextOf("News/_label")), $"entry {entry} repeats its news");
            QuorinsKitController.Instance.Restart();
            driver.WaitUntilGone("MainPanel");
        }
    }
}
