/*
 * Holds the server to one rule: what a request changes in a player's rows must stand in the answer
 * to that request. Tells checks it by taking the Rows before and after and searching the answer's
 * text for each new one. Three tests are long walks through training, goals and profile, where
 * many steps need what earlier ones left behind, so their order cannot be changed freely. One more
 * test looks at what some lists hold.
 */
namespace Server.Tests;

/// <summary>What else fills a player's days. Whatever a request changes of him, its answer tells: his program would go on with what was.</summary>
public sealed partial class PriceTests
{
    [Test]
    public void HowHeTrains()
    {
        Tells("Gym/RequestGymInfo");
        var partner = Partner();
        _server.Change(account =>
        {
            // This is set between two calls of Tells, so the next picture of the rows already has
            // it and no answer is expected to name it.
            account.Change<Boxers>().Main!.skillpoint = 200;
            account.Change<PlayerVip>().Set(50001, 0, 500, 0);
        });
        (string, object)[] training = [("CHARACTER_ID", Boxer), ("GOODS_SLOT", new[] { 1, 4 }), ("GOODS_STAT", new[] { 0, 1 })];
        Tells("Gym/RequestTraining", training);
        Tells("Gym/RequestIntensiveTraining", [.. training, ("TRAINING_CNT", 1), ("PARTNER_CHARACTER_ID", partner)]);
        Tells("Gym/RequestUnlockSlot");
        Tells("Gym/RequestInstallSportingGoods", ("GOODS_ID", 7));
        Tells("Gym/RequestLevelupSportingGoods", ("GOODS_ID", 7));
        Tells("Gym/RequestRepairSportingGoods", ("GOODS_LIST", new[] { 1 }));
        Tells("Gym/RequestAcquireSparingSkill", ("A_CH_ID", Boxer), ("D_CH_ID", partner), ("FREE", true));
        Tells("Gym/RequestUpdateSparingSkillTime", ("A_CH_ID", Boxer));

        Tells("Training/requestCoaches");
        // Coach 0 goes through a whole piece of work here. Coach 2 must be employed before he can
        // start, and his work is cancelled.
        Tells("Training/requestWorkStart", ("COACH_ID", 0), ("TASK_COUNT", 2));
        Tells("Training/requestTrainingAD", ("COACH_ID", 0), ("AD_ID", 5));
        Tells("Training/requestWorkImmediateDone", ("COACH_ID", 0));
        Tells("Training/requestWorkDone", ("COACH_ID", 0));
        Tells("Training/requestEmployCoach", ("COACH_ID", 2));
        Tells("Training/requestWorkStart", ("COACH_ID", 2), ("TASK_VALUE", (int)CoachTable.Instance.GetCoach(2)!.TrainableStats[0].Stats_ID));
        Tells("Training/requestWorkCancel", ("COACH_ID", 2));
        Tells("Training/requestStatPurchase", ("COACH_ID", 2), ("STAT_ID", (int)CoachTable.Instance.GetCoach(2)!.TrainableStats[0].Stats_ID));

        // The upgrade of skill 102 starts twice, because the first is cancelled and the second
        // finished at once. Skill 103 is bought before it is raised by 3, and 101 is taken off
        // before 103 goes in, both with SLOT_IDX 2.
        foreach (var (what, skill, levels) in new[]
        {
            ("PurchaseSkill", 102, 0), ("StartUpgradeAbility", 102, 10), ("CancelUpgradeAbility", 102, 0), ("StartUpgradeAbility", 102, 10), ("UpgradeImmediately", 102, 0),
            ("PurchaseSkill", 103, 0), ("UpdateSkillAbility", 103, 3), ("UnEquipSkill", 101, 0), ("EquipSkill", 103, 0),
        })
            Tells($"Skill/request{what}", ("CHARACTER_ID", Boxer), ("SKILL_ID", skill), ("SLOT_IDX", 2),
                ("ABILITY_1_INCREASE_VALUE", levels), ("ABILITY_2_INCREASE_VALUE", 0), ("ABILITY_3_INCREASE_VALUE", 0));
        Tells("Skill/requestPurchaseSlot", ("SLOT_IDX", 4));
        Tells("Skill/RequestResetSkill", ("CHARACTER_ID", Boxer));
        Tells("Vip/RequestVipLevelUp", ("VIP_ID", 50001));
        Tells("Vip/RequestEquipVip", ("CHARACTER_ID", Boxer), ("VIPID", 50001));
        Tells("Staff/RequestStaffInfo");
        Tells("Staff/RequestStaffPurchase", ("TODAY_STAFF", true));
        Tells("Staff/RequestStaffPurchase", ("STAFF_PURCHASE_ID", 70021));
        Tells("Staff/RequestStaffAD", ("STAFF_PURCHASE_ID", 3), ("AD_ID", 13));
        Tells("Staff/RequestAllStaffPurchase");

        // After a new start his program asks for all of it.
        var told = string.Concat(new[] { "Game/requestGameData", "Gym/RequestGymInfo", "Staff/RequestStaffInfo" }.Select(path => _server.Send(path).ToJson()));
        // Tells looks at changed rows alone. Here every row, changed or not, has to stand in one
        // of the three answers.
        Assert.That(Rows().Where(row => !told.Contains(row, StringComparison.Ordinal)), Is.Empty);
        Assert.That(Use("Game/requestGameData")["CHARACTER_STAT_LIST"]?.ToJson(), Is.EqualTo(Use("Gym/RequestGymInfo")["CHARACTER_STAT_LIST"]!.ToJson()), "he may fight before he sees the club");
    }

