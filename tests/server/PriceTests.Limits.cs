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
            foreach (var clothes in CostumeItemTable.Items.Values.Where(row => row.CollectionDivisionID > 0).Take(count))
                account.Change<Bag>().Add(clothes.itemID, 1, account.Now);
        }, "CostumeCollection/RequestCostumeCollectionLvUpdate"),
        ["the matches for a mastery"] = test => test.MissionOf(PlayLogType.WIN_LEAGUE_MODE, (account, mission, count) => account.Change<Mastered>().Fights =
        [
            new() { Type = mission.MissionType, Subtype = (short)mission.TargetCharacterID, Value = count }, new() { Type = PlayLogType.PLAY_LEAGUE_MODE, Subtype = (short)mission.TargetCharacterID, Value = 999 },
            new() { Type = mission.MissionType, Subtype = 1, Value = 999 },
        ]),
        ["the stats for a mastery"] = test => test.MissionOf(PlayLogType.GET_GYM_STAT, (account, mission, count) =>
        {
            account.Change<Boxers>().Stats[mission.TargetCharacterID] = new(0);
            account.Change<Boxers>().Stats[mission.TargetCharacterID][StatType.POWER_JAB].STAT_LEVEL = count - 1;
            account.Change<Boxers>().Stats[mission.TargetCharacterID][StatType.RECOVERY].STAT_LEVEL = 1;
        }),
        ["the clothes for a mastery"] = test => test.MissionOf(PlayLogType.GET_COSTUME, (account, mission, count) => account.Change<CostumeLevels>().Lists[mission.MissionSubCondition] = count),
    };

    static IEnumerable<string> Limits => _limits.Keys;

    [Test]
    public void EnoughIsEnough([ValueSource(nameof(Limits))] string what)
    {
        var limit = _limits[what](this);
        Assert.That(new[] { -1, 0 }.Select(more =>
        {
            _server.Change(account => limit.Put(account, limit.At + more));
            return (int)_server.Send(limit.Path, limit.Body)["RESULT"] == 0;
        }), Is.EqualTo(new[] { false, true }));
    }

    static void Level(Account account, int level) => account.Change<ProfileData>().Level = (short)level;

    static void Points(Account account, int points) => account.Change<Boxers>().Main!.skillpoint = points;

    Limit EndOf(DateTime end, string path, params (string, object)[] body) => new(0, (_, seconds) => _server.Now = new(end.AddSeconds(seconds), TimeSpan.Zero), path, body);

    Limit PlaceFor(GearSlotType place, int gear) => new(GearPlaces.OpensAt(place), Level, "GameItem/requestUpdateGearSlot", ("CHARACTER_ID", Boxer), ("SLOT_IDX", (int)place), ("GEAR_SN", Top(gear)));

    Limit LevelOfGear(int id, string path, string key)
    {
        var serial = Top(id);
        Enumerable.Range(61011, 6).Append(61081).ToList().ForEach(item => Have(item, 100));
        return new(_server.Account.Get<Bag>().Gear.Find(gear => gear.sn == serial)!.MaxLevel, (account, level) => account.Change<Bag>().Gear.Find(gear => gear.sn == serial)!.level = (byte)level, path, (key, serial));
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
