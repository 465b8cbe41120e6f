using System.Globalization;
using static Server.Tests.Possessions;

namespace Server.Tests;

/// <summary>All rows of a table, one after the other: whatever is sold brings something, for its price, and so often and no more.</summary>
public sealed partial class PriceTests
{
    /// <summary>What a sponsor makes he sells to clans that he likes, some things go to whoever has the star points, and clothes are sold once.</summary>
    [Test]
    public void EachThingForCoins()
    {
        var clan = ClanTests.Found(_server, "Two Corners").ClanIdx;
        foreach (var (path, rows) in new (string, IEnumerable<CoinProductData>)[]
        {
            ("Clan/RequestClanShopPurchase", ClanShopTable.Items.Values), ("KnockOut/RequestKnockoutShopPurchase", KnockOutShopTable.Items.Values),
            ("MasterLeague/requestMasterLeagueShopPurchase", MasterLeagueShopTable.Items.Values),
        })
            foreach (var row in rows)
            {
                Stand(row, less: 1);
                Assert.That(row.StarPoints == 0 && row is not ClanShopData { unlock_level: > 0 } || !Sells(row.productID), $"{row.productID} is not for everybody");
                Stand(row, less: 0);
                Assert.That(Sells(row.productID, row.priceAmount - 1), Is.False, $"{row.productID} for less");
                for (var time = 0; time < row.AddSaleCount; time++)
                {
                    var before = Owned();
                    Assert.That(Sells(row.productID, row.priceAmount), $"{row.productID}");
                    Assert.That(Changes(before, Owned()), Does.Contain("+").And.Not.Contain("-"), $"{row.productID}");
                }
                Assert.That(Sells(row.productID), Is.False, $"{row.productID} once more");

                bool Sells(int product, int coins = Plenty)
                {
                    _server.Change(account =>
                    {
                        account.Pay(RewardTypes.REWARD_ITEM, account.Get<Bag>().Count(row.priceItemId), row.priceItemId);
                        account.Give(new(RewardTypes.REWARD_ITEM, row.priceItemId, coins), account.Now);
                    });
                    var isSold = (int)_server.Send(path, ("PRODUCT_ID", product))["RESULT"] == 0;
                    _server.Change(account => account.Pay(RewardTypes.REWARD_ITEM, account.Get<Bag>().Count(row.priceItemId), row.priceItemId));
                    return isSold;
                }
            }

        void Stand(CoinProductData row, int less) => _server.Change(account =>
        {
            account.Change<ProfileData>().Score = Math.Max(0, row.StarPoints - less);
            if (row is ClanShopData { unlock_level: > 0 } goods)
            {
                var growth = account.Home.ChangeBook(account.Home.Clans.Find(clan)!).Growth;
                for (growth[goods.Unlock_Sponsor] = 0; ClanSponsorInfo.Of(growth)[goods.Unlock_Sponsor].Level < goods.unlock_level - less;)
                    growth[goods.Unlock_Sponsor] += 50;
            }
        });
    }

    [TestCase(-1, false)]
    [TestCase(1, true)]
    public void WhatIsSoldOutForCoinsIsThereAgainInTheNextSeason(int minutes, bool isThere)
    {
        Have(90041, Plenty);
        while (Sells())
            Assert.That(_server.Account.Get<Bag>().Count(90041), Is.Positive);
        _server.Now = new(Calendar.At(SeasonKind.Clan, _server.Now.UtcDateTime).End.AddMinutes(minutes), TimeSpan.Zero);
        _server.Login();
        Assert.That(Sells(), Is.EqualTo(isThere));

        bool Sells() => (int)_server.Send("KnockOut/RequestKnockoutShopPurchase", ("PRODUCT_ID", 72001))["RESULT"] == 0;
    }

