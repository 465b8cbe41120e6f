namespace Server.Tests;

public sealed class InvitationTests
{
    static List<int> Gold(TestPlayer player, string letter) =>
        [.. player.Send("Mail/DownloadMailList").ToObject<List<MailData>>("MAIL_ARRAY")!.Where(mail => mail.MailContent == letter).Select(mail => mail.RewardItemValue)];

    /// <summary>The program names the friend as soon as it knows him, or only with the boxer.</summary>
    [Test]
    public void WhoComesByALinkBringsBothSomething([Values] bool isKnownAtOnce)
    {
        using var server = new TestServer();
        server.Begin("Anna");
        server.Send("Game/requestGameData");
        var friend = new Guest(server);
        friend.Login();
        friend.Send("Game/requestGameData", ("INVITE_FRIEND_IDX", isKnownAtOnce ? server.Member : 0));
        friend.Send("Character/RequestCreateCharacter", ("NAME", "Berta"), ("COUNTRY", "DE"), ("FACE", new InventoryItem { id = TestTables.Face }),
            ("RECOMMEND_USER_IDX", isKnownAtOnce ? "" : $"{server.Member}"));
        Assert.That(friend.Send("Game/requestGameData").ToObject<WelcomeInviteInfo>("WELCOME_INVITE_INFO")!.Inviting_friend_member_idx, Is.EqualTo(server.Member));

        Assert.That(server.Send("SocialSystem/RequestFriendInviteInfo").ToObject<FriendWebInviteInfo>("FRIEND_WEB_INVITE_INFO")!.Invite_friend_count, Is.EqualTo(1));
        server.Send("SocialSystem/RequestFriendInviteInfo");
        Assert.That((Gold(server, "Mail_FriendInvite"), Gold(server, "Mail_FriendInvite_Mission")), Is.EqualTo((new List<int> { 100 }, new List<int> { TestTables.GoalGold })), "each once");

        var another = new Guest(server);
        another.Login();
        another.Send("Game/requestGameData", ("INVITE_FRIEND_IDX", server.Member));
        Assert.That(server.Send("SocialSystem/RequestFriendInviteInfo").ToObject<FriendWebInviteInfo>("FRIEND_WEB_INVITE_INFO")!.Invite_friend_count, Is.EqualTo(2));

        Assert.That((int)friend.Send("SocialSystem/RequestWelcomeAchievReward")["RESULT"], Is.Zero);
        Assert.That((int)friend.Send("SocialSystem/RequestWelcomeAchievReward")["RESULT"], Is.Not.Zero);
        Assert.That(Gold(friend, "Mail_FriendInvite_Welcome"), Is.EquivalentTo(new[] { 1, TestTables.GoalGold }));
    }

    /// <summary>The people of the gym say yes at once.</summary>
    [Test]
    public void WhoMakesFriendsHasBroughtThem()
    {
        using var server = new TestServer();
        server.Begin();
        server.Send("Game/requestGameData");
        Assert.That(server.Send("SocialSystem/RequestInviteFriend", ("INVITE_MEMBERIDX", People.Regular(1))).ToObject<FriendWebInviteInfo>("FRIEND_WEB_INVITE_INFO")?.Invite_friend_count,
            Is.EqualTo(1), "his game counts at once");
        Assert.That(server.Send("SocialSystem/RequestFriendInviteInfo").ToObject<FriendWebInviteInfo>("FRIEND_WEB_INVITE_INFO")!.Invite_friend_count, Is.EqualTo(1));
        Assert.That(Gold(server, "Mail_FriendInvite"), Is.EqualTo(new[] { 100 }));
    }

    [Test]
    public void AGiftForBothIsPromisedUntilItWasBought()
    {
        using var server = new TestServer();
        server.Begin();
        foreach (var hasBought in new[] { false, true })
        {
            Assert.That((bool)server.Send("Game/requestGameData")["PURCHASE_FRIEND_INVITE_PRODUCT"]!, Is.EqualTo(hasBought));
            server.Account.Did(Deed.BuyProduct, 1, TestTables.Gold);
        }
    }

    [Test]
    public void AFriendGetsWhatWasBoughtForHim()
    {
        using var server = new TestServer();
        server.Begin("Anna");
        var friend = new Guest(server);
        friend.Begin("Berta");
        int Give(int product) => (int)server.Send("Shop/RequestGiftShopProduct", ("PRODUCT_ID", product), ("FRIEND_MEMBERIDX", friend.Member))["RESULT"];

        Assert.That(Give(TestTables.Gold), Is.Not.Zero, "strangers get nothing");
        server.Befriend(friend);
        var shop = ContentsUnlockTable.Items["InAppMode"];
        ContentsUnlockTable.Items["InAppMode"] = new() { Id = shop.Id, AchvId = "999999" };
        Assert.That(Give(TestTables.Gold), Is.EqualTo((int)ExceptionCodes.STILL_CLOSED), "guests that a script makes hand on nothing");
        ContentsUnlockTable.Items["InAppMode"] = shop;

        server.Account.Give(RewardTypes.REWARD_CASH, TestTables.GoldPrice);
        var before = server.Account.Holds(RewardTypes.REWARD_CASH);
        Assert.That((Give(TestTables.Gold), Give(TestTables.Once)), Is.EqualTo((0, (int)ExceptionCodes.SHOP_CANNOT_FIND_ITEM_DATA)));
        Assert.That((before - server.Account.Holds(RewardTypes.REWARD_CASH), Gold(friend, "Mail_ShopGift")), Is.EqualTo((TestTables.GoldPrice, new List<int> { TestTables.GoldCount })));
    }
}
