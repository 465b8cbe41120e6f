using Engine;

namespace Drive;

public sealed class NoticesTests
{
    /// <summary>When the player looks elsewhere, the game calls him once his box is ready.</summary>
    [Test]
    public void WhoeverLeavesTheWindowHearsOfHisBox()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        driver.EnterLobby();
        driver.Wait(1);

        // The first box opens at once, all others take hours.
        TimeBoxService.TimeBoxData!.Put(1, 101, TimeBoxSlotState.Progress, DateTime.UtcNow.Date.AddHours(36));
        var window = (ScriptedInput)Backend.input;
        window.isFocused = false;
        driver.Wait(0.2f);
        Assert.That(Services.notifications.scheduled.Select(notice => notice.id), Is.EqualTo(new[] { (int)NotificationGroupItemType.TimeBoxDeliveryEnd }));

        window.isFocused = true;
        driver.Wait(0.2f);
        Assert.That(Services.notifications.scheduled, Is.Empty);
    }
}
