namespace Game.Features.Gear.Potentials;

/// <summary>The missions that a season has for one group of potentials, what the player has done of them, and what that pays.</summary>
public sealed class GearSeasonMissionGroup
{
    readonly List<MissionTableInfo> _missionInfos;
    readonly List<AchievementTableInfo> _achievementInfos;

    // By the order of a mission.
    readonly Dictionary<int, MissionProgressInfo> _missionProgressInfos = [];
    readonly Dictionary<int, RewardData> _rewardDatas_mission;

    /// <summary>By the order of a step.</summary>
    readonly Dictionary<int, RewardData> _rewardDatas_ahcieved;

    public GearSeasonMissionGroup(int groupId)
    {
        GearSeasonMissionGroupID = groupId;
        var steps = GearPotentialPowerSeasonTable.Instance.GetGearSeasonArchivementMissionDataList(groupId) ?? [];
        GearPotentialPowerGroupID = steps.FirstOrDefault()?.GearPotentialPowerGroupID ?? -1;
        steps = steps.FindAll(row => row.GearPotentialPowerGroupID == GearPotentialPowerGroupID);
        List<GearSeasonMissionData> missions = [.. (GearPotentialPowerSeasonTable.Instance.GetGearSeasonMissionDataList(groupId) ?? []).DistinctBy(row => row.Order)];

        _achievementInfos = [.. steps.Select(row => new AchievementTableInfo(row.Order, row.Reward_Achievement_Count)).OrderBy(step => step.Reward_Achievement_Count)];
        _missionInfos = [.. missions.Select(row => new MissionTableInfo(row)).OrderBy(mission => mission.Order)];
        _rewardDatas_ahcieved = steps.Where(row => row.Reward_Package_ID != 0).ToDictionary(row => row.Order, row => new RewardData(row.Reward_Package_ID));
        _rewardDatas_mission = missions.Where(row => row.MissionCompensation != 0).ToDictionary(row => row.Order, row => new RewardData(row.MissionCompensation));
    }

    public int GearSeasonMissionGroupID { get; }

    /// <summary>The potentials that it belongs to; −1 without steps.</summary>
    public int GearPotentialPowerGroupID { get; }

    // ---- missions ----

    public int MissionCount => _missionInfos.Count;

    public int CurrentSuccessedMissionCount => _missionInfos.Count(mission => IsMissionSuccessed(mission.Order));

    public float MissionCompleteRate => MissionCount == 0 ? 0 : CurrentSuccessedMissionCount / (float)MissionCount;

    public MissionTableInfo? GetMissionTableInfoSequence(int index) => _missionInfos.ElementAtOrDefault(index);

    public int GetMissionProgressInfo(int order) => _missionProgressInfos.GetValueOrDefault(order).progres;

    public bool IsMissionSuccessed(int order) => _missionInfos.Find(mission => mission.Order == order)?.IsSuccess(GetMissionProgressInfo(order)) == true;

    /// <summary>None for a mission that pays nothing itself.</summary>
    public RewardData? GetMissionRewardData(int order) => _rewardDatas_mission.GetValueOrDefault(order);

    public bool HasMissionRewardClaim(int order) => GetMissionRewardData(order) is { rewarded: false } && IsMissionSuccessed(order);

    // ---- steps: what so many missions pay together ----

    public int MaxAchievementTargetValue => _achievementInfos.LastOrDefault()?.Reward_Achievement_Count ?? 0;

    public float AchievementCompleteRate => MaxAchievementTargetValue <= 0 ? 0 : Math.Min(1, CurrentSuccessedMissionCount / (float)MaxAchievementTargetValue);

    public AchievementTableInfo? GetAchievementTableInfoSequence(int index) => _achievementInfos.ElementAtOrDefault(index);

    public int GetAchievementCount(int order) => _achievementInfos.Find(step => step.Order == order)?.Reward_Achievement_Count ?? 0;

    public bool IsAchievementSuccessed(int order) => _achievementInfos.Exists(step => step.Order == order) && CurrentSuccessedMissionCount >= GetAchievementCount(order);

    public RewardData? GetAchievedCountRewardData(int order) => _rewardDatas_ahcieved.GetValueOrDefault(order);

    public bool HasAchievementRewardClaim(int order) => GetAchievedCountRewardData(order) is { rewarded: false } && IsAchievementSuccessed(order);

    /// <summary>Something waits to be taken.</summary>
    public bool HasRewardClaim => _rewardDatas_mission.Keys.Any(HasMissionRewardClaim) || _rewardDatas_ahcieved.Keys.Any(HasAchievementRewardClaim);

    // ---- what the server tells ----

    public void RefreshMissionData(IEnumerable<GearPotentialSeasonMissionInfo> infos)
    {
        foreach (var info in infos)
        {
            _missionProgressInfos[info.value] = new(info.value, info.progress);
            GetMissionRewardData(info.value)?.rewarded = info.reward;
        }
    }

    public void RefreshAhievedData(IEnumerable<GearPotentialSeasonInfo> infos)
    {
        foreach (var info in infos)
            GetAchievedCountRewardData(info.value)?.rewarded = true;
    }

    public sealed class MissionTableInfo(GearSeasonMissionData row)
    {
        const string GEAR_GRADE_KEY = "Common_EquipGrade_";

        readonly eGearPotentialSeasonMissionType _missionType = row.SeasonMissionType;
        readonly int _targetValue = row.SeasonMissionTargetValue;

        /// <summary>The gear or the potentials that it is about.</summary>
        readonly int _subCondition = row.SeasonMissionTypeSubCondition;
        readonly string _missionText = row.SeasonMissionText;

        public int Order => row.Order;

        /// <summary>How often it must be done. The target of a grade is no number of times.</summary>
        public int Times => _missionType == eGearPotentialSeasonMissionType.GearGradeUp ? 1 : _targetValue;

        public bool IsSuccess(int progress) => progress >= _targetValue;

        public string GetMissionText()
        {
            var target = $"{_targetValue}";
            var gear = GearItemTable.Instance.GearItemDataDictionaryWithUniqueUpgradeID.GetValueOrDefault(_subCondition)?.FirstOrDefault()?.nameID;
            object[] values = _missionType switch
            {
                eGearPotentialSeasonMissionType.PlayOnEquipGroup or eGearPotentialSeasonMissionType.VictoryOnEquipGroup =>
                    [Text(GearPotentialPowerGroupTable.Instance.GetGearPotentialPowerGroupData(_subCondition)?.GearPotentialPowerGroupString), target],
                eGearPotentialSeasonMissionType.GearGradeUp => [Text(gear), Text(GEAR_GRADE_KEY + target)],
                eGearPotentialSeasonMissionType.GearOptionChange when gear == null => [target],
                eGearPotentialSeasonMissionType.PlayGame or eGearPotentialSeasonMissionType.WinGame => [target],
                _ => [Text(gear), target],
            };
            return StringTable.Instance.Format(_missionText, values) ?? "";
        }

        static string Text(string? id) => string.IsNullOrEmpty(id) ? "" : StringTable.Instance.GetItem(id);
    }

    /// <summary>So many missions pay something together.</summary>
    public sealed record AchievementTableInfo(int Order, int Reward_Achievement_Count);

    readonly record struct MissionProgressInfo(int order, int progres);

    /// <summary>What a mission or a step pays, and whether the player has taken it.</summary>
    public sealed class RewardData(int packageId)
    {
        public List<RewardItem> Rewards => RewardTable.Instance.Get(packageId) ?? [];
        public bool rewarded { get; internal set; }
    }
}