    /// <summary>What the gym likes to wear, what a week of the knock-out rewards, and what lies on a shelf.</summary>
    [Test]
    public void ListsHoldWhatBelongsThere()
    {
        var ranks = _server.Send("Game/requestGameData").ToObject<List<GearRankInfo>>("GEAR_USED_RANKING_LIST")!;
        // Places count from 0 and ranks from 1, so rank less place is 1 all the way down if each
        // type is listed in order, without gap or tie: 1-0, 2-1, 3-2.
        Assert.That(ranks.GroupBy(row => row.type).SelectMany(type => type.Select((row, place) => row.rank - place)), Is.Not.Empty.And.All.EqualTo(1));

        var designs = GearItemTable.Instance.GearItemDataDictionaryWithUniqueUpgradeID;
        // Gear for ANY punch fits every week and is left out; the rest of a week must agree on one
        // kind. A count of exactly 1 also rules out a week with nothing but ANY, which would give
        // 0.
        var punches = Enumerable.Range(1, 4).Select(week => KnockoutWeek.Of(_server.Account, Calendar.Of(SeasonKind.Knockout, week)).Find(entry => entry.SubType == eKnockOutSeasonSubType.Gear)!
            .IdList.Select(id => designs[id][0].mainOptionType).Where(type => type != MainOptionType.ANY).Distinct().Count());
        Assert.That(punches, Is.All.EqualTo(1));

        var all = Shelf(0);
        // Asked for group by group, the shelves must hold the same products as the whole list
        // without those of group 0. The group asked for stands beside the product's own, so a
        // product on the wrong shelf shows as well as a missing one.
        Assert.That(all.Select(one => one.ProductGroup).Distinct().Where(group => group != 0).SelectMany(group => Shelf(group).Select(one => (group, one.ProductGroup, one.ProductID))),
            Is.Not.Empty.And.EquivalentTo(all.Where(one => one.ProductGroup != 0).Select(one => (one.ProductGroup, one.ProductGroup, one.ProductID))));

        List<GameShopProduct> Shelf(int group) => _server.Send("Gameitem/DownloadGameshopProduct", ("PRODUCT_GROUP", group)).ToObject<List<GameShopProduct>>("SHOP_PRODUCT")!;
    }

