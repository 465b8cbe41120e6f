using Engine;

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
        driver.GoBack(to: "ExitPopup");
        driver.Press("Foot/stay");
        driver.WaitUntilGone("ExitPopup");

        // What went wrong badly ends at the title, from where the game begins anew.
        QuorinsKitController.Instance.Restart();
        driver.WaitUntilGone("MainPanel");
        game.EnterLobby();
    }

    /// <summary>Whoever presses while the lobby still asks for its news is heard: a click that meets a wait for the server is lost.</summary>
    [Test]
    public void TheLobbyTakesEachPressFromItsFirstMoment()
    {
        using var game = new DrivenGame();
        game.EnterLobby();
        var (frames, waits) = (0, 0);
        game.Driver.WaitUntil(() =>
        {
            waits += UIWaitResponse.waiting ? 1 : 0;
            return ++frames > 300;
        }, () => "");
        Assert.That(waits, Is.Zero);
    }

    [Test]
    public void AnotherNameCostsDiamonds()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        game.EnterLobby();
        driver.CloseGreetings();
        var diamonds = AccountDataManager.WealthData!.GetWealthAmount(AssetType.Cash);
        driver.Press("Bar/card");
        driver.Press("EditName");
        driver.Wait(0.5f);
        driver.Press("UINameChangePopup/Frame/_input");
        driver.Type("Kid Lantern");
        driver.Press("UINameChangePopup/Frame/check");
        driver.WaitUntil(() => SceneObject.Find("_submitBtn")?.Get<UICustomButton>() is { isEnabled: true }, () => "the name is not free");
        driver.Press("_submitBtn");
        driver.WaitUntilGone("UINameChangePopup");
        Assert.That((AccountDataManager.UserData!.Name, AccountDataManager.WealthData.GetWealthAmount(AssetType.Cash)), Is.EqualTo(("Kid Lantern", diamonds - 100)));
    }
}
