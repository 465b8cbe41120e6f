namespace Server.Tests;

/// <summary>From which level, number or moment on players can do something: one less is too little, and exactly so much is enough.</summary>
public sealed partial class PriceTests
{
    static readonly Dictionary<string, Func<PriceTests, Limit>> _limits = new()
    {
        ["the level for a coach"] = _ => new(AchievementTable.LevelOf(CoachTable.Instance.GetCoach(2)!.AchievementID), Level, "Training/requestEmployCoach", ("COACH_ID", 2)),
        ["the level for the next lessons"] = test =>
        {
            test._server.Change(account => account.Change<CoachList>().Coaches[0].currentTrainingID = 30);
            return new(AchievementTable.LevelOf(SkillTrainingCoachTable.Instance[1]!.UpgradeCondition), Level, "Training/requestCoachLevelUp", ("COACH_ID", 0), ("WORK_DONE_TYPE", eWorkDoneType.GOLD));
        },
        ["the lessons before the next ones"] = _ => new(SkillTrainingCoachTable.Instance[1]!.MaxTrainingID, (account, held) => account.Change<CoachList>().Coaches[0].currentTrainingID = held,
            "Training/requestCoachLevelUp", ("COACH_ID", 0), ("WORK_DONE_TYPE", eWorkDoneType.GOLD)),
        ["the lessons that are left"] = _ => new(1, (account, left) => account.Change<CoachList>().Coaches[0].currentTrainingID = SkillTrainingCoachTable.Instance[1]!.MaxTrainingID - left,
            "Training/requestWorkStart", ("COACH_ID", 0), ("TASK_COUNT", 1)),
        ["what a sponsor wants to see"] = _ => new(VipTable.Instance.GetVipLevelData(50001)!.Min(row => row.RequiredEXP), (account, seen) => account.Change<PlayerVip>().Set(50001, 0, seen, 0),
            "Vip/RequestVipLevelUp", ("VIP_ID", 50001)),
        ["the level for a stat"] = test =>
        {
            var lesson = CoachTable.Instance.TrainingCost[StatType.POWER_JAB].Find(row => row.LimitBreakLevel > 1)!;
            test.Use("Training/requestEmployCoach", ("COACH_ID", 1));
            test._server.Change(account => account.Change<StatData>()[StatType.POWER_JAB].STAT_LEVEL = lesson.StatLevel);
            return new(lesson.LimitBreakLevel, Level, "Training/requestWorkStart", ("COACH_ID", 1), ("TASK_VALUE", (int)StatType.POWER_JAB));
        },
        ["the end of a lesson"] = test =>
        {
            test.Use("Training/requestWorkStart", ("COACH_ID", 0), ("TASK_COUNT", 1));
            return test.EndOf(test._server.Account.Get<CoachList>().Coaches[0].useEndTime, "Training/requestWorkDone");
        },
        ["the end of a lesson for a stat"] = test =>
        {
            test.Use("Training/requestEmployCoach", ("COACH_ID", 1));
            test.Use("Training/requestWorkStart", ("COACH_ID", 1), ("TASK_VALUE", (int)StatType.POWER_JAB));
            return test.EndOf(test._server.Account.Get<CoachList>().Coaches[1].useEndTime, "Training/requestWorkRelease", ("COACH_ID", 1));
        },
        ["the level for somebody who works"] = test => test.LevelOfStaff("Staff/RequestStaffPurchase",
            ("STAFF_PURCHASE_ID", StaffProductTable.Items.Values.First(row => row is { StaffID: 7, StaffPurchaseType: StaffPurchaseCategory.Hire }).productID)),
        ["the level for all who work"] = test => test.LevelOfStaff("Staff/RequestAllStaffPurchase"),
        ["the points for a skill"] = test => new(SkillTable.Instance.Get(102)!.PurchasePriceValue, Points, "Skill/requestPurchaseSkill", ("CHARACTER_ID", test.Boxer), ("SKILL_ID", 102)),
        ["the level for a skill"] = test =>
        {
            test._server.Change(account => Points(account, 1000));
            var skill = SkillTable.Items.Values.First(row => SkillUtility.IsForPlayers(row) && row is { isRoot: true, Unlock_LV: > 1, equipRestricted: false });
            return new(skill.Unlock_LV, Level, "Skill/requestPurchaseSkill", ("CHARACTER_ID", test.Boxer), ("SKILL_ID", skill.Skill_ID));
        },
        ["the highest level of an ability"] = test => new(-SkillTable.Instance.GetAbilityMaxLevel(SkillTable.Instance.Get(101)!.Abilities[0]) + 1, (account, free) =>
        {
            Points(account, 1000);
            account.Change<Boxers>().Skills.ForEach(skill => skill.AbilityLevel_1 = -free);
        }, "Skill/requestUpdateSkillAbility", ("CHARACTER_ID", test.Boxer), ("SKILL_ID", 101), ("ABILITY_1_INCREASE_VALUE", 1), ("ABILITY_2_INCREASE_VALUE", 0), ("ABILITY_3_INCREASE_VALUE", 0)),
        ["the end of an exercise"] = test =>
        {
            (string, object)[] skill = [("CHARACTER_ID", test.Boxer), ("SKILL_ID", 101)];
            test._server.Change(account => Points(account, 1000));
            test.Use("Skill/requestStartUpgradeAbility", [.. skill, ("ABILITY_1_INCREASE_VALUE", 10), ("ABILITY_2_INCREASE_VALUE", 0), ("ABILITY_3_INCREASE_VALUE", 0)]);
            return test.EndOf(test._server.Account.Get<Boxers>().Skills.Find(known => known.IsLearning)!.ComingAt, "Skill/requestCompleteUpgradeAbility", skill);
        },
        ["the next job"] = test =>
        {
            test.Use("ExtraIncome/RequestNextExtraIncomeTime");
            return test.EndOf(test._server.Account.Get<ProfileData>().NextExtraIncomeTime, "ExtraIncome/RequestExtraIncomeReward");
        },
        ["the level for second gloves"] = test => test.PlaceFor(GearSlotType.GLOVE_SLOT2, 30703),
        ["the level for third gloves"] = test => test.PlaceFor(GearSlotType.GLOVE_SLOT3, 30703),
        ["the level for a guard"] = test => test.PlaceFor(GearSlotType.ARMOR_SLOT1, GearItemTable.Items.Values.First(row => GearPlaces.IsFor(GearSlotType.ARMOR_SLOT1, row)).itemID),
        ["the level for a second guard"] = test => test.PlaceFor(GearSlotType.ARMOR_SLOT2, GearItemTable.Items.Values.First(row => GearPlaces.IsFor(GearSlotType.ARMOR_SLOT2, row)).itemID),
        ["the level for a chip"] = test =>
        {
            test._server.Change(account => account.Change<BioGears>().Owned = [new() { item_id = 8001, item_level = 1 }]);
            return new((int)ConstantTable.Instance[ConstantsType.BioGearSlotUnlockLevel], Level, "Bio/RequestBioEquip", ("BIO_ID", 8001), ("CHARACTER_ID", test.Boxer));
        },
        ["the level of a chip that is worn"] = test => new(1, (account, level) => account.Change<BioGears>().Owned = [new() { item_id = 8001, item_level = level }],
            "Bio/RequestBioEquip", ("BIO_ID", 8001), ("CHARACTER_ID", test.Boxer)),
        ["the copies for a chip"] = _ => new(BioGearTable.Instance.GetBioUpgradeData(BioGearTable.Instance.GetBioGear(8001)!.UpgradeKey, 2)!.RequiredBioGearAmount,
            (account, copies) => account.Change<BioGears>().Owned = [new() { item_id = 8001, item_level = 1, item_count = copies }], "Bio/RequestBioUpgrade", ("BIO_ID", 8001)),
        ["the last level before the next grade"] = test => test.LevelOfGear(30703, "GameItem/requestGearGradeUp", "GRADEUP_ITEM_SN"),
        ["the last level before all grades end"] = test => test.LevelOfGear(30706, "GameItem/RequestGearOverPower", "MATERIAL_GEAR_SN"),
        ["what a mission of the gear season asks for"] = test =>
        {
            var mission = test._server.Account.Get<SeasonRun>().Missions[0];
            return new(GearPotentialPowerSeasonTable.Instance.GetGearSeasonMissionData(mission.id, mission.value)!.SeasonMissionTargetValue,
                (account, done) => account.Change<SeasonRun>().Missions[0].progress = done,
                "GameItem/RequestGearPotentialSeasonMissionReward", ("GROUP_ID", mission.id), ("ORDER", mission.value));
        },
        ["the missions for a step of the gear season"] = test =>
        {
            var group = test._server.Account.Get<SeasonRun>().Missions[^1].id;
            return new(GearPotentialPowerSeasonTable.Instance.GetGearSeasonAchievementMissionData(group, 1)!.Reward_Achievement_Count, (account, done) =>
            {
                account.Change<SeasonRun>().Missions.ForEach(mission => mission.progress = mission.id == group ? 0 : 99);
                account.Change<SeasonRun>().Missions.Where(mission => mission.id == group).Take(done).ToList().ForEach(mission => mission.progress = 99);
            }, "GameItem/RequestGearPotentialSeasonAchievementReward", ("GROUP_ID", group), ("ORDER", 1));
        },
        ["the clothes for a gift"] = _ => new(CostumeCollectionTable.Instance.GetCollectionCntDataByLevel(1)!.RequiredCnt, (account, count) =>
        {
            account.Change<Bag>().Items.Clear();
            account.Change<Boxers>().Costumes.Clear();
            foreach (var clothes in CostumeItemTable.Items.Values.Where(row => row.CollectionDivisionID > 0).Take(count))
                account.Change<Bag>().Add(clothes.itemID, 1, account.Now);
        }, "CostumeCollection/RequestCostumeCollectionLvUpdate"),
        ["the matches for a mastery"] = test => test.MissionOf(PlayLogType.WIN_LEAGUE_MODE, (account, mission, count) => account.Change<Mastered>().Fights =
        [
            new() { Type = PlayLogType.PLAY_LEAGUE_MODE, Subtype = (short)mission.TargetCharacterID, Value = 999 }, new() { Type = mission.MissionType, Subtype = 1, Value = 999 },
            new() { Type = mission.MissionType, Subtype = (short)mission.TargetCharacterID, Value = count },
        ]),
        ["the stats for a mastery"] = test => test.MissionOf(PlayLogType.GET_GYM_STAT, (account, mission, count) =>
        {
            account.Change<Boxers>().Stats[mission.TargetCharacterID] = new(0);
            account.Change<Boxers>().Stats[mission.TargetCharacterID][StatType.POWER_JAB].STAT_LEVEL = count - 1;
            account.Change<Boxers>().Stats[mission.TargetCharacterID][StatType.RECOVERY].STAT_LEVEL = 1;
        }),
        ["the clothes for a mastery"] = test => test.MissionOf(PlayLogType.GET_COSTUME, (account, mission, count) => account.Change<CostumeLevels>().Lists[mission.MissionSubCondition] = count),
    };