    [Test]
    public void WhatHeReaches()
    {
        // The lists are asked for first, so that he holds missions by the time their Value is set
        // to Plenty.
        Tells(ZRServiceAddress.url_requestSuperRichMissionInfo);
        foreach (var path in new[] { "Achievement/RequestAchievementList", "DailyMission/RequestGetDailyMission", "Achievement/RequestRepeatAchievementList", "PublicTarget/RequestPublicTargetInfo" })
            Tells(path);
        _server.Change(account =>
        {
            foreach (var deed in Enumerable.Range(0, 30).SelectMany(_ => new[] { Deed.PlayMatch, Deed.WinMatch }))
                account.Did(deed, 1, (int)MatchType.CHALLENGER);
            account.Change<HeldMissions>().Missions.ForEach(held => held.Value = Plenty);
        });
        // Missions and rows that wait for an unlock are left out. At least four rows must remain,
        // as reached[0] is completed alone and reached[1..4] takes the next three together.
        var reached = AchievementTable.Items.Values.Where(row => !row.IsMission && row.UnlockID <= 0 && AchievementProgress.IsReached(_server.Account, row)).Select(row => row.AchievementID).ToList();
        Tells("Achievement/RequestAchievementComplete", ("ACHIEVEMENT_ID", reached[0]));
        Tells("Achievement/RequestAchievementCompleteList", ("ACHIEVEMENT_LIST", reached[1..4]));
        // This can be registered now because it was completed two steps before.
        Tells("Achievement/RequestAchievementRegister", ("ACHIEVEMENT_ID", reached[0]));
        Tells("DailyMission/RequestCompletedDailyMission", ("MISSION_ID", DailyMissionTable.Instance.GetTodayMission(_server.Now.UtcDateTime)!.Places[0]));
        var wish = _server.Account.Get<HeldMissions>().Missions[0];
        Tells(ZRServiceAddress.url_requestSuperRichMissionReward, ("PERIOD_TYPE", (int)wish.PeriodType), ("ID", wish.ID));
        Tells("PublicTarget/RequestPublicTargetGuideProcessDataUpdate", ("GUIDEPROCESS_ID_LIST", new[] { 1, 4 }));
        Tells("Game/RequestTractionReward", ("TYPE", 1));
        Tells("Event/RequestTicketEventInfo");
        Tells("Tutorial/RequestEndTutorial", ("TUTORIAL_ID", (int)ConstantTable.Instance[ConstantsType.SponsorGuideTutorialID]));
        Tells("Tutorial/RequestGetIndicator");
        Tells("SuperRich/RequestButSuperRichItem", ("BUY_ITEMID", SuperRichTable.Items.Values.First(row => row is { IsActive: true, PriceValue: > 0 }).Id));
        Tells("SuperRich/RequestSuperRichInfo");
        // Login stands outside Tells, so the check covers what the two requests themselves change
        // on a new day: twice after a single day and once after 20 days away.
        foreach (var days in new[] { 1, 1, 20 })
        {
            _server.Now += TimeSpan.FromDays(days);
            _server.Login();
            Tells("Game/requestGameData");
            Tells("Game/RequestGameEvent");
        }
    }

