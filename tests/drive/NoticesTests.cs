using Engine;

namespace Drive;

public sealed class NoticesTests
{
    /// <summary>When the player looks elsewhere, the game calls him once his box is ready; until he is back the call stays on the screen.</summary>
    [Test]
    public void WhoeverLeavesTheWindowHearsOfHisBox()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        driver.EnterLobby();
        driver.CloseGreetings();

        // The first box opens at once, all others take hours.
        TimeBoxService.timeBoxData!.Put(1, 101, TimeBoxSlotState.Progress, Clock.utcNow.Date.AddHours(36));
        driver.LooksHere = false;
        driver.Wait(0.2f);
        Assert.That(Services.notifications.scheduled.Select(notice => notice.id), Is.EqualTo(new[] { (int)NotificationGroupItemType.TimeBoxDeliveryEnd }));

        Clock.SkipTime(TimeSpan.FromHours(36));
        driver.Wait(10);
        Assert.That(driver.Sees("NoticeToast"));

        driver.LooksHere = true;
        driver.WaitUntilGone("NoticeToast");
        Assert.That(Services.notifications.scheduled, Is.Empty);

        for (var id = 1; id <= 5; id++)
            Services.notifications.Schedule(id, "Gym", "Something is over", 1);
        driver.WaitFor("5 things are waiting for you.");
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
