using Engine;
using Game.Net;
using Game.UI.Widgets;

namespace Drive;

/// <summary>The shortest visit of a new player.</summary>
public sealed class LobbyTests
{
    [Test]
    public void AGuestComesToTheLobbyAndAlwaysBackToIt()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        game.EnterLobby();

        // At the end of the way the back key asks once, and takes no for an answer.
        driver.Wait(1);
        driver.WaitUntil(() => !UIWaitResponse.waiting, () => "the server owes an answer");
        driver.Type(Key.Escape);
        driver.Press("Foot/stay");
        driver.WaitUntilGone("ExitPopup");

        // What went wrong badly ends at the title, from where the game begins anew.
        QuorinsKitController.Instance.Restart();
        driver.WaitUntilGone("MainPanel");
        game.EnterLobby();
    }
}