    /// <summary>Boxes are opened at once.</summary>
    [Test]
    public void EachKindOfThingOnTheShelfOfTheDay()
    {
        foreach (var row in RotationProductTable.Items.Values.DistinctBy(row => (row.itemType, row.limitCount)))
        {
            _server.Change(account =>
            {
                account.Change<ShopRotationInfoData>().Put(1, row.productID);
                account.Give(row.priceType, Plenty);
            });
            for (var piece = 0; piece < row.limitCount; piece++)
            {
                var before = Owned();
                Use("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", row.productID));
                Assert.That(Changes(before, Owned()), Does.Contain("+"), $"{row.productID}");
            }
            Assert.That((int)_server.Send("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", row.productID))["RESULT"], Is.Not.Zero, $"{row.productID} once more");
        }
    }

    /// <summary>Whatever the player paid for comes, also when his order was lost, and with it what he had chosen. The store may sell any offer, too.</summary>
    [Test]
    public void EachPaymentBringsSomething()
    {
        Use("Gym/RequestGymInfo");
        var offers = CRMProductTable.Items.Keys.Where(offer => CRMProductTable.Items[offer].used && GroupCRMTable.Instance.Get(offer) == null).ToList();
        offers.ForEach(offer => InAppPurchaseTable.Items[offer] = new() { ProductID = offer, GooglePlay_InAppID = $"offer_{offer}" });
        var without = InAppPurchaseTable.Items.Keys.Where(product => ShopPurchaseTable.Instance.GetPurchaseData(product) != null).Where(product =>
        {
            _server.Change(account => (account.Change<MissionPassRun>().Pass.purchase_type, account.Change<MissionPassRun>().NextTicket) = (0, 0));
            return !Pay(product, isOrdered: false).Contains('+');
        }).ToList();
        offers.ForEach(offer => InAppPurchaseTable.Items.Remove(offer));
        Assert.That(without, Is.Empty);
    }

    /// <summary>The dearer ticket also for whoever has the other one, and neither twice.</summary>
    [Test]
    public void TicketsForTheTrainingPass()
    {
        Use("Game/requestGameData");
        var tickets = SeasonPassProductTable.Items.Values.Where(row => row.TargetSeasonPassID == _server.Account.Get<MissionPassRun>().PassId).Select(row => row.productID).ToList();
        Assert.That((Order(tickets[0]), Pay(tickets[0]), Order(tickets[0])), Is.EqualTo((true, "pass ticket +1", false)));
        Assert.That((Order(tickets[1]), Pay(tickets[1]), Order(tickets[1])), Is.EqualTo(
            (true, "C+300, D8002+3, G+10000, I61023+8, I61083+1, I90002+2, I90003+2, chips +1, gear 3 +1, gear 4 +1, pass ticket +1", false)));
    }

    /// <summary>Whoever begins wins something else in its place.</summary>
    [Test]
    public void NoBoxHoldsAGuardThatNobodyCanWearYet()
    {
        _server.Change(account => account.Change<ProfileData>().Level = 1);
        var boxes = BoxTable.Items.Values.Where(box => BoxTable.Instance.BoxDataGroup[box.GroupID].GroupBy(entry => entry.RateGroup)
            .All(group => 2 * group.Where(entry => IsGuard(entry.ItemID)).Sum(entry => entry.Rate) <= group.Sum(entry => entry.Rate))).ToList();
        Assert.That(boxes.SelectMany(box => Enumerable.Range(0, 20).SelectMany(_ => Boxes.Draw(_server.Account, box.BoxID))).Where(reward => IsGuard(reward.ID)), Is.Empty);
        _server.Change(account => account.Change<ProfileData>().Level = 10);
        Assert.That(boxes.SelectMany(box => Enumerable.Range(0, 20).SelectMany(_ => Boxes.Draw(_server.Account, box.BoxID))).Where(reward => IsGuard(reward.ID)), Is.Not.Empty);

        static bool IsGuard(int item) => GameItemTable.Instance.GetGear(item)?.gearItemType == GearItemType.ARMOR;
    }

    /// <summary>What the page of chances says of a table makes a whole, and everything in it has a name.</summary>
    [Test]
    public void ChancesMakeAWhole()
    {
        var page = Chances.Write([]);
        Assert.That(new[] { "Box_Gold", "Shop_Tab_Today", "Scene_GearRandomOverPower_Title", "Scene_Gear_Grow_OptionChange" }
            .Where(title => !page.Contains($"<h2>{title}", StringComparison.Ordinal)), Is.Empty);
        var tables = page.Split("<table>").Skip(1).Select(table => table[..table.IndexOf("</table>", StringComparison.Ordinal)]).ToList();
        Assert.That(tables, Has.Count.GreaterThan(50));
        foreach (var table in tables)
        {
            var rows = table.Split("<tr>").Select(row => row.Split("<td>").Skip(1).Select(cell => cell[..cell.IndexOf('<')]).ToList()).Where(row => row.Count > 0).ToList();
            Assert.That(rows, Is.Not.Empty.And.All.Matches<List<string>>(row => row[0].Length > 1), table);
            var chances = rows.ConvertAll(row => row.Where(cell => cell.EndsWith('%')).Select(cell => double.Parse(cell[..^1], CultureInfo.InvariantCulture)).ToList());
            Assert.That(chances.Sum(row => row[0]), Is.EqualTo(100).Within(0.0051 * rows.Count), table);
        }
    }

    /// <summary>Five gifts of a pass say what more of them would be. Whoever has the ticket hears no more of it.</summary>
    [Test]
    public void TheShopSpeaksOfTicketsToWhoeverKnowsThePass()
    {
        while (Calendar.At(SeasonKind.League, _server.Now.UtcDateTime).Number % 4 != 0)
            _server.Now += TimeSpan.FromDays(7);
        Use("Game/requestGameData");
        Assert.That(Told(), Is.Empty);
        _server.Change(account =>
        {
            account.Change<MissionPassRun>().Pass.free_reward_bit = account.Change<SeasonPassRuns>().Runs[^1].Free = 0b11111;
            account.Change<StepClaims>().Claims = [new() { pass_id = 6, step_id = 1, free_rwd_status = 0b111 }, new() { pass_id = 6, step_id = 2, free_rwd_status = 0b11 }];
        });
        Assert.That(Told(), Is.EqualTo("SEASONPASS 2 Pass_Night_Title 05-25 06-22; SEASONPASS 3 Pass_League_Title 06-01 06-29; STEPSEASONPASS 6 StepPass_61_Name 06-15 06-22"));
        _server.Change(account =>
        {
            account.Change<MissionPassRun>().Pass.purchase_type = 1;
            account.Change<SeasonPassRuns>().Runs[^1].HasTicket = true;
            account.Change<StepClaims>().Bought.Add(61);
        });
        Assert.That(Told(), Is.Empty);

        string Told() => string.Join("; ", _server.Send("Game/requestGameData").ToObject<List<ShopEventData>>("SHOP_EVENT_DATA")!
            .Where(one => one.EventType != "CRM").Select(one => $"{one.EventType} {one.ID} {one.EventName} {one.StartTime:MM-dd} {one.EndTime:MM-dd}"));
    }

    /// <summary>He ordered in time, and asks once more while the store is slow.</summary>
    [Test]
    public void WhatWasPromisedIsKept([Values] bool asksAgain)
    {
        while (!Sales.IsOn(SaleEvent_Type.Subscription_Promotion, _server.Now.UtcDateTime))
            _server.Now += TimeSpan.FromHours(12);
        Order(60001);
        while (Sales.IsOn(SaleEvent_Type.Subscription_Promotion, _server.Now.UtcDateTime))
            _server.Now += TimeSpan.FromHours(12);
        if (asksAgain)
            Order(60001);
        Assert.That(Pay(60001, isOrdered: false), Does.Contain("club +60"));
    }

    /// <summary>A car brings it half an hour sooner, with a driver still more.</summary>
    [TestCase(false, 30)]
    [TestCase(true, 40)]
    public void ACarFetchesABox(bool hasDriver, int minutes)
    {
        var due = _server.Now.UtcDateTime.AddHours(5);
        _server.Change(account =>
        {
            account.Change<PlayerTimeBox>().Put(1, 102, TimeBoxSlotState.Progress, due);
            account.Change<Riches>().Add(SuperRichTable.Items.Values.First(row => row is { RewardType: eRewardType.Wheel, IsActive: true }).Id, account.Now.AddDays(-1));
            account.Change<HiredStaff>().Staff = [new() { id = 2, expired_datetime = account.Now.AddDays(hasDriver ? 1 : -1) }];
        });
        Use("TimeBox/RequestTimeBoxBuff", ("TIMEBOX_INDEX", 1));
        Assert.That(due - _server.Account.Get<PlayerTimeBox>().Get(1)!.box_time, Is.EqualTo(TimeSpan.FromMinutes(minutes)));
    }

    /// <summary>Somebody in the corner brings it for nothing, and it counts as used all the same.</summary>
    [Test]
    public void HelpInTheBreakIsFreeWithTheRightStaff()
    {
        _server.Change(account => account.Change<HiredStaff>().Staff = []);
        Bill("Gameitem/ConsumeGameitem", "C-3", ("PRODUCT_ID", 90001));
        Bill("Gameitem/ConsumeGameitem", "C-10, A+10", ("PRODUCT_ID", 4));
        _server.Change(account => account.Change<HiredStaff>().Staff = [new() { id = 1, expired_datetime = account.Now.AddDays(1) }]);
        var before = Owned();
        _ = _server.Deeds;
        Use("Gameitem/ConsumeGameitem", ("PRODUCT_ID", 90001));
        Assert.That((Changes(before, Owned()), _server.Deeds.Exists(deed => deed == (Deed.UseItem, 1, 90001))), Is.EqualTo(("", true)));
    }

    /// <summary>Goals ask for good material and rare chips that were used up.</summary>
    [Test]
    public void WhatGrowthTakesCounts()
    {
        Enumerable.Range(61011, 6).ToList().ForEach(item => Have(item, 100));
        _server.Change(account => account.Change<BioGears>().Owned = [new() { item_id = 8002, item_level = 1, item_count = 50 }]);
        _ = _server.Deeds;
        Use("GameItem/requestGearGradeUp", ("GRADEUP_ITEM_SN", Top(30704)));
        Use("Bio/RequestBioUpgrade", ("BIO_ID", 8002));
        Assert.That(_server.Deeds.Where(deed => deed.Deed is Deed.UseGearMaterial or Deed.UseBioMaterial), Is.EqualTo(new[] { (Deed.UseGearMaterial, 32L, 31), (Deed.UseBioMaterial, 2, 21) }));
    }

    [Test]
    public void SomeOffersOpenTheNext()
    {
        _server.Change(account => Offers.Make(account, 25100, account.Now.AddDays(1)));
        Assert.That(new[] { 25102, 25101, 25102, 25103 }.Select(offer => (int)_server.Send("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", offer), ("PRODUCT_COUNT", 1))["RESULT"] == 0),
            Is.EqualTo(new[] { false, true, true, true }));
    }

    /// <summary>What he leaves waits for him.</summary>
    [Test]
    public void ACardBringsItsGiftsDayByDay()
    {
        Pay(52001);
        Tells(ZRServiceAddress.url_requestAttendanceProductReward, ("PRODUCT_ID", 52001), ("REWARD_NUMBER", 1));
        Assert.That((Take(1), Take(2)), Is.EqualTo((false, false)));
        foreach (var _ in new[] { 2, 3 })
        {
            _server.Now += TimeSpan.FromDays(1);
            Use(ZRServiceAddress.url_requestAttendanceProductInfo);
        }
        Assert.That((Take(3), Take(2), Take(1), Take(2), Take(4)), Is.EqualTo((true, true, false, false, false)));
        Assert.That(_server.GiftsOf("Mail_Attendance"), Has.Length.EqualTo(3));

        bool Take(int day) => (int)_server.Send(ZRServiceAddress.url_requestAttendanceProductReward, ("PRODUCT_ID", 52001), ("REWARD_NUMBER", day))["RESULT"] == 0;
    }

    /// <summary>Nobody loses anything by a wish that can't come true, nor gets what he has not earned.</summary>
    [Test]
    public void WhatTheWorkshopRefuses()
    {
        Have(61082, 100);
        var (first, kept, jab, hook, upper, young) = (_server.Account.Get<Bag>().Gear[0].sn, Top(30703), Top(30706), Top(30806), Top(30906), Top(30906));
        _server.Change(account =>
        {
            account.Change<Bag>().Gear.Find(gear => gear.sn == kept)!.NotMaterial = true;
            account.Change<Bag>().Gear.Find(gear => gear.sn == young)!.level--;
            account.Change<BioGears>().Owned = [new() { item_id = 8002, item_level = 1, item_count = 1 }];
        });
        var (spare, common, guard) = (Top(30703), Top(30701), Top(GearItemTable.Items.Values.First(row => row is { gearItemType: GearItemType.ARMOR, rarity: 3 }).itemID));
        var before = Owned();
        foreach (var (why, path, body) in new (string, string, (string, object)[])[]
        {
            ("he keeps it", "GameItem/requestGearCombine", [("TARGET_ITEM_SN", kept), ("MATERIAL_ITEM_SN", spare)]),
            ("every boxer starts with it", "GameItem/requestGearCombine", [("TARGET_ITEM_SN", first), ("MATERIAL_ITEM_SN", common)]),
            ("they are of two grades", "GameItem/requestGearCombine", [("TARGET_ITEM_SN", spare), ("MATERIAL_ITEM_SN", common)]),
            ("gloves and a guard", "GameItem/requestGearCombine", [("TARGET_ITEM_SN", spare), ("MATERIAL_ITEM_SN", guard)]),
            ("nothing comes of legends", "GameItem/requestGearCombine", [("TARGET_ITEM_SN", jab), ("MATERIAL_ITEM_SN", hook)]),
            ("one of three is too young", "GameItem/RequestGearOverFusion", [("OVERFUSION_ID", 1), ("JAP_GEAR_SN", jab), ("HOOK_GEAR_SN", hook), ("UPPER_GEAR_SN", young), ("OPTION_GEAR_SN", jab)]),
            ("these are no set", "GameItem/RequestGearOverFusion", [("OVERFUSION_ID", 1), ("JAP_GEAR_SN", hook), ("HOOK_GEAR_SN", jab), ("UPPER_GEAR_SN", upper), ("OPTION_GEAR_SN", jab)]),
            ("armour changes for coins alone", "GameItem/requestChangeGearOption", [("CHANGE_GEAR_SN", guard), ("ONLY_CASH", true), ("FIX_OPTION_SLOT", Array.Empty<int>())]),
            ("a copy is missing", "Bio/RequestBioUpgrade", [("BIO_ID", 8002)]),
            ("there is nothing in it", "GameItem/requestDismantleGear", [("GEAR_SN_LIST", new[] { common })]),
            ("it is not beyond its grades", "GameItem/RequestGearRenovate", [("GEAR_SN", jab)]),
        })
            Assert.That(((int)_server.Send(path, body)["RESULT"] != 0, Changes(before, Owned())), Is.EqualTo((true, "")), why);
    }
}
