using Game.Model;

namespace Drive;

public sealed class FriendsTests
{
    [Test]
    public void APlayerFindsAFriendAndGivesSomething()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        driver.EnterLobby();
        driver.Wait(1);

        driver.Press("Bar/Friends");
        driver.WaitFor("SocialPanel");
        driver.Press("FindButton");
        driver.Press("FindTab/input");
        driver.Type("redkite");
        driver.Press("searchButton");
        driver.Press("searchResult/ask");
        driver.Press("FriendsButton");
        driver.WaitUntil(() => driver.TextOf("FriendRow/nameLabel") == "RedKite", () => "the new friend does not show");

        driver.Press("dollarButton");
        driver.WaitUntil(() => AccountDataManager.WealthData?.SCoin > 0, () => "a gift brings nothing");

        // Back from a profile the same list shows.
        driver.Press("FriendRow");
        driver.WaitFor("ProfilePanel");
        driver.Wait(1);
        driver.Type(Engine.Key.Escape);
        driver.WaitFor("FriendRow");
    }
}
