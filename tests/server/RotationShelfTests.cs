namespace Server.Tests;

/// <summary>The shelf of the day: limits, rising prices, closed places, and what fills it anew.</summary>
public sealed class RotationShelfTests : ServerTests
{
    [Test]
    public void EachPieceIsDearerAndTheLastOneIsTheLast()
    {
        Assert.That(Buy(TestTables.Today, 2), Is.EqualTo(2 - 100 - 150));
        Assert.That(Buy(TestTables.Today, 2), Is.Zero);
        Assert.That(Buy(TestTables.Today), Is.EqualTo(1 - 200));
    }

    [Test]
    public void WhatIsFreeComesOnceADay()
    {
        Buy(TestTables.FreeToday);
        Buy(TestTables.FreeToday);
        Assert.That(Diamonds, Is.EqualTo(120));

        // Filled anew, everything else may be bought again from its first price on.
        Buy(TestTables.Today);
        Refresh();
        Buy(TestTables.FreeToday);
        Assert.That((Diamonds, Buy(TestTables.Today)), Is.EqualTo((100, 1 - 100)));

        _server.Now += TimeSpan.FromDays(1);
        _server.Login();
        Buy(TestTables.FreeToday);
        Assert.That((Diamonds, Buy(TestTables.Today)), Is.EqualTo((220, 1 - 100)));
    }

    [Test]
    public void AClosedPlaceIsOpenedOnce()
    {
        Assert.That((Buy(TestTables.ClosedToday), Open()), Is.EqualTo((0, false)));
        Buy(TestTables.FreeToday);
        Assert.That((Open(), Open(), Diamonds, Buy(TestTables.ClosedToday)), Is.EqualTo((true, false, 70, 1)));
    }

    [Test]
    public void DiamondsFillTheShelfSomeTimesAndAFilmWhenItIsReady()
    {
        Assert.That(Refresh(), Is.False);
        Buy(TestTables.FreeToday);
        Assert.That((Refresh(), Refresh()), Is.EqualTo((true, false)));
        Assert.That((Refresh(TestTables.Film), Refresh(TestTables.ShelfFilm), Refresh(TestTables.ShelfFilm)), Is.EqualTo((false, true, false)));
        Assert.That(Diamonds, Is.EqualTo(100));
        _server.Now += TimeSpan.FromDays(1);
        Assert.That((Refresh(), Refresh(), Refresh()), Is.EqualTo((true, true, false)), "midnight has filled it, and then as often each day");
    }

    [Test]
    public void NobodyPaysForWhatMidnightBrings()
    {
        Buy(TestTables.FreeToday);
        _server.Now += TimeSpan.FromDays(1);
        _server.Login();
        Assert.That((Refresh(), Diamonds), Is.EqualTo((true, 120)));
        Assert.That((Refresh(), Diamonds), Is.EqualTo((true, 100)));
    }

    [Test]
    public void ABetterTierHasABetterShelf()
    {
        _server.Account.Change<ProfileData>().Score = TestTables.FourthTier;
        Assert.That((Buy(TestTables.Today), Buy(TestTables.BetterToday)), Is.EqualTo((0, 2)));
    }

    int Diamonds => (int)_server.Send("Game/requestGameData")["USER_DATA"]!["BonusCash"];

    /// <summary>Answers by how much the player's gold grew.</summary>
    int Buy(int product, int count = 1)
    {
        var before = PurchaseTests.Count(_server).Gold;
        _server.Send("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", product), ("PRODUCT_COUNT", count));
        return (int)(PurchaseTests.Count(_server).Gold - before);
    }

    bool Open() => IsDone(_server.Send("Shop/RequestPurchaseRotationShopProductSlot", ("SLOT", 1)));

    /// <summary>Whoever is not refused sees what lies there now.</summary>
    bool Refresh(int film = 0)
    {
        var answer = _server.Send("Shop/RequestRefreshRotationShopProductList", film == 0 ? [] : [("AD_ID", film)]);
        Assert.That(answer.ContainsKey("ROTATIONPRODUCT_LIST"), Is.EqualTo(IsDone(answer)));
        return IsDone(answer);
    }

    static bool IsDone(JsonData answer) => (int)answer["RESULT"] == 0;
}
