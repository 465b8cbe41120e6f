using static Rules.Missions.AchievementType;

namespace Game.Features.Missions;

/// <summary>How far the player is with an achievement. Most kinds ask the counters of the server; the others, here, ask what he has.</summary>
public sealed partial class AchievementManager
{
    /// <summary>Notes how far the player is. False: not there yet, or nothing can be said now.</summary>
    public delegate bool UpdateFunction(Achievement a, bool isInit);

    static readonly Dictionary<AchievementType, UpdateFunction> updateFuncTable = new()
    {
        [ARCADE_WINNING] = UpdateArcadeMatchWin,
        [ARCADE_S_WINNING] = UpdateArcadeMatch_S_Win,
        [ARCADE_A_WINNING] = UpdateArcadeMatch_A_Win,
        [ARCADE_B_WINNING] = UpdateArcadeMatch_B_Win,
        [COLLECT_ITEMS] = UpdateItemCollecting,
        [GET_ITEMS] = UpdateItemHave,
        [INVITE_FRIEND_TOTAL] = UpdateInviteFriendTotal,
        [PLAYER_LEVEL] = UpdatePlayerLevelCount,
        [ALL_STATS_SUM_TOTAL] = UpdateAllStatsSumTotal,
        [EMPLOY_COACH] = UpdateEmployCoach,
        [GLOVE_EQUIP_COST] = UpdateGloveEquipCost,
        [DAILY_MISSION_ALL_COMPLETED] = UpdateDailyMissionAllCompleted,
        [TARGET_SKILL_LEVEL] = UpdateSkillLevel,
        [SKILL_MAXLEVEL_ONE_OF_SKILLGROUP] = UpdateSkillMaxLevel,
        [ACHEVEMENT_ALARM] = UpdateAlarmSequence,
        [TOTAL_SPONSOR_TARGET_LEVEL] = UpdateTotalSponsorTargetLevel,
        [TOTAL_CHARACTER_TARGET_LEVEL_CHARACTERMASTERY_EQUIP] = UpdateCharacterMasteryEquip,
        [SUPERRICH_HOUSE_TOTAL_COUNT] = UpdateSuperrichHouseTotalCount,
        [SUPERRICH_VEHICLE_TOTAL_COUNT] = UpdateSuperrichVehicleTotalCount,
        [SUPERRICH_STAFF_TOTAL_COUNT] = UpdateSuperrichStaffTotalCount,
        [STAFF_UNLOCK] = UpdateStaffUnlock,
        [TOTAL_COSTUMECOLLECTION_TARGET_GRADE] = UpdateTotalCostumeCollectionTargetGrage,
        [TRAININGSTAGE_COMPLETE_STATE] = UpdateTrainingStageMission,
        [SUBSTORY_CAHPTER_TOTAL_MISSION] = UpdateChapterTotalMission,
        [SUBSTORY_STAGEMISSION_CLEAR] = UpdateStageMissionClear,
        [SUBSTORY_TARGET_STAGE_CLEAR] = UpdateSubStoryClear,
    };

    /// <summary>None for kinds that nothing moves.</summary>
    public static UpdateFunction? GetUpdateFunction(AchievementType type) =>
        AchievementUpdaters.Get(type) is { } count ? (achv, isInit) => Refresh(achv, isInit, (int)Math.Min(int.MaxValue, count(new(PlayLogManager.instance.GetValue, achv.data))))
        : Goals.StatOf(type) != null ? UpdateStatsLevel
        : Goals.TrainedStats.ContainsKey(type) ? UpdateGymStats : updateFuncTable.GetValueOrDefault(type);

    /// <summary>Somebody notices here when it is reached, or another feature does and asks for it itself.</summary>
    public static bool IsLookedAt(AchievementType type) =>
        GetUpdateFunction(type) != null && GetUpdateType(type) != eUpdateType.Invalid || type is COSTUME_UNLOCK or EMAIL_CONNECT or TUTORIAL_COMPLETE_STATE;

    // ---- matches of the arcade: after one, only achievements about its opponent can have moved ----

