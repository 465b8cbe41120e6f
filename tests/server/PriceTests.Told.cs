namespace Server.Tests;

/// <summary>
/// What whoever trains boxers, hires people and improves gear is told, and what is kept of him: the files in tests/server/answers/boxers say it line by line. See <see cref="AnswerNotes"/>.
/// </summary>
public sealed partial class PriceTests
{
    static readonly HashSet<string> _ownRecords =
    [
        nameof(Possessions), nameof(BioGears), nameof(Boxers), nameof(ChoiceTickets), nameof(CoachList), nameof(CostumeLevels), nameof(GymGoods), nameof(HiredStaff), nameof(Mastered),
        nameof(OpenPotentials), nameof(PlayerVip), nameof(PlayerWealthGymPoint), nameof(Riches), nameof(SeasonRun), nameof(StaffBet), nameof(StatData),
    ];

    static readonly Dictionary<string, Action<PriceTests, AnswerNotes>> _days = new()
    {
        ["lessons"] = (test, notes) =>
        {
            test.Partner();
            notes.Begin();
            notes.Ask("Training/requestWorkStart", ("COACH_ID", 0), ("TASK_COUNT", 5));
            notes.Ask("Training/requestTrainingAD", ("COACH_ID", 0), ("AD_ID", 5));
            notes.Ask("Training/requestWorkCancel", ("COACH_ID", 0));
            notes.Ask("Training/requestWorkStart", ("COACH_ID", 0), ("TASK_COUNT", 5));
            test.Have(90007, 1);
            notes.Ask("Training/requestConsumeSkillTrainingTimeDownItem", ("COACH_ID", 0), ("ITEM_ID", 90007), ("CONSUME_COUNT", 1));
            notes.Ask("Training/requestWorkImmediateDone", ("COACH_ID", 0));
            notes.Ask("Training/requestWorkDone", ("COACH_ID", 0));
            test._server.Change(account => account.Change<CoachList>().Coaches[0].currentTrainingID = 30);
            notes.Ask("Training/requestCoachLevelUp", ("COACH_ID", 0), ("WORK_DONE_TYPE", eWorkDoneType.GOLD));
            notes.Ask("Training/requestEmployCoach", ("COACH_ID", 1));
            notes.Ask("Training/requestWorkStart", ("COACH_ID", 1), ("TASK_VALUE", (int)StatType.POWER_JAB));
            test._server.Now += TimeSpan.FromMinutes(34);
            notes.Ask("Training/requestWorkRelease", ("COACH_ID", 1));
            notes.Ask(ZRServiceAddress.url_requestStatPurchase, ("COACH_ID", 1), ("STAT_ID", (int)StatType.POWER_UPPERCUT));
            notes.Ask(ZRServiceAddress.url_requestCoachList);
            notes.Ask("ExtraIncome/RequestNextExtraIncomeTime");
            test._server.Now += TimeSpan.FromHours(8);
            OfferOneJob();
            notes.Ask("ExtraIncome/RequestExtraIncomeReward");
        },
        ["skills"] = (test, notes) =>
        {
            var partner = test.Partner();
            test._server.Change(account => account.Change<Boxers>().Presets.ForEach(boxer => boxer.skillpoint = 1000));
            notes.Begin();
            (string, object)[] skill = [("CHARACTER_ID", partner), ("SKILL_ID", 102)];
            (string, object)[] more = [("ABILITY_1_INCREASE_VALUE", 2), ("ABILITY_2_INCREASE_VALUE", 3), ("ABILITY_3_INCREASE_VALUE", 4)];

            // The other boxer learns too, and has an empty place.
            foreach (var boxer in new[] { test.Boxer, partner })
                notes.Ask("Skill/requestUnEquipSkill", ("CHARACTER_ID", boxer), ("SLOT_IDX", 2));
            notes.Ask("Skill/requestStartUpgradeAbility", [("CHARACTER_ID", test.Boxer), ("SKILL_ID", 101), .. more]);
            notes.Ask("Skill/requestPurchaseSkill", skill);
            notes.Ask("Skill/requestUpdateSkillAbility", [.. skill, .. more]);
            notes.Ask("Skill/requestStartUpgradeAbility", [.. skill, .. more]);
            notes.Ask("Skill/requestCancelUpgradeAbility", skill);
            notes.Ask("Skill/requestStartUpgradeAbility", [.. skill, .. more]);
            test._server.Now += TimeSpan.FromDays(1);
            notes.Ask("Skill/requestCompleteUpgradeAbility", skill);
            notes.Ask("Skill/requestPurchaseSlot", ("SLOT_IDX", 4));
            notes.Ask("Skill/requestEquipSkill", ("CHARACTER_ID", partner), ("SKILL_ID", 101), ("SLOT_IDX", 4));
            notes.Ask("Skill/RequestResetSkill", ("CHARACTER_ID", partner));
        },
        ["staff"] = (test, notes) =>
        {
            notes.Begin();
            notes.Ask("Staff/RequestStaffInfo");
            notes.Ask("Staff/RequestStaffPurchase", ("TODAY_STAFF", true));
            notes.Ask("Staff/RequestStaffPurchase", ("STAFF_PURCHASE_ID", 70021));
            notes.Ask("Staff/RequestStaffPurchase", ("STAFF_PURCHASE_ID", 70022));
            notes.Ask("Staff/RequestStaffAD", ("STAFF_PURCHASE_ID", 1), ("AD_ID", 11));
            notes.Ask("Staff/RequestAllStaffPurchase");
            notes.Ask("Staff/RequestStaffPurchase", ("STAFF_PURCHASE_ID", 70032));
            notes.Ask("Staff/RequestStaffPurchase", ("STAFF_PURCHASE_ID", 70031));
            notes.Ask("Staff/RequestStaffPurchase", ("STAFF_PURCHASE_ID", 70031));
        },
        ["newcomers"] = (test, notes) =>
        {
            test._server.Change(account => account.Change<ProfileData>().Level = 1);
            notes.Begin();
            notes.Ask("Staff/RequestStaffPurchase", ("STAFF_PURCHASE_ID", 70074));
        },
        ["club"] = (test, notes) =>
        {
            var partner = test.Partner();
            notes.Begin();
            notes.Ask("Gym/RequestGymInfo");
            (string, object)[] training = [("CHARACTER_ID", test.Boxer), ("GOODS_SLOT", new[] { 1, 4 }), ("GOODS_STAT", new[] { 0, 0 })];
            notes.Ask("Gym/RequestTraining", training);
            notes.Ask("Gym/RequestIntensiveTraining", [.. training, ("TRAINING_CNT", 2), ("PARTNER_CHARACTER_ID", partner)]);
            test.Have(90008, 500);
            notes.Ask("Gym/RequestIntensiveTraining", [.. training, ("TRAINING_CNT", 1), ("MEMBER_SHIP_ID", 90008)]);
            foreach (var boxer in new[] { test.Boxer, partner })
                notes.Read("Trained", test._server.Account.Get<Boxers>().Stats[boxer].Values.Where(stat => stat.STAT_LEVEL + stat.STAT_EXP > 0)
                    .ToDictionary(stat => $"{stat.STAT_ID}", stat => $"{stat.STAT_LEVEL}+{stat.STAT_EXP}"));
            notes.Ask("Gym/RequestUnlockSlot");
            notes.Ask("Gym/RequestInstallSportingGoods", ("GOODS_ID", 7));
            test._server.Change(account => account.Change<GymGoods>().Find(7)!.durability = 40);
            notes.Ask("Gym/RequestLevelupSportingGoods", ("GOODS_ID", 7));
            test._server.Change(account => (account.Change<GymGoods>().Find(7)!.durability, account.Change<GymGoods>().Find(7)!.repair_time) = (0, account.Now));
            notes.Ask("Gym/RequestRepairSportingGoods", ("GOODS_LIST", new[] { 7 }));
            notes.Ask("Gym/RequestAcquireSparingSkill", ("A_CH_ID", test.Boxer), ("D_CH_ID", partner), ("FREE", true));
            notes.Ask("Gym/RequestUpdateSparingSkillTime", ("A_CH_ID", test.Boxer), ("D_CH_ID", partner));
        },
        ["gear"] = (test, notes) =>
        {
            var (gloves, food, best, guard) = (test.Top(30703), test.Top(30703), test.Top(30706),
                test.Top(GearItemTable.Items.Values.First(row => row is { gearItemType: GearItemType.ARMOR, rarity: 3 }).itemID));
            Enumerable.Range(61011, 6).Concat([61053, 61081, 61082]).ToList().ForEach(item => test.Have(item, 100));
            test._server.Change(account => account.Change<Bag>().Gear.Find(gear => gear.sn == gloves)!.level = 1);
            notes.Begin();
            notes.Ask("GameItem/requestUpdateGearSlot", ("CHARACTER_ID", test.Boxer), ("SLOT_IDX", (int)GearSlotType.GLOVE_SLOT2), ("GEAR_SN", gloves));
            notes.Ask("GameItem/requestGearLevelup", ("TARGET_ITEM_SN", gloves), ("MATERIAL_ITEM_SN", new[] { food }));
            notes.Ask("GameItem/requestGearGradeUp", ("GRADEUP_ITEM_SN", guard));
            notes.Ask("GameItem/RequestGearOverPower", ("MATERIAL_GEAR_SN", best));
            notes.Ask("GameItem/RequestGearRenovate", ("GEAR_SN", test._server.Account.Get<Bag>().Gear[^1].sn));
            notes.Ask("GameItem/RequestGearRandomOverPower", ("MATERIAL_GEAR_SN", test.Top(21106)), ("RATEUP_GEAR_ID", 0));
            notes.Ask("GameItem/requestGearCombine", ("TARGET_ITEM_SN", gloves), ("MATERIAL_ITEM_SN", test.Top(30703)));
            notes.Ask("GameItem/RequestGearMaterialCraft", ("ITEM_ID", 61015), ("ITEM_COUNT", 3));
            notes.Ask("GameItem/RequestGearMaterrialDismantle", ("ITEM_ID", 61015), ("ITEM_COUNT", 2), ("MATERIAL_LIST", new List<CraftingItemData> { new(61014, 2) }));
            notes.Ask("GameItem/requestGearSell", ("GEAR_SN_LIST", new[] { test.Top(30703), test.Top(30702) }));
            notes.Ask("GameItem/requestDismantleGear", ("GEAR_SN_LIST", new[] { test.With(Drawn.First(option => option.IsMaxRarity)).sn }));
        },
        ["options"] = (test, notes) =>
        {
            var gloves = test.Top(30706);
            test.Have(ConsumeItemTable.Instance.GetOCointItemID, 1000);
            notes.Begin();
            notes.Ask("GameItem/requestChangeGearOption", ("CHANGE_GEAR_SN", gloves), ("FIX_OPTION_SLOT", Array.Empty<int>()));
            notes.Ask("GameItem/requestChangeGearOption", ("CHANGE_GEAR_SN", gloves), ("FIX_OPTION_SLOT", Array.Empty<int>()), ("ONLY_VALUE", true));
            var kept = test._server.Account.Get<Bag>().Gear.Find(gear => gear.sn == gloves)!.Options[2]!.ID;
            notes.Ask("GameItem/requestChangeGearOption", ("CHANGE_GEAR_SN", gloves), ("FIX_OPTION_SLOT", new[] { kept }), ("ONLY_CASH", true), ("OPTION_2", 1));
            test.Have(ConsumeItemTable.Instance.GetOptionSelect_TicketID, 1000);
            var (old, wish) = (Drawn[0], Drawn.Last(option => option.Rarity == Drawn[0].Rarity && !option.EqualType(Drawn[0])));
            notes.Ask("GameItem/RequestSelectGearOption", ("CHANGE_GEAR_SN", test.With(old).sn), ("IS_OPTION_CHANGE", true), ("USE_POINT", false), ("FIX_OPTION_ID", old.ID),
                ("GEAR_OPTION_TYPE", $"{wish.Type}"), ("TYPE_PARAM", wish.Param));
            notes.Ask("GameItem/UpdateGearOptionLockInfo", ("GEAR_SN", gloves), ("OPTION_3", 1));
            notes.Ask("GameItem/requestChangeGearNotMaterial", ("GEAR_SN", gloves), ("NOT_MATERIAL", true));
        },
        ["pair"] = (test, notes) =>
        {
            var partner = test.Partner();
            test._server.Change(account => account.Change<BioGears>().Owned = [new() { item_id = 8001, item_level = 1, equip_character_id = test.Boxer }, new() { item_id = 8002, item_level = 1 }]);
            notes.Begin();
            foreach (var (boxer, gear) in new[] { (test.Boxer, 30703), (partner, 30704) })
                notes.Ask("GameItem/requestUpdateGearSlot", ("CHARACTER_ID", boxer), ("SLOT_IDX", (int)GearSlotType.GLOVE_SLOT1), ("GEAR_SN", test.Top(gear)));
            notes.Ask("GameItem/requestChangeCharacterGear", ("MAIN_CHARACTER_ID", test.Boxer), ("TARGET_CHARACTER_ID", partner));
            notes.Ask("Bio/RequestBioEquip", ("BIO_ID", 8002), ("CHARACTER_ID", partner));
            notes.Ask("Bio/RequestBioEquip", ("BIO_ID", 8002), ("CHARACTER_ID", 0));
            Enumerable.Range(307, 3).ToList().ForEach(kind => test.Top(100 * kind + 6));
            notes.Ask("GameItem/requestSelectOmegaSet", ("CHARACTER_ID", partner), ("SET_ID", 1), ("EQUIP", true));
            notes.Ask("GameItem/requestSelectOmegaSet", ("CHARACTER_ID", partner), ("SET_ID", 1), ("EQUIP", false));
        },
        ["chips"] = (test, notes) =>
        {
            test._server.Change(account => account.Change<BioGears>().Owned = [new() { item_id = 8001, item_level = 1, item_count = 50 }, new() { item_id = 8002, item_level = 1, item_count = 2 }]);
            notes.Begin();
            notes.Ask("Bio/RequestBioEquip", ("BIO_ID", 8001), ("CHARACTER_ID", test.Boxer));
            notes.Ask("Bio/RequestBioUpgrade", ("BIO_ID", 8002));
            notes.Ask("Bio/RequestBioInfo");
        },
        ["houses"] = (test, notes) =>
        {
            notes.Begin();
            var bought = new[] { eSuperRichType.HOUSE, eSuperRichType.VEHICLE, eSuperRichType.STAFF }.Select(type => SuperRichTable.Instance.CategoryTable[type].First(row => row.IsActive)
                .Id).ToList();
            bought.ForEach(thing => notes.Ask(ZRServiceAddress.url_requestRequestButSuperRichItem, ("BUY_ITEMID", thing)));
            notes.Ask(ZRServiceAddress.url_requestRequestEquipSuperRichItem, ("EQUIP_HOUSE_ID", bought[0]), ("EQUIP_VEHICLE_ID", bought[1]), ("EQUIP_STAFF_ID", bought[2]));
            notes.Ask(ZRServiceAddress.url_requestRequestSuperRichSlot);
            notes.Ask(ZRServiceAddress.url_requestRequestSuperRichInfo);
        },
        ["beginning"] = (test, notes) =>
        {
            notes.Hear("Game/requestGameData", test.Use("Game/requestGameData"),
                "USER_INVENTORY", "GEAR_LIST", "PURCHASED_GEARS", "PRESET_CHARACTER_INFO", "PRESET_EQUIPPED_COSTUMES", "EQUIPPED_GEAR_SLOT", "SKILL_DATA", "SKILL_SLOTS", "COACHES", "COSTUME_SET_LIST",
                "COSTUME_COLLECTION_STAT_LIST", "GEAR_POTENTIAL_SCHEDULE", "GEAR_POTENTIAL_SEASON_MISSION_LIST", "GYM_PRODUCT_SALES_SCHEDULE", "USER_CATALOG_ITEM_VIEW_LIST");
            notes.Read("A boxer has come", test.Partner());
        },
        ["clothes"] = (test, notes) =>
        {
            var (partner, shirts) = (test.Partner(), CostumeItemTable.Items.Values.Where(row => row is { costumeType: CostumeType.TOP, dependencyID: 0, IsActive: true }).Take(2)
                .Select(row => row.itemID).ToList());
            shirts.ForEach(shirt => test.Have(shirt, 1));
            notes.Begin();
            foreach (var (boxer, shirt) in new[] { (test.Boxer, shirts[0]), (partner, shirts[1]), (test.Boxer, shirts[1]) })
                notes.Ask("GameItem/requestItemEquip", ("CHARACTER_ID", boxer), ("ITEM_SN", test._server.Account.Get<Bag>().Find(shirt)!.sn), ("COSTUME_TYPE", (int)CostumeType.TOP));
            test.Have(81001, 1);
            notes.Ask("GameItem/requestMotionEquip", ("ITEM_ID", 81001), ("MOTION_TYPE", (int)MotionType.VICTORY), ("CHARACTER_ID", partner));
            test.Have(82001, 1);
            notes.Ask("GameItem/requestMotionEquip", ("ITEM_ID", 82001), ("MOTION_TYPE", (int)MotionType.PROVOKE), ("CHARACTER_ID", partner));
            foreach (var clothes in CostumeItemTable.Items.Values.Where(row => row.CollectionDivisionID > 0))
                test.Have(clothes.itemID, 1);
            notes.Ask("CostumeCollection/RequestCostumeCollectionListLvUp", ("LIST_ID", 2));
            notes.Ask("CostumeCollection/RequestCostumeCollectionListLvUp", ("LIST_ID", 2));
            notes.Ask("GameItem/requestSelectMainCharacter", ("CHARACTER_ID", partner));
            notes.Ask("GameItem/requestSelectDefenseCharacter", ("CHARACTER_ID", partner));
        },
        ["masteries"] = (test, notes) =>
        {
            var masteries = CharacterMasteryTable.Items.Values.Where(row => row.CharacterID == test.Boxer).OrderBy(row => row.MasteryLevel).ToList();
            notes.Begin();
            foreach (var mastery in masteries[..3])
                notes.Ask("Character/RequestMasterySet", ("MASTERY_ID", mastery.CharacterMasteryId), ("SKIP", true));
            foreach (var mastery in masteries[..3])
                notes.Ask("Character/RequestMasteryEquip", ("MASTERY_ID", mastery.CharacterMasteryId));
        },
        ["sponsors"] = (test, notes) =>
        {
            test._server.Change(account => account.Change<PlayerVip>().Set(50001, 0, 500, 0));
            notes.Begin();
            notes.Ask("Vip/RequestVipLevelUp", ("VIP_ID", 50001));
            notes.Ask("Vip/RequestEquipVip", ("CHARACTER_ID", test.Boxer), ("VIPID", 50001));
            test._server.Change(account => account.Did(Deed.PlayMatch, 1, (int)MatchType.CHALLENGER));
            test._server.Change(account => account.Did(Deed.PlayWith, 1, 30803));
            notes.Ask("Vip/RequestEquipVip", ("CHARACTER_ID", test.Boxer), ("VIPID", 0));
            test._server.Change(account => account.Change<PlayerVip>().Set(50001, VipTable.Instance.GetVipLevelData(50001)!.Max(row => row.VipLv), 99_999, 0));
            notes.Ask("Vip/RequestVipLevelUp", ("VIP_ID", 50001));
            notes.Ask("Vip/RequestVipLevelUp", ("VIP_ID", 50001));
        },
        ["potentials"] = (test, notes) =>
        {
            Enumerable.Range(1, 3).ToList().ForEach(punch => test.Top(33006 + 100 * punch));
            notes.Begin();
            notes.Ask("GameItem/EquipGearPotential", ("POTENTIAL_ID", 5), ("POTENTIAL_OPTION_GROUP_ID", 501));
            test._server.Change(account => account.Change<SeasonRun>().Missions.ForEach(mission => mission.progress = 99));
            var first = test._server.Account.Get<SeasonRun>().Missions[0];
            notes.Ask("GameItem/RequestGearPotentialSeasonMissionReward", ("GROUP_ID", first.id), ("ORDER", first.value));
            notes.Ask("GameItem/RequestGearPotentialSeasonAchievementReward", ("GROUP_ID", first.id), ("ORDER", 1));
            test._server.Change(account => account.Change<ChoiceTickets>().Add(2, 3));
            notes.Ask("GameItem/RequestUseGearSelect", ("CATALOG_ID", 2), ("ITEM_ID", 61014), ("COUNT", 3));
        },
    };

    /// <summary>At each level.</summary>
    static void OfferOneJob() => ExtraIncomeTable.Items.Values.ToList().ForEach(band => band.PriceData.RemoveRange(1, band.PriceData.Count - 1));

    static IEnumerable<string> Days => _days.Keys.Concat(_furtherDays.Keys);

    [Test]
    public void APlayerHearsAndKeepsWhatHisBoxersGain([ValueSource(nameof(Days))] string day)
    {
        Use("Game/requestGameData");
        var notes = new AnswerNotes(_server, _ownRecords.Contains, onlyNews: _furtherDays.ContainsKey(day));
        (_days.GetValueOrDefault(day) ?? _furtherDays[day])(this, notes);
        notes.Compare($"answers/boxers/{day}");
    }

    [Test]
    public void ANewStartTellsTheSame([ValueSource(nameof(Days))] string day)
    {
        Use("Game/requestGameData");
        (_days.GetValueOrDefault(day) ?? _furtherDays[day])(this, new(_server, _ => false, asksAgain: true));
    }
}
