using Engine;

namespace Drive;

public sealed class NoticesTests
{
    /// <summary>Once the first box is on its way, the player is asked; when he looks elsewhere, the game calls him.</summary>
    [Test]
    public void WhoeverLeavesTheWindowHearsOfHisBox()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        driver.EnterLobby();
        driver.Wait(1);
        driver.Press("CloseRewards");
        driver.Press("Slot1");
        driver.Press("btnRequestDelivery");
        driver.Press("AgreePopup/Frame/Foot/decline");
        driver.WaitUntilGone("AgreePopup");

        // The first box opens in seconds, all others take hours.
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