    static IEnumerable<string> Limits => _limits.Keys.Concat(_goodsLimits.Keys);

    [Test]
    public void EnoughIsEnough([ValueSource(nameof(Limits))] string what)
    {
        var limit = (_limits.GetValueOrDefault(what) ?? _goodsLimits[what])(this);
        Assert.That(new[] { -1, 0 }.Select(more =>
        {
            _server.Change(account => limit.Put(account, limit.At + more));
            return (int)_server.Send(limit.Path, limit.Body)["RESULT"] == 0;
        }), Is.EqualTo(new[] { false, true }));
    }

    /// <summary>A wish that can't come true takes nothing, gives nothing, and leaves everything as it is.</summary>
    [Test]
    public void WhatIsNotDone()
    {
        var (one, partner, stranger) = (Boxer, Partner(), CharacterTable.Instance.GetSelectableCommonDatas()[^1].CharacterID);
        var (gloves, guard, best) = (Top(30703), Top(GearItemTable.Items.Values.First(row => GearPlaces.IsFor(GearSlotType.ARMOR_SLOT1, row)).itemID), Top(30706));
        Use("Gym/RequestGymInfo");
        Use("Staff/RequestStaffInfo");
        Use("Training/requestEmployCoach", ("COACH_ID", 1));
        Use("Training/requestEmployCoach", ("COACH_ID", 2));
        _server.Change(account => account.Give(new RewardItem(RewardTypes.REWARD_COACH, 3, 1), account.Now));
        Use("GameItem/requestUpdateGearSlot", ("CHARACTER_ID", one), ("SLOT_IDX", (int)GearSlotType.GLOVE_SLOT2), ("GEAR_SN", gloves));
        Enumerable.Range(61011, 6).Concat([61081, 90003, 81001, 84001]).ToList().ForEach(item => Have(item, 100));
        Have(406, 1);
        Have(411, 1);
        var set = CostumeSetTable.Items.Values.First(row => row.CostumeIdList.Contains(406));
        _server.Change(account =>
        {
            account.Change<Boxers>().Presets.ForEach(boxer => boxer.skillpoint = 500);
            account.Change<CoachList>().Coaches.ForEach(coach => (coach.TaskState, coach.TaskValue, coach.training_count, coach.useEndTime) = (eTaskType.WORK_ON_STAT_UP, 0, 1,
                account.Now.AddHours(coach.Coach_ID == 2 ? 0 : 1)));
            Coaches.Rest(account.Change<CoachList>().Coaches[^1]);
            account.Change<Bag>().Find(411)!.ExpireDateTime = account.Now;
            account.Change<CostumeSetLevels>().Sets = [new() { SetId = set.CostumeSetID, Level = (byte)set.CostumeSetMaxLevel }];
            (account.Change<Boxers>().Main!.SPR_Buff_ID, account.Change<Boxers>().Main!.SPR_Buff_expired_date) = (1, account.Now);
            account.Change<GymGoods>().Find(1)!.goods_level = GymTable.Instance.GetTrainingGoodsDataMaxCount(1);
            account.Change<PlayerVip>().Set(50001, 0, 24, 0);
            account.Change<ChoiceTickets>().Add(2, 2);

            // Won by fights, before the first level was.
            account.Change<Mastered>().Masteries.Add(new() { character_id = partner, mastery_id = 100 * partner + 22 });
        });
        var (young, prize) = (Top(30701), Top(GearItemTable.Items.Values.First(row => row is { rarity: 1, gearItemType: GearItemType.GLOVE } && row.IsDisableMaterial(DisableMaterial.DisableAll)
            && row.itemID != GearRequests.DefaultGlove).itemID));
        var kept = With(Drawn.First(option => option.IsMaxRarity)).sn;
        _server.Change(account =>
        {
            account.Change<Bag>().Gear.Find(gear => gear.sn == young)!.level = 1;
            account.Change<Bag>().Gear.Find(gear => gear.sn == kept)!.NotMaterial = true;
        });
        (string, object)[] levels = [("ABILITY_1_INCREASE_VALUE", 0), ("ABILITY_2_INCREASE_VALUE", 0), ("ABILITY_3_INCREASE_VALUE", 0)];
        (string, object)[] better = [("ABILITY_1_INCREASE_VALUE", 5), .. levels[1..]];
        Use("Skill/requestStartUpgradeAbility", [("CHARACTER_ID", partner), ("SKILL_ID", 101), .. better]);
        var ofOthers = SkillTable.Items.Values.First(row => !SkillUtility.IsForPlayers(row)).Skill_ID;
        var hat = _server.Account.Get<Bag>().Find(406)!.sn;

        Assert.That(new (string Why, string Path, (string, object)[] Body)[]
        {
            ("the coach is busy", "Training/requestWorkStart", [("COACH_ID", 0), ("TASK_COUNT", 1)]),
            ("the lesson goes on", "Training/requestWorkDone", [("COACH_ID", 0)]),
            ("that lesson is over", "Training/requestWorkCancel", [("COACH_ID", 2)]),
            ("that coach teaches no skills", "Training/requestWorkDone", [("COACH_ID", 2)]),
            ("a drink shortens no lesson", "Training/requestConsumeSkillTrainingTimeDownItem", [("COACH_ID", 0), ("ITEM_ID", 90003), ("CONSUME_COUNT", 1)]),
            ("he has lessons left", "Training/requestCoachLevelUp", [("COACH_ID", 0), ("WORK_DONE_TYPE", eWorkDoneType.GOLD)]),
            ("he works already", "Training/requestEmployCoach", [("COACH_ID", 1)]),
            ("one thing at a time", ZRServiceAddress.url_requestStatPurchase, [("COACH_ID", 1), ("STAT_ID", (int)StatType.POWER_UPPERCUT)]),
            ("that is not what he teaches", ZRServiceAddress.url_requestStatPurchase, [("COACH_ID", 3), ("STAT_ID", (int)CoachTable.Instance.GetCoach(1)!.TrainableStats[0].Stats_ID)]),
            ("the stat is not better yet", "Training/requestWorkRelease", [("COACH_ID", 1)]),
            ("no boxer learns that", "Skill/requestPurchaseSkill", [("CHARACTER_ID", one), ("SKILL_ID", ofOthers)]),
            ("he knows it", "Skill/requestPurchaseSkill", [("CHARACTER_ID", one), ("SKILL_ID", 101)]),
            ("he does not know it", "Skill/requestUpdateSkillAbility", [("CHARACTER_ID", one), ("SKILL_ID", 102), .. levels]),
            ("nothing is learned", "Skill/requestStartUpgradeAbility", [("CHARACTER_ID", one), ("SKILL_ID", 101), .. levels]),
            ("he is learning it", "Skill/requestUpdateSkillAbility", [("CHARACTER_ID", partner), ("SKILL_ID", 101), .. better]),
            ("nothing would come back", "Skill/RequestResetSkill", [("CHARACTER_ID", one)]),
            ("a stance is no punch", "Skill/requestEquipSkill", [("CHARACTER_ID", one), ("SKILL_ID", 101), ("SLOT_IDX", SkillTable.STANCE_SLOTIDX)]),
            ("there is no such place", "Skill/requestPurchaseSlot", [("SLOT_IDX", 2)]),
            ("he works for the player", "Staff/RequestStaffPurchase", [("STAFF_PURCHASE_ID", 70013)]),
            ("the sponsor wants to see more", "Vip/RequestVipLevelUp", [("VIP_ID", 50001)]),
            ("he does not know the player", "Vip/RequestEquipVip", [("CHARACTER_ID", one), ("VIPID", 50001)]),
            ("nobody spars with himself", "Gym/RequestAcquireSparingSkill", [("A_CH_ID", one), ("D_CH_ID", one), ("TICKET", true)]),
            ("who pays for it", "Gym/RequestAcquireSparingSkill", [("A_CH_ID", one)]),
            ("nobody is in form", "Gym/RequestUpdateSparingSkillTime", [("A_CH_ID", one)]),
            ("the row is full", "Gym/RequestTraining", [("CHARACTER_ID", one), ("GOODS_SLOT", new[] { 1, 2, 3, 4 }), ("GOODS_STAT", new int[4])]),
            ("without a machine", "Gym/RequestTraining", [("CHARACTER_ID", one), ("GOODS_SLOT", Array.Empty<int>()), ("GOODS_STAT", Array.Empty<int>())]),
            ("the machine is the best", "Gym/RequestLevelupSportingGoods", [("GOODS_ID", 1)]),
            ("others wear it", "GameItem/requestUpdateGearSlot", [("CHARACTER_ID", partner), ("SLOT_IDX", (int)GearSlotType.GLOVE_SLOT2), ("GEAR_SN", gloves)]),
            ("a guard is no glove", "GameItem/requestUpdateGearSlot", [("CHARACTER_ID", one), ("SLOT_IDX", (int)GearSlotType.GLOVE_SLOT3), ("GEAR_SN", guard)]),
            ("that is for the other guard", "GameItem/requestUpdateGearSlot", [("CHARACTER_ID", one), ("SLOT_IDX", (int)GearSlotType.ARMOR_SLOT2), ("GEAR_SN", guard)]),
            ("a boxer needs gloves", "GameItem/requestReleaseGearSlot", [("CHARACTER_ID", one), ("SLOT_IDX", (int)GearSlotType.GLOVE_SLOT1)]),
            ("it is worn", "GameItem/requestGearSell", [("GEAR_SN_LIST", new[] { gloves })]),
            ("he protects it", "GameItem/requestDismantleGear", [("GEAR_SN_LIST", new[] { kept })]),
            ("the same twice", "GameItem/requestGearSell", [("GEAR_SN_LIST", new[] { guard, guard })]),
            ("into itself", "GameItem/requestGearLevelup", [("TARGET_ITEM_SN", guard), ("MATERIAL_ITEM_SN", new[] { guard })]),
            ("a prize is never used up", "GameItem/requestGearLevelup", [("TARGET_ITEM_SN", young), ("MATERIAL_ITEM_SN", new[] { prize })]),
            ("nor does it go into others", "GameItem/requestGearCombine", [("TARGET_ITEM_SN", young), ("MATERIAL_ITEM_SN", prize)]),
            ("one piece is not two", "GameItem/requestGearLevelup", [("TARGET_ITEM_SN", young), ("MATERIAL_ITEM_SN", new[] { gloves, gloves })]),
            ("it is at its last level", "GameItem/requestGearLevelup", [("TARGET_ITEM_SN", best), ("MATERIAL_ITEM_SN", new[] { guard })]),
            ("there is no better grade", "GameItem/requestGearGradeUp", [("GRADEUP_ITEM_SN", best)]),
            ("nobody makes that", "GameItem/RequestGearMaterialCraft", [("ITEM_ID", 61011), ("ITEM_COUNT", 1)]),
            ("that is not in it", "GameItem/RequestGearMaterialCraft", [("ITEM_ID", 61081), ("ITEM_COUNT", 1), ("MATERIAL_LIST", new CraftingItemData(61011, 1))]),
            ("the gear is missing", "GameItem/EquipGearPotential", [("POTENTIAL_ID", 5), ("POTENTIAL_OPTION_GROUP_ID", 501)]),
            ("that is of another potential", "GameItem/EquipGearPotential", [("POTENTIAL_ID", 4), ("POTENTIAL_OPTION_GROUP_ID", 501)]),
            ("too few tickets", "GameItem/RequestUseGearSelect", [("CATALOG_ID", 2), ("ITEM_ID", 61014), ("COUNT", 3)]),
            ("that is not on offer", "GameItem/RequestUseGearSelect", [("CATALOG_ID", 2), ("ITEM_ID", 90030), ("COUNT", 1)]),
            ("a hat is no shirt", "GameItem/requestItemEquip", [("CHARACTER_ID", one), ("ITEM_SN", hat), ("COSTUME_TYPE", (int)CostumeType.TOP)]),
            ("it was only lent", "GameItem/requestItemEquip", [("CHARACTER_ID", one), ("ITEM_SN", _server.Account.Get<Bag>().Find(411)!.sn),
                ("COSTUME_TYPE", (int)CostumeItemTable.Instance.Get(411)!.costumeType)]),
            ("the set can't rise any more", "CostumeSet/CashLevelUpCostumeSet", [("SET_ID", set.CostumeSetID), ("LEVEL", set.CostumeSetMaxLevel)]),
            ("a look of gloves is no victory", "GameItem/requestMotionEquip", [("ITEM_ID", 84001), ("MOTION_TYPE", (int)MotionType.VICTORY), ("CHARACTER_ID", one)]),
            ("he is not hired", "GameItem/requestSelectMainCharacter", [("CHARACTER_ID", stranger)]),
            ("he masters nothing", "Character/RequestMasteryEquip", [("MASTERY_ID", 100 * one + 21)]),
            ("that level is still closed", "Character/RequestMasteryEquip", [("MASTERY_ID", 100 * partner + 22)]),
            ("the level before is missing", "Character/RequestMasterySet", [("MASTERY_ID", 100 * one + 22), ("SKIP", true)]),
            ("one day it may be for sale", ZRServiceAddress.url_requestRequestButSuperRichItem, [("BUY_ITEMID", SuperRichTable.Items.Values.First(row => !row.IsActive).Id)]),
            ("he owns no such house", ZRServiceAddress.url_requestRequestEquipSuperRichItem, [("EQUIP_HOUSE_ID", 10002), ("EQUIP_VEHICLE_ID", 0), ("EQUIP_STAFF_ID", 0)]),
        }.Where(wish =>
        {
            var (owned, known) = (Owned(), Kept());
            return (int)_server.Send(wish.Path, wish.Body)["RESULT"] == 0 || Possessions.Changes(owned, Owned()) != "" || Kept() != known;
        }).Select(wish => wish.Why), Is.Empty);

        string Kept() => JsonMapper.ToJson(_server.Account.Get<Boxers>()) + JsonMapper.ToJson(_server.Account.Get<CoachList>()) + JsonMapper.ToJson(_server.Account.Get<Mastered>());
    }

