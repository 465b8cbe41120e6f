using static Rules.Missions.AchievementType;

namespace Game.Features.Missions;

/// <summary>How far the tables let a player come with an achievement. What only time or patience ends has no line.</summary>
static class GoalReach
{
    static readonly Dictionary<AchievementType, Func<int, long>> _most = new()
    {
        [PLAYER_LEVEL] = _ => LevelTable.Items.Keys.Max(),
        [SP_TRAINING] = _ => SkillTrainingTable.Items.Count,
        [SP_GET_SUM] = _ => SkillTrainingTable.Items.Values.Sum(lesson => lesson.GetPoint),
        [TOTAL_SPONSOR_TARGET_LEVEL] = level => VipTable.Items.Keys.Count(sponsor => VipTable.Instance.GetVipLevelData(sponsor)?.Exists(row => row.VipLv >= level) == true),
        [TOTAL_CHARACTER_TARGET_LEVEL_CHARACTERMASTERY_EQUIP] = level =>
            CharacterMasteryTable.Items.Values.Any(mastery => mastery.MasteryLevel == level) ? CharacterTable.Instance.GetSelectableCommonDatas().Count() : 0,
        [SUPERRICH_HOUSE_TOTAL_COUNT] = _ => CountOf(eSuperRichType.HOUSE),
        [SUPERRICH_VEHICLE_TOTAL_COUNT] = _ => CountOf(eSuperRichType.VEHICLE),
        [SUPERRICH_STAFF_TOTAL_COUNT] = _ => CountOf(eSuperRichType.STAFF),
        [TOTAL_COSTUMECOLLECTION_TARGET_GRADE] = level => CostumeCollectionTable.Instance.CollectionListData.Values.Count(list => LevelOf(list) >= level),
        [SUBSTORY_CAHPTER_TOTAL_MISSION] = chapter => SubStoryModeTable.Instance.GetSubStoryStageGroupData(chapter)?.SubStoryStageID
            .Sum(stage => SubStoryModeTable.Instance.GetSubStoryStageData(stage)?.StageMissionID.Count ?? 0) ?? 0,
        [SUBSTORY_TARGET_STAGE_CLEAR] = stage => SubStoryModeTable.Instance.GetSubStoryStageData(stage) != null ? 1 : 0,
        [SKILL_MAXLEVEL_ONE_OF_SKILLGROUP] = group => AchievementGroupTable.Instance.GetSkillListByGroupID(group).Count,
        [TARGET_SKILL_LEVEL] = skill => SkillTable.Instance.Get(skill)?.MaxLevel ?? 0,
    };

    /// <summary>Null: the tables set no end.</summary>
    public static long? MostOf(AchievementData row)
    {
        var part = int.TryParse(row.SubCondition, CultureInfo.InvariantCulture, out var number) ? number : 0;
        if (Goals.TrainedStats.TryGetValue(row.AchievementType, out var stats))
            return GymTable.Instance.TrainingStats.Count(boxer => HealthClubManager.HealthClubStats.Count(stat => LevelOf(boxer, stat) >= part) >= stats);
        return _most.GetValueOrDefault(row.AchievementType)?.Invoke(part);
    }

    static int CountOf(eSuperRichType type) => SuperRichTable.Instance.GetSuperRichData(type)?.Count ?? 0;

    /// <summary>With all clothes that there are.</summary>
    static int LevelOf(CollectionListData list)
    {
        var points = CostumeCollectionTable.Instance.GetCollectionListCP([.. CostumeItemTable.Items.Keys], list.collectionListID);
        return CostumeCollectionTable.Instance.GetCpGroupDataList(list.CpGroupID).Where(level => level.RequiredCP <= points).Select(level => level.CpGroupLevel).DefaultIfEmpty().Max();
    }

    /// <summary>On the best machine.</summary>
    static int LevelOf(TrainingStatData boxer, StatType stat) => GymTable.Instance.CharacterStatGoods.TryGetValue(stat, out var machine)
        ? Math.Min(boxer.CharacterStats.GetStatLevel(stat), GymTable.Instance.GetStatMaxLevelByGoods(stat, GymTable.Instance.GetTrainingGoodsDataMaxCount(machine))) : 0;
}