    static bool UpdateArcadeMatchWin(Achievement achv, bool isInit) =>
        IsAbout(achv, isInit) && ArcadeProgressManager.instance.IsOpponentClear(Part(achv)) && Refresh(achv, isInit, achv.completeCount);

    static bool UpdateArcadeMatch_S_Win(Achievement achv, bool isInit) => UpdateGrade(achv, isInit, MatchResultGrade.S);
    static bool UpdateArcadeMatch_A_Win(Achievement achv, bool isInit) => UpdateGrade(achv, isInit, MatchResultGrade.A);
    static bool UpdateArcadeMatch_B_Win(Achievement achv, bool isInit) => UpdateGrade(achv, isInit, MatchResultGrade.B);

    static bool UpdateGrade(Achievement achv, bool isInit, MatchResultGrade least) =>
        IsAbout(achv, isInit) && PlayLogManager.instance.GetValue(PlayLogType.ArcadeRank, Part(achv)) >= (long)least && Refresh(achv, isInit, achv.completeCount);

    static bool IsAbout(Achievement achv, bool isInit) => isInit || Npc.selected?.Npc_ID == Part(achv);

    // ---- things ----

    static bool UpdateItemCollecting(Achievement achv, bool isInit) => Refresh(achv, isInit, GetCollectionData(achv.data)?.CollectList.Count(QuorinsInventory.IsPurchasedItem));

    static bool UpdateItemHave(Achievement achv, bool isInit) => GetCollectionData(achv.data)?.CollectList.Exists(QuorinsInventory.IsPurchasedItem) == true && Refresh(achv, isInit, 1);

    static bool UpdateGloveEquipCost(Achievement achv, bool isInit) => Refresh(achv, isInit, GameItemManager.GetGloveCostMax());

    static bool UpdateSuperrichHouseTotalCount(Achievement achv, bool isInit) => Refresh(achv, isInit, SuperRichManager.Instance.GetRetainCount(eSuperRichType.HOUSE));
    static bool UpdateSuperrichVehicleTotalCount(Achievement achv, bool isInit) => Refresh(achv, isInit, SuperRichManager.Instance.GetRetainCount(eSuperRichType.VEHICLE));
    static bool UpdateSuperrichStaffTotalCount(Achievement achv, bool isInit) => Refresh(achv, isInit, SuperRichManager.Instance.GetRetainCount(eSuperRichType.STAFF));

    // ---- people ----

    static bool UpdateInviteFriendTotal(Achievement achv, bool isInit) => Refresh(achv, isInit, FriendInviteManager.Instance.Invite_Friend_Count);

    static bool UpdateEmployCoach(Achievement achv, bool isInit) =>
        TrainingManager.instance.GetCoachStatus(int.Parse(achv.achievementValue, CultureInfo.InvariantCulture)) is { CurrentLevel: > 0 } && Refresh(achv, isInit, achv.completeCount);

    static bool UpdateStaffUnlock(Achievement achv, bool isInit) => Refresh(achv, isInit, StaffManager.instance.IsPlayerStaffOfIDUnlocked(Part(achv)) ? 1 : 0);

    static bool UpdateTotalSponsorTargetLevel(Achievement achv, bool isInit) =>
        Refresh(achv, isInit, AccountDataManager.UserData == null ? null : SponsorManager.GetTargetLevelSponsorCount(Part(achv)));

    // ---- what boxers can ----

    static bool UpdatePlayerLevelCount(Achievement achv, bool isInit) => Refresh(achv, isInit, AccountDataManager.UserData?.Level);

    static bool UpdateStatsLevel(Achievement achv, bool isInit) => Refresh(achv, isInit, AccountDataManager.UserData?.LevelStat.GetStatLevel(Goals.StatOf(achv.type)!.Value));

    static bool UpdateAllStatsSumTotal(Achievement achv, bool isInit) => Refresh(achv, isInit, AccountDataManager.UserData?.LevelStat.GetTotalStatLevel());

