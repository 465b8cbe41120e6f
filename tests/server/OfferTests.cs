namespace Server.Tests;

public sealed class OfferTests
{
    /// <summary>It comes on the third day and is sold once, with what the buyer chose and nothing else.</summary>
    [Test]
    public void AnOfferIsMadeOnceAndHoldsWhatWasChosen()
    {
        using var server = new TestServer();
        server.Begin();
        Assert.That((Offers(server), Buy(server, TestTables.Fixed, TestTables.Large)), Is.EqualTo((0, false)));

        server.Now += TimeSpan.FromDays(2);
        server.Login();
        Assert.That(Offers(server), Is.EqualTo(1));
        var gold = PurchaseTests.Count(server).Gold;
        Assert.That(new[] { Buy(server), Buy(server, TestTables.Large, TestTables.Large), Buy(server, TestTables.Fixed, TestTables.Large, TestTables.Small) }, Has.All.False);
        Assert.That(PurchaseTests.Count(server).Gold, Is.EqualTo(gold), "a refusal costs nothing");

        Assert.That(Buy(server, TestTables.Fixed, TestTables.Large), Is.True);
        Assert.That(PurchaseTests.Count(server).Gold, Is.EqualTo(gold - TestTables.OfferPrice + TestTables.GoalGold + 300));
        Assert.That(Buy(server, TestTables.Fixed, TestTables.Small), Is.False);

        server.Now += TimeSpan.FromDays(1);
        server.Login();
        Assert.That(Offers(server), Is.Zero);
    }

    static int Offers(TestServer server) => server.Send("Game/requestGameData")["CRM_LIST"]!.Count;

    static bool Buy(TestServer server, params int[] packages) =>
        (int)server.Send("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", TestTables.Offer), ("REWARD_LIST", packages))["RESULT"] == 0;
}
