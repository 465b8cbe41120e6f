namespace Server.Tests;

/// <summary>What players pay for beside gear and lessons: each price is taken, and brings what was paid for.</summary>
public sealed class PaymentTests : ServerTests
{
    const int Diamonds = 1000, Made = 811, Ore = 812;

    [SetUp]
    public void Begin() => _server.Account.Give(RewardTypes.REWARD_CASH, Diamonds);

    [Test]
    public void EverybodyIsHiredTogetherForOnePrice()
    {
        using var price = new Setting(ConstantsType.AllStaff_HCHire_Cost, 300);

        Assert.That(Spent("Staff/RequestAllStaffPurchase"), Is.EqualTo(300));
    }

    /// <summary>Whoever is down again pays less, until nothing is left to pay. A film costs nothing, and counts all the same.</summary>
    [TestCase(0, 3)]
    [TestCase(99, 0)]
    public void GettingUpCostsALittleLessEachTime(int film, int first)
    {
        AdTable.Items[99] = new() { ID = 99, Name = "InstantRecovery", CooldownSecs = 60 };
        using var price = new Setting(ConstantsType.DownRecoveryMoneyValue, 3);
        using var often = new Setting(ConstantsType.ImmediatelyDownRecoveryMaxCount, 2);
        using var money = new Setting(ConstantsType.CheckDownRecoveryCash, 1);
        ArcadeTests.Start(_server, TestTables.Beginner);

        Assert.That(new[] { Spent("MatchBase/requestDownRecovery", ("AD_ID", film)), Spent("MatchBase/requestDownRecovery") }, Is.EqualTo(new[] { first, 2 }));
        Assert.That((int)_server.Send("MatchBase/requestDownRecovery")["RESULT"], Is.Not.Zero, "that was all");
        AdTable.Items.Remove(99);
    }

    [Test]
    public void ACarTakesTheCoinsThatItCostsOnce()
    {
        SuperRichTable.Instance.Get(TestTables.Car)!.IsActive = true;
        _server.Account.Give(RewardTypes.REWARD_SCOIN, 2 * TestTables.CarPrice);

        Assert.That((Buy(), Buy()), Is.EqualTo((true, false)));

        Assert.That((_server.Account.Get<Riches>().Has(TestTables.Car), _server.Account.Holds(RewardTypes.REWARD_SCOIN)), Is.EqualTo((true, TestTables.CarPrice)));
        Assert.That(new[] { AchievementType.SUPERRICH_HOUSE_TOTAL_COUNT, AchievementType.SUPERRICH_VEHICLE_TOTAL_COUNT, AchievementType.SUPERRICH_STAFF_TOTAL_COUNT }
            .Select(type => AchievementProgress.IsReached(_server.Account, AchievementTable.Instance[TestTables.KindGoals + (int)type]!)), Is.EqualTo(new[] { false, true, false }));

        bool Buy() => (int)_server.Send("SuperRich/RequestButSuperRichItem", ("BUY_ITEMID", TestTables.Car))["RESULT"] == 0;
    }

    [Test]
    public void EachThingShowsAtItsOwnPlace()
    {
        const int House = 98, NotHis = 99;
        SuperRichTable.Items[House] = new() { Id = House, Category = eSuperRichType.HOUSE };
        SuperRichTable.Items[NotHis] = new() { Id = NotHis, Category = eSuperRichType.HOUSE };
        _server.Change(account => new[] { House, TestTables.Car, TestTables.Cook }.ToList().ForEach(id => account.Change<Riches>().Add(id, account.Now)));

        Assert.That(new[] { "HOUSE", "VEHICLE", "STAFF" }.Select(place => string.Join(' ', new[] { House, TestTables.Car, TestTables.Cook, NotHis }.Where(thing => Shows(place, thing)))),
            Is.EqualTo(new[] { $"{House}", $"{TestTables.Car}", $"{TestTables.Cook}" }));
        SuperRichTable.Items.Remove(House);
        SuperRichTable.Items.Remove(NotHis);

        bool Shows(string place, int thing) => (int)_server.Send(ZRServiceAddress.url_requestRequestEquipSuperRichItem,
            [.. new[] { "HOUSE", "VEHICLE", "STAFF" }.Select(one => ($"EQUIP_{one}_ID", (object)(one == place ? thing : 0)))])["RESULT"] == 0;
    }