    /// <summary>Of the boxer who knows it best.</summary>
    static bool UpdateSkillLevel(Achievement achv, bool isInit) =>
        Refresh(achv, isInit, AccountDataManager.UserData?.CharacterDataDict.Values.Max(boxer => boxer.GetOwnedSkill(Part(achv))?.GetSkillTotalLevel()));

    static bool UpdateSkillMaxLevel(Achievement achv, bool isInit)
    {
        var group = AchievementGroupTable.Instance.GetSkillListByGroupID(Part(achv));
        return Refresh(achv, isInit, AccountDataManager.UserData?.CharacterDataDict.Values.Any(boxer => group.Exists(member =>
            boxer.OwnedSkillDict.GetValueOrDefault(member.ID) is { } skill && skill.GetSkillTotalLevel() == SkillTable.Instance.Get(member.ID)?.MaxLevel)) == true ? 1 : 0);
    }

    static bool UpdateCharacterMasteryEquip(Achievement achv, bool isInit) => CharacterMasteryManager.instance is { CharacterMasteryInfoList: not null } masteries
        && Refresh(achv, isInit, CharacterTable.Instance.GetSelectableCommonDatas().Count(boxer => masteries.IsTagrgetLevelEquipMastery(boxer.CharacterID, Part(achv))));

    static bool UpdateGymStats(Achievement achv, bool isInit) => Refresh(achv, isInit, CompleteGymStatsKindCount(Goals.TrainedStats[achv.type], Part(achv)));

    /// <summary>Boxers with so many stats at a level.</summary>
    static int? CompleteGymStatsKindCount(int goalLevelCount, int level) =>
        AccountDataManager.UserData?.CharacterDataDict.Values.Count(boxer => boxer.GymStatData?.Values.Count(stat => stat.STAT_LEVEL >= level) >= goalLevelCount);

    static bool UpdateTotalCostumeCollectionTargetGrage(Achievement achv, bool isInit) =>
        Refresh(achv, isInit, CostumeCollectionManager.instance.GetTargetLevelCollectionCount(Part(achv)));

    static bool UpdateTrainingStageMission(Achievement achv, bool isInit) => Refresh(achv, isInit, CommonUtil.GetInt(TrainingStageMode.KeyOf(achv.id)));

    // ---- side stories ----

    static bool UpdateChapterTotalMission(Achievement achv, bool isInit) => Refresh(achv, isInit, SubStoryModeManager.instance.GetTotalCompletedMissionStarCount(Part(achv)));

    /// <summary>The mission's own number is the target.</summary>
    static bool UpdateStageMissionClear(Achievement achv, bool isInit) => Refresh(achv, isInit, SubStoryModeManager.instance.IsStageMissionCompleted(achv.completeCount) ? achv.completeCount : 0);

    static bool UpdateSubStoryClear(Achievement achv, bool isInit) => Refresh(achv, isInit, SubStoryModeManager.instance.IsStageClear(Part(achv)) ? 1 : 0);

    // ---- other achievements ----

    static bool UpdateDailyMissionAllCompleted(Achievement achv, bool isInit) => DailyMission.Today is { Count: > 0 } today && Refresh(achv, isInit, today.Count(instance.IsFinished));

    static bool UpdateAlarmSequence(Achievement achv, bool isInit) => Refresh(achv, isInit, instance.alarmComplete.Count);

    /// <param name="count">None: this can't be said now, and nothing changes.</param>
    static bool Refresh(Achievement achv, bool isInit, int? count)
    {
        if (count == null)
            return false;

        achv.Refresh(count.Value, isInit);
        return achv.canComplete;
    }

    static AchievementCollectData? GetCollectionData(AchievementData row) => AchievementTable.Instance.GetItemCollection(int.Parse(row.AchievementValue, CultureInfo.InvariantCulture));

    /// <summary>Of whom or what the achievement speaks: an opponent, a level, a group.</summary>
    static int Part(Achievement achv) => int.Parse(achv.data.SubCondition, CultureInfo.InvariantCulture);
}
