namespace Game.Features.Passes;

/// <summary>The pass that missions fill: the player's level in it, and what waits for him there.</summary>
public sealed class MissionPassManager : MonoSingleton<MissionPassManager>
{
    public static readonly IntentKey<int> SEASONMISSION_PASS_ID = new();
    public static readonly IntentKey<MissionPassGameInfo> MISSION_PASS_DATA = new();
    public static readonly IntentKey<List<MissionPassMissionInfo>> MISSION_PASS_MISSION_LIST = new();

    /// <summary>What the player has looked at already; the pass panel writes them.</summary>
    const string ClickedNewMissionTab = "MissionPassManager/ClickedNewMissionTab/", FirstEnterMissionPass = "MissionPassManager/FirstEnterMissionPass/";

    List<MissionPassOverLevelReward> _overLevelRewardList = [];
    MissionPassGameInfo _missionPassGameInfo = new();
    List<MissionPassMissionInfo> _missions = [];

    /// <summary>0 while none runs.</summary>
    public int SeasonPassID { get; private set; }

    public SeasonPassList? MissionPassList { get; private set; }

    /// <summary>Levels reached.</summary>
    public int MissionPassLevel { get; private set; }

    public bool IsMaxLevel => MissionPassLevel > 0 && MissionPassLevel == Levels.Count;

    List<SeasonPassData> Levels => SeasonPassTable.Instance.GetSeasonPassDataList(SeasonPassID) ?? [];

    public override void Init(Intent it)
    {
        SeasonPassID = it.Get(SEASONMISSION_PASS_ID);
        MissionPassList = it.Get(SeasonPassManager.SEASONPASS_LIST)?.Find(pass => pass.SeasonPassID == SeasonPassID);
        _missionPassGameInfo = it.Get(MISSION_PASS_DATA) ?? new();
        _missions = it.Get(MISSION_PASS_MISSION_LIST) ?? [];
        _overLevelRewardList = [.. (MissionPassTable.Instance.GetOverLevelRewardList(SeasonPassID) ?? []).OrderBy(step => step.RewardOrder)];
        MissionPassLevel = Levels.TakeWhile((_, index) => Levels.Take(index + 1).Sum(level => level.RequiredPoint) <= _missionPassGameInfo.exp).Count();
    }

    public TimeSpan GetMissionPassRemainTime() => MissionPassList is { } pass ? CommonUtil.GetRemainTime(pass.SeasonPassEndDate) : TimeSpan.Zero;

    public bool IsAlarmSequenceStatusDataActivated() => OutGameTutorialManager.instance.IsOutGameCompleteTutorial(SeasonPassManager.LESSON) && GetMissionPassRemainTime() > TimeSpan.Zero;

    /// <summary>Missions run whose tab the player has not opened.</summary>
    public bool GetNewMissionGroupNotice() => MissionPassTable.Instance.GetMissionGrouptDataAll().Any(group =>
        CommonUtil.IsExpired(group.AchievePeriodStartDate) && !CommonUtil.IsExpired(group.AchievePeriodEndDate) && CommonUtil.GetInt($"{ClickedNewMissionTab}{group.MissionGroupID}") == 0);

    /// <summary>The player has never looked at this pass.</summary>
    public bool GetMissionPassFirstEnter() => CommonUtil.GetInt($"{FirstEnterMissionPass}{SeasonPassID}") != 1;

    /// <summary>Of a level, of what lies beyond the last one, or of a mission.</summary>
    public bool IsRewardWaiting => FindFirstRemainReward() > 0 || GetCanOverLevelReward() || GetCanReciveMissionReward();

    /// <summary>The first level with a reward that was not taken; 0 for none.</summary>
    public int FindFirstRemainReward() => Levels.Find(row => row.SeasonPassLevel <= MissionPassLevel
        && (!IsTaken(_missionPassGameInfo.free_reward_bit, row) || _missionPassGameInfo.purchase_type > 0 && !IsTaken(_missionPassGameInfo.purchase_reward_bit, row)))?.SeasonPassLevel ?? 0;

    /// <summary>Experience beyond the last level pays for one more of the rewards there, which come round.</summary>
    public bool GetCanOverLevelReward() => IsMaxLevel && _overLevelRewardList.Count > 0 && _missionPassGameInfo.exp - SeasonPassTable.Instance.GetTotalPassExpLevel(SeasonPassID)
        >= Enumerable.Range(0, _missionPassGameInfo.over_reward_order + 1).Sum(step => _overLevelRewardList[step % _overLevelRewardList.Count].RequireOverExp);

    /// <summary>A mission is done, and its reward waits.</summary>
    public bool GetCanReciveMissionReward() => _missions.Exists(mission =>
        MissionPassTable.Instance.GetMissionList(mission.mission_group_id)?.Find(row => row.MissionID == mission.mission_id) is { } row
        && (CanTake(row, mission, mission.free_reward_count) || _missionPassGameInfo.purchase_type > 0 && CanTake(row, mission, mission.purchase_reward_count)));

    /// <summary>A mission pays each time it is done, up to its limit.</summary>
    static bool CanTake(MissionData row, MissionPassMissionInfo mission, int taken) => taken < row.LimitCntToAchieve && mission.value >= row.RequireCntToAchieve * (taken + 1);

    static bool IsTaken(long bits, SeasonPassData level) => (bits & 1L << level.SeasonPassLevel - 1) != 0;
}