    [Test]
    public void WhoHeIs()
    {
        Tells("UserData/ChangeUserIntro", ("USER_INTRO_MSG", "Hello"));
        Tells("Character/requestChangeUserProfile", ("PRODUCT_ID", 10), ("CHANGE_COUNTRY", "KR"));
        var other = new Guest(_server);
        other.Begin("Berta");
        // The product is found by what its item does, so the test holds no fixed number for it.
        var name = ShopTable.Items.Values.First(row => row.used && GameItemTable.Instance.FindItemByProductId(row.productID) is ConsumeItemData { consumeType: ConsumeType.CHANGE_NAME }).productID;
        // All three must be refused. "berta" differs from the other player's name in its capital
        // alone, so another spelling does not make a name free.
        Assert.That(new[] { "berta", "B", "Anna" }.Select(wish => (int)_server.Send("Character/requestChangeUserProfile", ("PRODUCT_ID", name), ("CHANGE_NAME", wish))["RESULT"]), Has.None.Zero);
        Tells("Character/requestChangeUserProfile", ("PRODUCT_ID", name), ("CHANGE_NAME", "Anna Bell"));
        // The picture must be his before it can be shown. The one marked GiveDefault, further
        // down, needs no purchase.
        Tells("Shop/RequestPurchaseProfile", ("PROFILE_ID", 71026));
        Tells("Game/UpdateProfileUrl", ("PROFILE_IMG_URL", ProfileItemTable.Instance[71026]!.ImgUrl));
        Tells("Game/UpdateProfileUrl", ("PROFILE_IMG_URL", ProfileItemTable.Items.Values.First(row => row.GiveDefault).ImgUrl));
        Tells("UserData/PlayedUserData", ("TARGET_MEMBER_IDX", People.Regular(2)));
        Tells("Profile/RequestPlayRecord", ("TARGET_MEMBER_IDX", People.Regular(2)));
        Tells("Profile/RequestProfile", ("TARGET_MEMBER_IDX", People.Regular(2)));
        Tells("Profile/RequestProfile", ("TARGET_MEMBER_IDX", _server.Member));
        Tells("GameAuth/AppleTransferTermsConfirm");
        Tells("GameAuth/SetPlatformLink", ("PLATFORM_INFO", new PlatformInfo { PlatformId = "anna", PlatformToken = "secret", PlatformType = PlatformType.Facebook }));
    }

    void Tells(string path, params (string, object)[] body)
    {
        var before = Rows();
        var answer = _server.Send(path, body);
        Assert.That((int)answer["RESULT"], Is.Zero, () => $"{path}: {answer["EXCEPT_MSG"]}");
        var told = answer.ToJson();
        // Except leaves the rows that are new or read differently now; rows that have gone are not
        // looked for. Each must occur letter for letter in the answer, so one that merely hints at
        // the change fails.
        Assert.That(Rows().Except(before).Where(row => !told.Contains(row, StringComparison.Ordinal)), Is.Empty, path);
    }

    /// <summary>What his program shows of him, each thing by itself.</summary>
    HashSet<string> Rows()
    {
        var account = _server.Account;
        var (boxers, staff) = (account.Get<Boxers>(), account.Get<HiredStaff>());
        // Tells sees no change in data that is missing here, so whatever else his program comes to
        // show of him has to be added to this list.
        IEnumerable<object> rows =
        [
            account.Get<ProfileData>(), account.Get<PlayerVip>(), account.Get<PlayerWealthGymPoint>(), account.Get<PlayerWealth>(), staff.Today, .. staff.Staff, .. boxers.Presets, .. boxers.Skills,
            .. boxers.SkillSlots, .. boxers.Stats.Values.SelectMany(stats => stats.Values), .. account.Get<StatData>().Values, .. account.Get<CoachList>().Coaches, .. account.Get<GymGoods>().Goods,
            .. account.Get<Riches>().Owned, .. account.Get<SeenSights>().Entries, .. account.Get<GuideStarts>().Times, .. account.Get<WatchedFilms>().Places,
            .. account.Get<BoughtAttendance>().All, .. account.Get<CoinPurchases>().All, .. account.Get<StepClaims>().Claims, .. account.Get<StoryStars>().Paid,
        ];
        // Each row is written, read and written again, so that its text has passed through the
        // same ToJson as the answer. Otherwise equal data could differ in form and the search in
        // the text would miss it.
        return [.. rows.Select(row => JsonMapper.ToObject(JsonMapper.ToJson(row))!.ToJson())];
    }
}
