using static Rules.Missions.AchievementType;

namespace Game.Features.Missions;

/// <summary>
/// How far the player is with an achievement. Most ask the counters of the server; the others ask what he has, one line for each.
/// </summary>
public static class AchievementProgress
{
    /// <summary>What the player has, for achievements that no counter tells. None: this can't be said now, so nothing changes.</summary>
    static readonly Dictionary<AchievementType, Func<AchievementData, int?>> measures = new()
    {
        [COLLECT_ITEMS] = row => Collection(row)?.Count(QuorinsInventory.IsPurchasedItem),
        [GET_ITEMS] = row => Collection(row)?.Exists(QuorinsInventory.IsPurchasedItem) == true ? 1 : null,
        [PLAYER_LEVEL] = _ => AccountDataManager.UserData?.Level,
        [TOTAL_CHARACTER_TARGET_LEVEL_CHARACTERMASTERY_EQUIP] = row => CharacterMasteryManager.instance.CharacterMasteryInfoList == null ? null
            : CharacterTable.Instance.GetSelectableCommonDatas().Count(boxer => CharacterMasteryManager.instance.IsTagrgetLevelEquipMastery(boxer.CharacterID, Part(row))),
        [TOTAL_COSTUMECOLLECTION_TARGET_GRADE] = row => CostumeCollectionManager.instance.GetTargetLevelCollectionCount(Part(row)),
        [TRAININGSTAGE_COMPLETE_STATE] = row => CommonUtil.GetInt(TrainingStageMode.KeyOf(row.AchievementID)),
        [ACHEVEMENT_ALARM] = _ => AchievementManager.instance.alarmCompleteCount,
        [TARGET_SKILL_LEVEL] = row => GameManager.player?.GetSkillItem(Part(row)) is { } skill ? skill.AbilityLevel_1 + skill.AbilityLevel_2 + skill.AbilityLevel_3 : null,
        [SKILL_MAXLEVEL_ONE_OF_SKILLGROUP] = row => AccountDataManager.UserData?.CharacterDataDict.Values.Any(boxer => AchievementGroupTable.Instance.GetSkillListByGroupID(Part(row))
            .Exists(member => boxer.OwnedSkillDict.GetValueOrDefault(member.ID) is { } skill && skill.GetSkillTotalLevel() == SkillTable.Instance.Get(member.ID)?.MaxLevel)) == true ? 1 : 0,
        [STAFF_UNLOCK] = row => StaffManager.instance.IsPlayerStaffOfIDUnlocked(Part(row)) ? 1 : 0,
        [EMPLOY_COACH] = row => int.Parse(row.AchievementValue, CultureInfo.InvariantCulture) is var coach && TrainingManager.instance.GetCoachStatus(coach) != null ? coach : null,
        [GLOVE_EQUIP_COST] = _ => GameItemManager.GetGloveCostMax(),
        [INVITE_FRIEND_TOTAL] = _ => FriendInviteManager.Instance.Invite_Friend_Count,
        [ALL_STATS_SUM_TOTAL] = _ => AccountDataManager.UserData?.LevelStat.GetTotalStatLevel(),
        [TOTAL_SPONSOR_TARGET_LEVEL] = row => AccountDataManager.UserData is { } player ? VipTable.Items.Keys.Count(sponsor => player.PlayerVip.GetLevel(sponsor) >= Part(row)) : null,
        [SUPERRICH_HOUSE_TOTAL_COUNT] = _ => SuperRichManager.Instance.GetRetainCount(eSuperRichType.HOUSE),
        [SUPERRICH_VEHICLE_TOTAL_COUNT] = _ => SuperRichManager.Instance.GetRetainCount(eSuperRichType.VEHICLE),
        [SUPERRICH_STAFF_TOTAL_COUNT] = _ => SuperRichManager.Instance.GetRetainCount(eSuperRichType.STAFF),
        [DAILY_MISSION_ALL_COMPLETED] = _ => DailyMission.Today is { Count: > 0 } today ? today.Count(AchievementManager.instance.IsFinished) : null,
    };

    /// <summary>The count of an achievement by now; none when there is nothing to say.</summary>
    public static int? Measure(Achievement achievement, bool isInit)
    {
        var row = achievement.data;
        try
        {
            return row.AchievementType switch
            {
                ARCADE_WINNING => IsAbout(row, isInit) && ArcadeProgressManager.instance.IsOpponentClear(Part(row)) ? achievement.completeCount : null,
                ARCADE_S_WINNING => HasGrade(row, isInit, MatchResultGrade.S) ? achievement.completeCount : null,
                ARCADE_A_WINNING => HasGrade(row, isInit, MatchResultGrade.A) ? achievement.completeCount : null,
                ARCADE_B_WINNING => HasGrade(row, isInit, MatchResultGrade.B) ? achievement.completeCount : null,
                var type when Goals.IsCounted(type) => (int)Math.Min(int.MaxValue, Goals.CountOf(row, PlayLogManager.instance.GetValue)),
                var type when Goals.TrainedStats.TryGetValue(type, out var stats) =>
                    AccountDataManager.UserData?.CharacterDataDict.Values.Count(boxer => boxer.GymStatData?.Values.Count(stat => stat.STAT_LEVEL >= Part(row)) >= stats),
                var type when Goals.StatOf(type) is { } stat => AccountDataManager.UserData?.LevelStat.GetStatLevel(stat),
                var type => measures.GetValueOrDefault(type)?.Invoke(row),
            };
        }
        catch (FormatException)
        {
            // The row asks for something that can't be read: it never moves.
            return null;
        }
    }

    /// <summary>After a match only achievements about its opponent can have moved.</summary>
    static bool IsAbout(AchievementData row, bool isInit) => isInit || Npc.selected?.Npc_ID == Part(row);

    static bool HasGrade(AchievementData row, bool isInit, MatchResultGrade least) =>
        IsAbout(row, isInit) && PlayLogManager.instance.GetValue(PlayLogType.ArcadeRank, Part(row)) >= (long)least;

    static List<int>? Collection(AchievementData row) => AchievementTable.Instance.GetItemCollection(int.Parse(row.AchievementValue, CultureInfo.InvariantCulture))?.CollectList;

    static int Part(AchievementData row) => int.Parse(row.SubCondition, CultureInfo.InvariantCulture);
}
