using static Server.Tests.Possessions;

namespace Server.Tests;

/// <summary>The shop, passes and boxes at their limits: exactly enough is enough, the last piece is sold, and what ends has ended.</summary>
public sealed partial class PriceTests
{
    const int Bar = 2, Card = 52001, Daily = 51001, Club = 60001, Training = 2, League = 3;

    static readonly Dictionary<string, Func<PriceTests, Limit>> _goodsLimits = new()
    {
        ["the first level of the training pass"] = _ => new(SeasonPassTable.Instance.GetSeasonPassDataList(Training)![0].RequiredPoint, Exp,
            "MissionPass/RequestMissionPassreward", ("SEASONPASSID", Training), ("REWARDLEVEL", 1), ("FREE", true)),
        ["what lies beyond the training pass"] = _ => new(SeasonPassTable.Instance.GetSeasonPassDataList(Training)!.Sum(row => row.RequiredPoint)
            + MissionPassTable.Instance.GetOverLevelRewardData(Training, 1)!.RequireOverExp, Exp, "MissionPass/RequestMissionPassOverReward", ("SEASONPASSID", Training), ("OVER_REWARD_ORDER", 1)),
        ["a mission of the training pass"] = test =>
        {
            var mission = test._server.Account.Get<MissionPassRun>().Missions[0];
            return new(MissionPassTable.Instance.GetMissionList(mission.mission_group_id)![0].RequireCntToAchieve, (account, done) => account.Change<MissionPassRun>().Missions[0].value = done,
                "MissionPass/RequestMissionPassExpReward",
                ("MISSIONPASS_MISSION_ID", mission.mission_id), ("MISSIONPASS_MISSION_GROUP_ID", mission.mission_group_id), ("SEASONMISSION_PASS_ID", Training));
        },
        ["the second level of the season pass"] = _ => new(SeasonPassTable.Instance.GetSeasonPassDataList(League)![0].RequiredPoint,
            (account, points) => account.Change<SeasonPassRuns>().Runs[^1].Points = points,
            "SeasonPass/RequestReceiveSeasonPassReward", ("PASS_ID", League), ("REWARD_PASS_LEVEL", 2), ("IS_FREE_REWARD", true)),
        ["the third gift of the step pass"] = _ => new(12, Level, "SeasonPass/RequestReceiveStepSeasonPassReward", ("PASS_UID", 5), ("PASS_STEP", 1), ("REWARD_PASS_LEVEL", 3), ("REWARD_TYPE", 1)),
        ["the winner's box"] = _ => new(10, (account, points) => account.Change<PlayerTimeBox>().winningbox_point = points,
            "TimeBox/RequestTimeBoxOpen", ("OPENBOX_INDEX", 0), ("OPENBOX_STATE", (int)TimeBoxSlotState.Open)),
        ["energy for the winner's box"] = _ => new(1, (account, energy) =>
        {
            account.Change<PlayerTimeBox>().winningbox_point = 10;
            (account.Change<ProfileData>().Stamina, account.Change<ProfileData>().StaminaUpdateTime) = (energy, account.Now);
        }, "TimeBox/RequestTimeBoxOpen", ("OPENBOX_INDEX", 0), ("OPENBOX_STATE", (int)TimeBoxSlotState.Open)),
        ["the way of a box"] = test =>
        {
            var end = test._server.Now.UtcDateTime.AddHours(2);
            test._server.Change(account => account.Change<PlayerTimeBox>().Put(1, 102, TimeBoxSlotState.Progress, end));
            return test.EndOf(end, "TimeBox/RequestTimeBoxOpen", ("OPENBOX_INDEX", 1), ("OPENBOX_STATE", (int)TimeBoxSlotState.Open));
        },
        ["the next film"] = test =>
        {
            var end = test._server.Now.UtcDateTime.AddHours(2);
            test._server.Change(account => account.Change<WatchedFilms>().Places = [new() { ID = 3, CooldownTime = end }, new() { ID = 4, CooldownTime = end.AddDays(1) }]);
            return test.EndOf(end, "Shop/RequestRefreshRotationShopProductList", ("AD_ID", 3));
        },
        ["the days of a card"] = test => new(3, (account, days) => account.Change<BoughtAttendance>().All =
        [
            new() { id = Card + 1, last_reward_number = 9, last_reward_date = account.Now, expired_date = account.Now.AddDays(9) },
            new() { id = Card, last_reward_number = days, last_reward_date = account.Now, expired_date = account.Now.AddDays(9) },
        ], ZRServiceAddress.url_requestAttendanceProductReward, ("PRODUCT_ID", Card), ("REWARD_NUMBER", 3)),
        ["the months of the club"] = _ => new(2, (account, months) => account.Change<SubscriptionAutoInfo>().AutoCount = months,
            "GameItem/requestSubscriptionReward", ("PRODUCT_ID", Club), ("REWARD_AUTO_COUNT", 2)),
        ["pieces left on the shelf of the day"] = test => test.PiecesOf(10101, 3, (account, bought) =>
        {
            account.Change<ShopRotationInfoData>().Put(1, 10101);
            account.Change<ShopRotationInfoData>().AddPurchase(1, bought);
        }),
        ["tickets to the boss that are left"] = test => test.PiecesOf(30011, 3, (account, bought) =>
            account.Change<ShopVisits>().Limited =
            [
                new() { ProductID = 30011, BuyCount = bought, ExpireDate = account.Now.AddDays(1) }, new() { ProductID = 30005, BuyCount = 1, ExpireDate = DateTime.MaxValue },
            ]),
        ["gym points that are left"] = test => test.PiecesOf(53001, GympointProductTable.Instance.Get(53001)!.BuyCount, (account, bought) =>
            account.Change<ShopVisits>().Limited = [new() { ProductID = 53001, BuyCount = bought, ExpireDate = account.Now.AddDays(1) }]),
        ["the time of an offer"] = _ => new(1, (account, seconds) => Offers.Make(account, 25001, account.Now.AddSeconds(seconds)), "Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", 25001)),
        ["the beginning of a sale"] = test => test.SaleOf((row, seconds) => row.startBuyDateString = $"{test._server.Now.UtcDateTime.AddSeconds(-seconds):yyyy-MM-dd HH:mm:ss}"),
        ["the end of a sale"] = test => test.SaleOf((row, seconds) => row.endBuyDateString = $"{test._server.Now.UtcDateTime.AddSeconds(1 + seconds):yyyy-MM-dd HH:mm:ss}"),
        ["the time of a thing that runs out"] = test =>
        {
            test.Have(90011, 9);
            return new(1, (account, seconds) => account.Change<Bag>().Find(90011)!.ExpireDateTime = account.Now.AddSeconds(seconds), "Gameitem/ConsumeGameitem",
                ("ITEM_SN", test._server.Account.Get<Bag>().Find(90011)!.sn), ("CONSUME_COUNT", 1));
        },
    };

    /// <summary>Other tests buy it, too.</summary>
    [TearDown]
    public void SellItForGood() => (ShopItemTable.Instance.Get(Bar)!.startBuyDateString, ShopItemTable.Instance.Get(Bar)!.endBuyDateString) = ("", "");

    /// <summary>Nobody pays twice for the same days, but anything else is his to buy, and the same again once it has ended.</summary>
    [Test]
    public void WhatStillRunsIsNotSoldAgain()
    {
        foreach (var (product, other) in new[] { (Card, Card + 1), (Daily, Daily + 1) })
        {
            Pay(product);
            Assert.That((Order(product), Order(other)), Is.EqualTo((false, true)), $"{product}");
        }
        Pay(Club);
        Assert.That(new[] { 22, 2 }.Select(days =>
        {
            // Whoever stays away for weeks has it for longer.
            for (; days > 0; days--)
            {
                _server.Now += TimeSpan.FromDays(1);
                _server.Login();
                Use("Game/requestGameData");
            }
            return (Order(Club), Order(Card), Order(Daily));
        }), Is.EqualTo(new[] { (false, true, true), (true, true, true) }), "the club takes payments from its last week on");
    }

    /// <summary>The same box at once again, and not one that he opened before another.</summary>
    [Test]
    public void TheNextOfTheSameBoxesIsCheaper() =>
        Assert.That(new[] { (20001, false), (20001, true), (20001, false), (20011, true), (20001, true) }.Select(box =>
        {
            var before = Owned();
            Use("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", box.Item1), ("REPURCHASE", box.Item2));
            return Changes(before, Owned()).Split(", ")[0];
        }), Is.EqualTo(new[] { "C-30", "C-27", "C-30", "C-60", "C-30" }));

    /// <summary>None of it costs or brings anything.</summary>
    [Test]
    public void WhatTheShopRefuses()
    {
        var unlocked = ShopItemTable.Items.Values.First(row => CostumeItemTable.Instance.Get(row.itemID) is { PurchasedCRMID: > 0 }).productID;
        var clothes = CRMProductTable.Items.Values.First(row => row.IsOwned(_ => true)).productID;
        Have(90041, 1000);
        Have(411, 1);
        _server.Change(account =>
        {
            foreach (var reward in CRMProductTable.Instance.GetCRMData(clothes)!.packageidlist.SelectMany(id => RewardTable.Instance.GetPackageItem(id)!))
                account.Give(reward, account.Now);
            Offers.Make(account, clothes, account.Now.AddDays(1));
            Offers.Make(account, 25100, account.Now.AddDays(1));
            account.Change<PlayerOffers>().All[^1].Bought = 1;
            account.Change<PlayerTimeBox>().Put(1, 102, TimeBoxSlotState.Idle, default);
            account.Change<PlayerTimeBox>().Put(2, 102, TimeBoxSlotState.Progress, account.Now.AddHours(1));
            account.Change<SeasonPassRuns>().Runs[^1].Points = Plenty;
        });
        Use("Game/requestGameData");
        var done = new (string Why, string Path, (string, object)[] Body)[]
        {
            ("he has all that the offer brings", "Shop/RequestPurchaseShopProduct", [("PRODUCT_ID", clothes)]),
            ("that offer was not made", "Shop/RequestPurchaseShopProduct", [("PRODUCT_ID", 25002)]),
            ("an offer unlocks it", "Gameitem/PurchaseGameshopProduct", [("PRODUCT_ID", unlocked)]),
            ("another box is on its way", "TimeBox/RequestTimeBoxStart", [("STARTBOX_INDEX", 1)]),
            ("only members put boxes in line", "TimeBox/requestReserveTimeBox", [("BOX_INDEX", 1)]),
            ("no car fetches what has not begun", "TimeBox/RequestTimeBoxBuff", [("TIMEBOX_INDEX", 1)]),
            ("there is no box", "TimeBox/RequestTimeBoxOpen", [("OPENBOX_INDEX", 3), ("OPENBOX_STATE", (int)TimeBoxSlotState.Progress)]),
            ("nobody uses up a hat", "Gameitem/ConsumeGameitem", [("ITEM_SN", _server.Account.Get<Bag>().Find(411)!.sn), ("CONSUME_COUNT", 1)]),
            ("the hat has not run out", "GameItem/DeleteExpiredGameitem", [("DELETE_EXPIRED_ITEM_SN", _server.Account.Get<Bag>().Find(411)!.sn)]),
            ("he has nothing of that set", "CostumeSet/CashLevelUpCostumeSet", [("SET_ID", 2), ("LEVEL", 1)]),
            ("the coins are of another shop", "Clan/RequestClanShopPurchase", [("PRODUCT_ID", 72001)]),
            ("the ticket is missing", "MissionPass/RequestMissionPassreward", [("SEASONPASSID", Training), ("REWARDLEVEL", 1), ("FREE", false)]),
            ("the next level is another one", "MissionPass/RequestMissionPassExpPurchase", [("SEASONPASSID", Training), ("PASSLEVEL", 2)]),
            ("there is no further level", "SeasonPass/RequestSeasonPassLevelup", [("PASS_ID", League), ("CURRENT_PASS_LEVEL", SeasonPassTable.Instance.GetSeasonPassDataList(League)!.Count)]),
            ("the pass is another one", "MissionPass/RequestMissionPassreward", [("SEASONPASSID", 1), ("REWARDLEVEL", 1), ("FREE", true)]),
        }.Where(wish =>
        {
            var before = Owned();
            return (int)_server.Send(wish.Path, wish.Body)["RESULT"] == 0 || Changes(before, Owned()) != "";
        }).Select(wish => wish.Why).ToList();
        Assert.That(done, Is.Empty);
    }

    /// <summary>Who has some of the clothes wants the others.</summary>
    [Test]
    public void AnOfferOfClothesIsSoldUntilHeHasThemAll()
    {
        var row = CRMProductTable.Items.Values.First(row => row.IsOwned(_ => true) && row.packageidlist!.Sum(id => RewardTable.Instance.GetPackageItem(id)!.Count) > 1);
        var clothes = row.packageidlist!.SelectMany(id => RewardTable.Instance.GetPackageItem(id)!).Select(reward => reward.ID).ToList();
        Assert.That(Enumerable.Range(0, clothes.Count + 1).Select(count => row.IsOwned(clothes.Take(count).Contains)), Is.EqualTo(Enumerable.Repeat(false, clothes.Count).Append(true)));
    }

    /// <summary>Its points are the levels of all chips.</summary>
    [Test]
    public void ThePassOfChipsHearsOfEachLevel()
    {
        _server.Change(account => account.Change<BioGears>().Owned = [new() { item_id = 8001, item_level = 1, item_count = 50 }]);
        Assert.That(Use("Bio/RequestBioUpgrade", ("BIO_ID", 8001)).ToObject<List<StepSeasonPassStatus>>("CHANGE_STEP_SEASONPASS_LIST")!.Select(pass => pass.pass_exp), Does.Contain(2));
    }

    static void Exp(Account account, int points) => account.Change<MissionPassRun>().Pass.exp = points;

    Limit SaleOf(Action<ShopItemData, int> put) => new(1, (_, seconds) => put(ShopItemTable.Instance.Get(Bar)!, seconds - 1), "Gameitem/PurchaseGameshopProduct", ("PRODUCT_ID", Bar));

    /// <param name="most">So many may be bought.</param>
    Limit PiecesOf(int product, int most, Action<Account, int> put) => new(1, (account, left) => put(account, most - left), "Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", product));
}