    static void Level(Account account, int level) => account.Change<ProfileData>().Level = (short)level;

    static void Points(Account account, int points) => account.Change<Boxers>().Main!.skillpoint = points;

    Limit EndOf(DateTime end, string path, params (string, object)[] body) => new(0, (_, seconds) => _server.Now = new(end.AddSeconds(seconds), TimeSpan.Zero), path, body);

    /// <summary>For the one who comes last.</summary>
    Limit LevelOfStaff(string path, params (string, object)[] body)
    {
        _server.Change(account => account.Change<HiredStaff>().Staff.Clear());
        return new(AchievementTable.LevelOf(StaffProductTable.Instance.GetStaffData(7)!.UnlockAchvID), Level, path, body);
    }

    Limit PlaceFor(GearSlotType place, int gear) => new(GearPlaces.OpensAt(place), Level, "GameItem/requestUpdateGearSlot", ("CHARACTER_ID", Boxer), ("SLOT_IDX", (int)place), ("GEAR_SN", Top(gear)));

    Limit LevelOfGear(int id, string path, string key)
    {
        var serial = Top(id);
        Enumerable.Range(61011, 6).Append(61081).ToList().ForEach(item => Have(item, 100));
        return new(_server.Account.Get<Bag>().Gear.Find(gear => gear.sn == serial)!.MaxLevel, (account, level) => account.Change<Bag>()
            .Gear.Find(gear => gear.sn == serial)!.level = (byte)level, path, (key, serial));
    }

    Limit MissionOf(PlayLogType type, Action<Account, CharacterMasteryMissionData, int> put)
    {
        var mastery = CharacterMasteryTable.Items.Values.First(row => CharacterMasteryTable.Instance.GetCharacterMasteryMissionData(row.MasteryMissionID)?.MissionType == type);
        var mission = CharacterMasteryTable.Instance.GetCharacterMasteryMissionData(mastery.MasteryMissionID)!;
        _server.Change(account => account.Give(new(RewardTypes.REWARD_ITEM, mastery.CharacterID, 1), account.Now));
        return new(mission.MissionValue, (account, count) => put(account, mission, count), "Character/RequestMasterySet", ("MASTERY_ID", mastery.CharacterMasteryId));
    }

    /// <param name="At">What is enough.</param>
    /// <param name="Put">Gives the player so much.</param>
    sealed record Limit(int At, Action<Account, int> Put, string Path, params (string, object)[] Body);
}
