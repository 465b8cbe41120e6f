namespace Drive;

/// <summary>What a boxer becomes a master of.</summary>
public sealed class MasteryTests
{
    [Test]
    public void WhoeverCantWaitForAMasteryPaysForItAndUsesIt()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        game.EnterOpenLobby();
        driver.CloseGreetings();
        GameManager.Goto("CharacterMastery");
        driver.WaitFor("CharacterMasteryPanel");
        driver.Press("openNow");
        driver.Press("detail/select");
        driver.WaitFor("detail/used");
        Assert.That(driver.Sees("openNow"), Is.False);
    }
}
