using Velmora.UI;

namespace Drive;

public sealed class MailTests
{
    [Test]
    public void APlayerTakesWhatTheLettersBring()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        driver.EnterLobby();
        driver.CloseGreetings();
        var gold = TessalyExtension.GetMoney("G", 0);

        driver.Press("Bar/Mail");
        driver.WaitFor("LetterRow");
        driver.Press("_receiveAllButton");
        driver.WaitUntil(() => !driver.Sees("Take it"), () => "letters stay");
        Assert.That(TessalyExtension.GetMoney("G", 0), Is.GreaterThan(gold));
    }
}
