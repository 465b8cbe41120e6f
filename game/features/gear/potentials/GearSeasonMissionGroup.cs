namespace Game.Features.Gear.Potentials;

/// <summary>The missions that a season has for one group of potentials, and what the player has done of them.</summary>
public sealed class GearSeasonMissionGroup
{
    readonly List<MissionTableInfo> _missionInfos;
    readonly List<AchievementTableInfo> _achievementInfos;

    public GearSeasonMissionGroup(int groupId)
    {
        GearSeasonMissionGroupID = groupId;
        var steps = GearPotentialPowerSeasonTable.Instance.GetGearSeasonArchivementMissionDataList(groupId) ?? [];
        GearPotentialPowerGroupID = steps.FirstOrDefault()?.GearPotentialPowerGroupID ?? -1;
        _achievementInfos = [.. steps.Where(row => row.GearPotentialPowerGroupID == GearPotentialPowerGroupID).OrderBy(row => row.Reward_Achievement_Count)
            .Select(row => new AchievementTableInfo(row))];
        _missionInfos = [.. (GearPotentialPowerSeasonTable.Instance.GetGearSeasonMissionDataList(groupId) ?? []).DistinctBy(row => row.Order).OrderBy(row => row.Order)
            .Select(row => new MissionTableInfo(row))];
    }

    public int GearSeasonMissionGroupID { get; }

    /// <summary>The potentials that it belongs to; −1 without steps.</summary>
    public int GearPotentialPowerGroupID { get; }

    public IReadOnlyList<MissionTableInfo> Missions => _missionInfos;

    public int MissionCount => _missionInfos.Count;

    /// <summary>What so many missions pay together.</summary>
    public IReadOnlyList<AchievementTableInfo> Steps => _achievementInfos;

    public int CurrentSuccessedMissionCount => _missionInfos.Count(mission => mission.IsSuccess);

    public int MaxAchievementTargetValue => _achievementInfos.LastOrDefault()?.Row.Reward_Achievement_Count ?? 0;

    public float MissionCompleteRate => _missionInfos.Count == 0 ? 0 : CurrentSuccessedMissionCount / (float)_missionInfos.Count;

    public float AchievementCompleteRate => MaxAchievementTargetValue <= 0 ? 0 : Math.Min(1, CurrentSuccessedMissionCount / (float)MaxAchievementTargetValue);

    /// <summary>Something waits to be taken.</summary>
    public bool HasRewardClaim => HasMissionRewardClaim || HasAchievementRewardClaim;

    bool HasMissionRewardClaim => _missionInfos.Exists(mission => mission.CanClaim);

    bool HasAchievementRewardClaim => _achievementInfos.Exists(CanClaim);

    public bool IsAchievementSuccessed(AchievementTableInfo step) => CurrentSuccessedMissionCount >= step.Row.Reward_Achievement_Count;

    public bool CanClaim(AchievementTableInfo step) => step.Row.Reward_Package_ID != 0 && !step.IsRewarded && IsAchievementSuccessed(step);

    public void RefreshMissionData(IEnumerable<GearPotentialSeasonMissionInfo> infos)
    {
        foreach (var info in infos)
            if (_missionInfos.Find(mission => mission.Row.Order == info.value) is { } mission)
                (mission.Progress, mission.IsRewarded) = (info.progress, info.reward);
    }

    public void RefreshAhievedData(IEnumerable<GearPotentialSeasonInfo> infos)
    {
        foreach (var info in infos)
            _achievementInfos.Find(step => step.Row.Order == info.value)?.IsRewarded = true;
    }

    /// <summary>A mission as far as the player is with it.</summary>
    public sealed class MissionTableInfo(GearSeasonMissionData row)
    {
        public GearSeasonMissionData Row => row;
        public int Progress { get; internal set; }
        public bool IsRewarded { get; internal set; }
        public bool IsSuccess => Progress >= row.SeasonMissionTargetValue;
        public bool CanClaim => row.MissionCompensation != 0 && IsSuccess && !IsRewarded;

        public string GetMissionText()
        {
            var target = $"{row.SeasonMissionTargetValue}";
            var gear = GearItemTable.Instance.GearItemDataDictionaryWithUniqueUpgradeID.GetValueOrDefault(row.SeasonMissionTypeSubCondition)?.FirstOrDefault()?.nameID;
            object[] values = row.SeasonMissionType switch
            {
                eGearPotentialSeasonMissionType.PlayOnEquipGroup or eGearPotentialSeasonMissionType.VictoryOnEquipGroup =>
                    [Text(GearPotentialPowerGroupTable.Instance.Get(row.SeasonMissionTypeSubCondition)?.GearPotentialPowerGroupString), target],
                eGearPotentialSeasonMissionType.GearGradeUp => [Text(gear), Text($"Common_EquipGrade_{target}")],
                eGearPotentialSeasonMissionType.GearOptionChange when gear == null => [target],
                eGearPotentialSeasonMissionType.PlayGame or eGearPotentialSeasonMissionType.WinGame => [target],
                _ => [Text(gear), target],
            };
            return StringTable.Instance.Format(row.SeasonMissionText, values) ?? "";
        }

        static string Text(string? id) => string.IsNullOrEmpty(id) ? "" : StringTable.Instance.GetItem(id);
    }

    /// <summary>A reward for some of the missions.</summary>
    public sealed class AchievementTableInfo(GearSeasonAchievementMissionData row)
    {
        public GearSeasonAchievementMissionData Row => row;
        public bool IsRewarded { get; internal set; }
    }
}
