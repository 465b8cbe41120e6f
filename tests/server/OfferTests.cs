using System.Globalization;

namespace Server.Tests;

public sealed class OfferTests
{
    const int Gloves = 4715;

    /// <summary>Offers come and go with their tables.</summary>
    [TearDown]
    public void ReadTablesAnew() => TestTables.Read();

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

        Assert.That(BuyCap(server), Is.False, "the offer unlocks it");
        Assert.That(Buy(server, TestTables.Fixed, TestTables.Large), Is.True);
        Assert.That(PurchaseTests.Count(server).Gold, Is.EqualTo(gold - TestTables.OfferPrice + TestTables.GoalGold + 300));
        Assert.That(Buy(server, TestTables.Fixed, TestTables.Small), Is.False);
        Assert.That(BuyCap(server), Is.True);
        Assert.That(BuyCap(server), Is.False, "nobody pays twice for the same clothes");

        server.Now += TimeSpan.FromDays(1);
        server.Login();
        Assert.That(Offers(server), Is.Zero);
    }

    [TestCase(0)]
    [TestCase(1)]
    public void AFullBagKeepsNobodyFromWhatHePaidFor(int places)
    {
        using var server = new TestServer();
        server.Begin();
        _ = Offers(server);
        server.Now += TimeSpan.FromDays(2);
        server.Login();
        _ = Offers(server);
        server.Account.Change<ProfileData>().InventoryMaxCount = server.Account.Get<Bag>().Gear.Count + places;
        var usual = RewardTable.Items[TestTables.Fixed];
        RewardTable.Items[TestTables.Fixed] = [new(RewardTypes.REWARD_ITEM, TestTables.PlainGear, 1)];
        var answer = server.Send("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", TestTables.Offer), ("REWARD_LIST", new[] { TestTables.Fixed, TestTables.Large }));
        RewardTable.Items[TestTables.Fixed] = usual;
        Assert.That(((int)answer["RESULT"], answer["BAG_WAS_FULL"] != null), Is.EqualTo((0, places == 0)));
        Assert.That(server.Account.Get<LetterBox>().Letters.Count(letter => letter.RewardItemID == TestTables.PlainGear), Is.EqualTo(1 - places));

        server.Now += TimeSpan.FromMinutes(1);
        answer = server.Send("Coupon/UseCoupon", ("COUPON_CODE", "FIRSTROUND"));
        Assert.That((answer.ContainsKey("UNREAD_LETTERS"), answer.ContainsKey("BAG_WAS_FULL")), Is.EqualTo((true, false)), "he hears of it once");
    }

    /// <summary>It comes with the calendar, though not to beginners.</summary>
    [Test]
    public void AWeekendHasAnOfferOfItsOwn()
    {
        using var server = new TestServer();
        server.Begin();
        _ = Offers(server);
        var saturday = server.Now.Date.AddDays(14 + DayOfWeek.Saturday - server.Now.DayOfWeek);
        var seen = new List<(int, string)>();
        foreach (var day in new[] { -1, 0, 1, 2, 7 })
        {
            server.Now = saturday.AddDays(day).AddHours(12);
            server.Login();
            var data = server.Send("Game/requestGameData");
            seen.Add((data["CRM_LIST"]!.Count, (string)data[CRMProductTable.INTENT_KEY_UPDATE_LIST]![0]!["PackageID"]!));
        }

        Assert.That(seen.Select(one => one.Item1), Is.EqualTo(new[] { 0, 1, 1, 0, 1 }));
        Assert.That(new[] { seen[1].Item2, seen[4].Item2 }, Is.EquivalentTo(new[] { $"{TestTables.Small}", $"{TestTables.Large}" }));
    }

    /// <summary>The second defeat in a row brings it, not the second of all.</summary>
    [Test]
    public void DefeatsInTheArcadeBringAnOffer()
    {
        const int Comfort = 4714;
        using var server = new TestServer();
        server.Begin();
        _ = Offers(server);
        server.Now += TimeSpan.FromDays(7);
        server.Login();
        CRMConditionTable.Instance.UpdateTable([new() { ProductID = Comfort, ConditionType = CRMConditionCategory.ArcadeDefeat, MinValue = 2, MaxTier = 99, MaxPay = 1, ResetTime = 24 }]);

        Assert.That(new[] { false, true, false, false }.Select(IsOfferedAfter), Is.EqualTo(new[] { false, false, false, true }));

        bool IsOfferedAfter(bool isWon)
        {
            ArcadeTests.Start(server, TestTables.Beginner);
            var record = ArcadeTests.Victory();
            if (!isWon)
                (record.Winner, record.PlayerAnalytics, record.EnemyAnalytics) = (eWinnerType.ENEMY, record.EnemyAnalytics, record.PlayerAnalytics);
            Assert.That((int)ArcadeTests.End(server, record)["RESULT"], Is.Zero);
            return Server.Offers.Find(server.Account, Comfort) != null;
        }
    }

    /// <summary>Whoever upgrades gloves every day is not asked every day.</summary>
    [Test]
    public void UpgradesBringAnOfferThatRestsForAWeek()
    {
        using var server = new TestServer();
        server.Begin();
        _ = Offers(server);
        CRMConditionTable.Instance.UpdateTable(
            [new() { ProductID = Gloves, ConditionType = CRMConditionCategory.GloveUpgrade, MinValue = 2, MaxValue = 99, MaxTier = 99, MaxPay = 1, ResetTime = 24 }]);

        var days = new List<int>();
        for (var day = 1; day <= 20; day++)
        {
            server.Now += TimeSpan.FromDays(1);
            server.Login();
            server.Account.Did(Deed.LevelUpGlove);
            if (Server.Offers.Find(server.Account, Gloves) != null)
                days.Add(day);
        }
        Assert.That(days, Is.EqualTo(new[] { 2, 10, 18 }));
    }

    /// <summary>Each of these days holds several moments. Everyday work waits for days without an offer, what there is once comes once.</summary>
    [Test]
    public void RareMomentsComeBeforeEverydayWork()
    {
        using var server = new TestServer();
        server.Begin();
        _ = Offers(server);
        CRMConditionTable.Instance.UpdateTable(
        [
            Row(Gloves, CRMConditionCategory.GloveUpgrade, 1), Row(4722, CRMConditionCategory.TutorialEnd, 7), Row(4723, CRMConditionCategory.ResetTutorialEnd, 7),
            Row(4724, CRMConditionCategory.KnockOutHighScore, 100),
        ]);

        var days = new List<int>();
        for (var day = 1; day <= 10; day++)
        {
            server.Now += TimeSpan.FromDays(1);
            server.Login();
            if (day is 3 or 5)
                server.Account.Did(Deed.EndLesson, detail: 7);
            if (day is 6 or 7)
                server.Account.Did(Deed.ReachScore, 300, (int)MatchType.KNOCKOUT);
            server.Account.Did(Deed.LevelUpGlove);
            days.Add(new[] { Gloves, 4722, 4723, 4724 }.SingleOrDefault(id => Server.Offers.Find(server.Account, id) != null));
        }
        Assert.That(days, Is.EqualTo(new[] { 0, Gloves, 4722, 0, 4723, 4724, 0, 0, 0, Gloves }), "no record is broken on day 7, and the gloves rest for a week");

        static CRMConditionData Row(int id, CRMConditionCategory type, int least) =>
            new() { ProductID = id, ConditionType = type, MinValue = least, MaxValue = 9999, MaxTier = 99, MaxPay = 1, ResetTime = 20 };
    }

    /// <summary>Whoever runs the server can sell something for some days. It ends for everybody at once.</summary>
    [Test]
    public void AnOfferWithDatesStandsBetweenThem()
    {
        const int Holidays = 4725;
        using var server = new TestServer();
        server.Begin();
        _ = Offers(server);
        string DayAt(double days) => server.Now.UtcDateTime.AddDays(days).ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture);
        CRMProductTable.Instance.UpdateTable([new() { ProductID = Holidays, StartTimestring = DayAt(1.5), EndTimestring = DayAt(3.5) }]);
        CRMConditionTable.Instance.UpdateTable([new() { ProductID = Holidays, ConditionType = CRMConditionCategory.None, MinValue = 1, MaxValue = 99999, MaxTier = 99, MaxPay = 1, ResetTime = 36 }]);

        var days = Enumerable.Range(0, 6).Select(_ =>
        {
            server.Login();
            var isThere = Offers(server) >= 0 && Server.Offers.Find(server.Account, Holidays) != null;
            server.Now += TimeSpan.FromDays(1);
            return isThere;
        }).ToList();
        Assert.That(days, Is.EqualTo(new[] { false, false, true, true, false, false }));
        Assert.That(() => CRMProductTable.Instance.UpdateTable([new() { ProductID = Holidays, EndTimestring = "Boxing Day" }]), Throws.TypeOf<FormatException>());
    }

    /// <summary>It would come again, but its clothes are worn already.</summary>
    [Test]
    public void ClothesAreOfferedToWhoeverLacksThem()
    {
        const int Outfit = 4726;
        using var server = new TestServer();
        server.Begin();
        CRMProductTable.Instance.UpdateTable([new() { ProductID = Outfit, PackageID = $"{Outfit}" }]);
        RewardTable.Instance.UpdateTable([new() { PackageID = Outfit, RewardType = "I", RewardID = TestTables.CapItem, RewardValue = 1 }]);
        CRMConditionTable.Instance.UpdateTable([new() { ProductID = Outfit, ConditionType = CRMConditionCategory.None, MinValue = 1, MaxValue = 99999, MaxTier = 99, MaxPay = 1, ResetTime = 24 }]);

        Assert.That(IsOfferedNow(), Is.True);
        server.Now += TimeSpan.FromDays(2);
        Assert.That(IsOfferedNow(), Is.True);
        server.Now += TimeSpan.FromDays(2);
        server.Account.Give(new RewardItem(RewardTypes.REWARD_ITEM, TestTables.CapItem, 1), server.Account.Now);
        Assert.That(IsOfferedNow(), Is.False);

        bool IsOfferedNow()
        {
            server.Login();
            return Offers(server) >= 0 && Server.Offers.Find(server.Account, Outfit) != null;
        }
    }

    /// <summary>Who earned it in the old way gets it no more.</summary>
    [Test]
    public void ACorrectedConditionTakesThePlaceOfTheOld()
    {
        using var server = new TestServer();
        var table = CRMConditionTable.Instance;
        CRMConditionData Row(CRMConditionCategory type) => new() { ProductID = 4713, ConditionType = type, MinValue = 3, MaxTier = 99, MaxPay = 1 };
        bool Fits(CRMConditionCategory type) => table.GetCRMConditionData(type, 1, 3, 0, 0, subset: false).Exists(row => row.ProductID == 4713);

        table.UpdateTable([Row(CRMConditionCategory.Defeat)]);
        Assert.That((Fits(CRMConditionCategory.Defeat), Fits(CRMConditionCategory.ArcadeDefeat)), Is.EqualTo((true, false)));
        table.UpdateTable([Row(CRMConditionCategory.ArcadeDefeat)]);
        Assert.That((Fits(CRMConditionCategory.Defeat), Fits(CRMConditionCategory.ArcadeDefeat)), Is.EqualTo((false, true)));
    }

    /// <summary>A slip in the file keeps nobody out.</summary>
    [TestCase("""
        { "WEB_CRM_REWARD_LIST": [{ "PackageID": 4711, "RewardType": "G", "RewardID": 0, "RewardValue": 5 }],
          "WEB_CRM_GROUP_LIST": [{ "ProductID": 4712, "GroupProductID": "1,2" }], "CRM_URL_INFO": [{ "productID": 4712, "ImageURL": "a.png" }] }
        """, 5)]
    [TestCase("""{ "WEB_CRM_REWARD_LIST": [{ "PackageID": 4711, """, null)]
    public void WhoeverRunsTheServerCorrectsOffers(string file, int? gold)
    {
        using var server = new TestServer();
        server.Begin();
        File.WriteAllText(server.Options.OffersFile, file);
        var data = server.Send("Game/requestGameData");
        Assert.That((int)data["RESULT"], Is.Zero);
        Assert.That(data.ToObject<List<RewardInfo>>(RewardTable.INTENT_KEY_UPDATE_LIST)?[0].RewardValue, Is.EqualTo(gold));
        Assert.That(data.ToObject<List<CRMImageUrlData>>("CRM_URL_INFO")?[0].ImageURL, Is.EqualTo(gold == null ? null : "a.png"));
        if (gold != null)
            Assert.That((RewardTable.Instance.GetPackageItem(4711)![0].VALUE, GroupCRMTable.Instance.Get(4712)!.GroupProductIDs), Is.EqualTo((gold, new List<int> { 1, 2 })));

        // Who logs in later meets the offers without it; who is there keeps what he sees until his next login.
        File.Delete(server.Options.OffersFile);
        var later = new Guest(server);
        later.Begin("Berta");
        later.Send("Game/requestGameData");
        Assert.That(RewardTable.Instance.GetPackageItem(4711), Is.Null);
        server.Send("SocialSystem/EnterFriend");
        Assert.That(RewardTable.Instance.GetPackageItem(4711)?[0].VALUE, Is.EqualTo(gold));
        server.Send("Game/requestGameData");
        Assert.That(RewardTable.Instance.GetPackageItem(4711), Is.Null);
    }

    /// <summary>The program that he played last could.</summary>
    [Test]
    public void OffersThatNobodyCanReadKeepNobodyOut()
    {
        using var server = new TestServer();
        server.Begin();
        server.Change(account => account.Change<LoginKeys>().Offers = "{ ");
        Assert.That((int)server.Send("SocialSystem/EnterFriend")["RESULT"], Is.Zero);
        Assert.That(server.Account.Get<LoginKeys>().Offers, Is.EqualTo("{}"));
    }

    static int Offers(TestServer server) => server.Send("Game/requestGameData")["CRM_LIST"]!.Count;

    static bool BuyCap(TestServer server) => (int)server.Send("Gameitem/PurchaseGameshopProduct", ("PRODUCT_ID", TestTables.Cap))["RESULT"] == 0;

    static bool Buy(TestServer server, params int[] packages) =>
        (int)server.Send("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", TestTables.Offer), ("REWARD_LIST", packages))["RESULT"] == 0;
}
