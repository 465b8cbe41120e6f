using Engine;

namespace Drive;

public sealed class FriendsTests
{
    [Test]
    public void APlayerFindsAFriendAndGivesSomething()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        driver.EnterLobby();
        driver.CloseGreetings();

        Befriend(driver, "RedKite");

        driver.Press("dollarButton");
        driver.WaitUntil(() => AccountDataManager.WealthData?.SCoin > 0, () => "a gift brings nothing");

        // Back from a profile the same list shows.
        driver.Press("FriendRow");
        driver.WaitFor("ProfilePanel");
        driver.GoBack(to: "FriendRow");

        // Who has points for a draw is asked whether he wants it, and not again with each gift.
        AccountDataManager.WealthData!.friendPoint = 105;
        QuorinsFriend.CheckUseInductionFriendPoint(before: 95);
        driver.WaitFor("A hundred friend points");
        UIPopupManager.instance.CloseAllPopup();
        QuorinsFriend.CheckUseInductionFriendPoint(before: 100);
        Assert.That(UIPopupManager.instance.hasPopup, Is.False);

        // Of those who rest each click offers another one.
        QuorinsFriend.Instance.Renew([.. new[] { "Abe", "Ben" }.Select((name, days) => new GameFriendInfo
        {
            friend_member_idx = 1 + days, friend_membername = name, friend_scroe = 9, last_login_date = CommonUtil.UTCNow.AddDays(-6 - days),
        })]);
        foreach (var name in new[] { "Abe", "Ben", "Abe" })
        {
            SceneObject.FindFirst<UISocialGameFriendsTab>()!.OnClickResting();
            Assert.That(driver.TextOf("RestFriendSendPopup/Frame/_name"), Does.Contain(name));
            UIPopupManager.instance.CloseAllPopup();
        }
    }

    [Test]
    public void WhoeverIsAcceptedOnHisProfileCanBeGivenSomethingThere()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        driver.EnterLobby();
        driver.CloseGreetings();
        driver.Press("Bar/Friends");
        driver.Press("InboxButton");
        driver.Press("AskingRow#1");
        driver.Press("friendButton");
        driver.Press("giftButton");
        driver.WaitUntil(() => AccountDataManager.WealthData?.SCoin > 0, () => "a gift brings nothing");
    }

    [Test]
    public void FriendsBoxForFunAndFindItInTheirLog()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        driver.EnterLobby();
        driver.CloseGreetings();
        Befriend(driver, "FirstBell");
        driver.Press("FriendRow/fight");
        driver.Press("Friend/start");
        driver.Press("IntroPlayerPanel/_skipButton");
        driver.WaitUntil(() => GameManager.rounding, () => "the first round does not begin");
        driver.GoBack(to: "Foot/giveUp");
        driver.Press("Foot/giveUp");
        driver.Press("NextButton");

        driver.WaitFor("SocialPanel");
        driver.Press("MatchesButton");
        Assert.That(driver.TextOf("MatchRow/lost"), Is.EqualTo("You lost"));

        driver.Press("MatchRow/replay");
        driver.Press("Replay/start");
        driver.Press("IntroPlayerPanel/_skipButton");
        driver.WaitFor("exitResult");
        driver.Press("leaveEnd");
        driver.WaitFor("SocialPanel");
    }

    /// <summary>It leaves a record of the older kind, which the match is fought again by.</summary>
    [Test]
    public void AMatchForCoinsCanBeWatchedToo()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        game.EnterOpenLobby();
        driver.CloseGreetings();
        Befriend(driver, "FirstBell");
        driver.Press("FriendRow/fight");
        driver.Press("Friend/forCoins");
        driver.Press("Social/start");
        driver.Press("IntroPlayerPanel/_skipButton");
        driver.WaitUntil(() => GameManager.rounding, () => "the first round does not begin");
        driver.Wait(3);
        driver.GoBack(to: "Foot/giveUp");
        driver.Press("Foot/giveUp");
        driver.Press("NextButton");
        driver.WaitFor("SocialPanel");
        driver.Wait(1);
        driver.Press("backButton");
        driver.WaitFor("MainPanel");
        driver.CloseGreetings();
        driver.Press("NextFight/More");
        driver.Press("SelectMatchPanel/Left/Record");
        driver.Press("DefenseRecordPanel/Left/Own");
        driver.Press("_replayButton");
        driver.Press("Replay/start");
        driver.Patience = 40;
        driver.WaitFor("exitResult");
        Assert.That(driver.TextOf("exitResult"), Is.EqualTo("Your boxer has lost"));
        driver.Press("leaveEnd");
        driver.WaitFor("DefenseRecordPanel");
    }

    static void Befriend(Driver driver, string name)
    {
        driver.Press("Bar/Friends");
        driver.WaitFor("SocialPanel");
        driver.Press("noEntry/find");
        driver.Press("FindTab/input");
        driver.Type(name);
        driver.Press("searchButton");

        // Back from his profile he is still there.
        driver.Press("searchResult");
        driver.WaitFor("ProfilePanel");
        driver.GoBack(to: "searchResult/ask");
        driver.Rest();
        driver.Press("searchResult/ask");
        driver.Press("FriendsButton");
        driver.WaitUntil(() => driver.TextOf("FriendRow/nameLabel") == name, () => "the new friend does not show");
    }
}