    [TestCase(3, 3)]
    [TestCase(10, 7, Description = "a week at most")]
    public void AHouseBringsSomethingForEachDay(int days, int paid)
    {
        const int House = 99, Rent = 5;
        SuperRichTable.Items[House] = new() { Id = House, Category = eSuperRichType.HOUSE, RewardType = eRewardType.Gold, RewardValue = Rent };
        _server.Send("Game/requestGameData");
        _server.Change(account => account.Change<Riches>().Add(House, account.Now));

        _server.Now += TimeSpan.FromDays(days);
        _server.Login();
        _server.Send("Game/requestGameData");
        SuperRichTable.Items.Remove(House);
        Assert.That(_server.GiftsOf("Mail_House"), Is.EqualTo(new[] { paid * Rent }), "in one letter");
    }

    [Test]
    public void ALongerFormLastsLonger()
    {
        using var price = new Setting(ConstantsType.SparringBuff_ExtendCostValue, 20);
        using var time = new Setting(ConstantsType.SparringBuff_ExtendApplyTimeSec, 3600);
        var (boxer, until) = (_server.Account.Change<Boxers>().Main!, _server.Now.UtcDateTime.AddHours(1));
        (boxer.SPR_Buff_ID, boxer.SPR_Buff_expired_date) = (1, until);

        Assert.That(Spent("Gym/RequestUpdateSparingSkillTime", ("A_CH_ID", TestTables.Face)), Is.EqualTo(20));
        Assert.That(_server.Account.Get<Boxers>().Main!.SPR_Buff_expired_date, Is.EqualTo(until.AddHours(1)));
    }

    [Test]
    public void OnlyTheSameThingOnceMoreIsCheaper()
    {
        var product = ShopTable.Instance.Get(TestTables.Gold)!;
        var usual = product.DiscountHandler;
        product.DiscountHandler = 50;

        var prices = new[] { Buy(), Buy() };
        product.DiscountHandler = usual;

        Assert.That(prices[1], Is.EqualTo(prices[0] / 2));

        int Buy() => Spent("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", TestTables.Gold), ("REPURCHASE", true));
    }

    [Test]
    public void EachPieceThatIsMadeTakesItsMaterials()
    {
        GearMaterialTable.Instance.OmegaMaterialCraftList.Add(new() { itemID = Made, isCraftable = true, craftPriceListString = "G:0:1", materialItemListString = $"E:{Ore}:2" });
        _server.Account.Change<Bag>().Add(Ore, 10, _server.Now.UtcDateTime);

        Assert.That((int)_server.Send("GameItem/RequestGearMaterialCraft", ("ITEM_ID", Made), ("ITEM_COUNT", 3))["RESULT"], Is.Zero);
        GearMaterialTable.Instance.OmegaMaterialCraftList.Clear();

        Assert.That((_server.Account.Get<Bag>().Count(Made), _server.Account.Get<Bag>().Count(Ore)), Is.EqualTo((3, 4)));
    }

    [Test]
    public void WhoeverWasLootedHasSomeRest()
    {
        using var rest = new Setting(ConstantsType.LostGoldProtectTime, 2);
        var (account, now) = (_server.Account, _server.Now.UtcDateTime);

        Assert.That(new[] { now, now.AddHours(1), now.AddHours(3) }.Select(when => Plunder.Lose(account, most: 100, when) > 0), Is.EqualTo(new[] { true, false, true }));
    }

    /// <summary>Diamonds that a request took.</summary>
    int Spent(string path, params (string, object)[] body)
    {
        var before = _server.Account.Holds(RewardTypes.REWARD_CASH);
        Assert.That((int)_server.Send(path, body)["RESULT"], Is.Zero);
        return (int)(before - _server.Account.Holds(RewardTypes.REWARD_CASH));
    }

    /// <summary>A constant that a test sets for itself.</summary>
    sealed class Setting : IDisposable
    {
        readonly ConstantsType _type;
        readonly double? _usual;

        public Setting(ConstantsType type, double value)
        {
            (_type, _usual) = (type, ConstantTable.Items.TryGetValue(type, out var usual) ? usual : null);
            ConstantTable.Items[type] = value;
        }

        public void Dispose()
        {
            if (_usual is { } usual)
                ConstantTable.Items[_type] = usual;
            else
                ConstantTable.Items.Remove(_type);
        }
    }
}
