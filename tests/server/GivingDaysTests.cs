namespace Server.Tests;

/// <summary>Days that give something back. Each gift comes once, by letter, whatever restarts.</summary>
public sealed class GivingDaysTests : ServerTests
{
    [Test]
    public void APartOfTheDiamondsSpentComesBackWhenTheDaysEnd()
    {
        var days = Begin(SeasonKind.Cashback);
        _server.Account.Give(RewardTypes.REWARD_CASH, (2 * TestTables.GoldPrice) + 20);
        Buy();
        Assert.That((int)_server.Send("Shop/RequestRefreshRotationShopProductList")["RESULT"]!, Is.Zero, "another shelf is bought in the shop, too");
        Restart();
        var friend = new Guest(_server);
        friend.Begin("Berta");
        _server.Befriend(friend);
        Assert.That((int)_server.Send("Shop/RequestGiftShopProduct", ("PRODUCT_ID", TestTables.Gold), ("FRIEND_MEMBERIDX", friend.Member))["RESULT"]!, Is.Zero, "a present counts as well");
        Assert.That(Gifts("Mail_Cashback"), Is.Empty);
        _server.Now = new(days.End.AddHours(1), TimeSpan.Zero);
        Restart();
        Restart();
        Assert.That(Gifts("Mail_Cashback"), Is.EqualTo(new[] { 24 }), "a fifth");

        void Buy() => Assert.That((int)_server.Send("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", TestTables.Gold))["RESULT"]!, Is.Zero);
    }

    [Test]
    public void ASecondBoxComesWithTheFirstOne()
    {
        Begin(SeasonKind.OnePlus);
        Buy();
        Restart();
        Buy();
        Assert.That(Gifts("Mail_OnePlus"), Has.Length.EqualTo(1));

        void Buy()
        {
            _server.Account.Did(Deed.BuyProduct, 1, GivingDays.Doubled);
            _server.Send("Game/requestGameData");
        }
    }

    [Test]
    public void WhoeverComesGetsADrinkADay()
    {
        var days = Begin(SeasonKind.LoginGift);
        Restart();
        Assert.That(Gifts("Mail_LoginGift"), Has.Length.EqualTo(1));
        _server.Now = new(days.Start.AddDays(1).AddHours(1), TimeSpan.Zero);
        Restart();
        Assert.That(Gifts("Mail_LoginGift"), Has.Length.EqualTo(2));
        _server.Now = new(days.End.AddHours(1), TimeSpan.Zero);
        Restart();
        Assert.That(Gifts("Mail_LoginGift"), Has.Length.EqualTo(2));
    }

    Season Begin(SeasonKind kind)
    {
        var days = Calendar.Of(kind, 7);
        _server.Now = new(days.Start.AddHours(1), TimeSpan.Zero);
        Restart();
        return days;
    }

    int[] Gifts(string text) => [.. _server.Account.Get<LetterBox>().Letters.Where(letter => letter.MailContent == text).Select(letter => letter.RewardItemValue)];

    void Restart()
    {
        _server.Restart();
        _server.Login();
        _server.Send("Game/requestGameData");
    }
}
