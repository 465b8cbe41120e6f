namespace Game.Features.Passes;

/// <summary>The pass that missions fill: the player's level in it, his missions, and what waits for him there.</summary>
public sealed class MissionPassManager : MonoSingleton<MissionPassManager>
{
    public static readonly IntentKey<int> SEASONMISSION_PASS_ID = new();
    public static readonly IntentKey<MissionPassGameInfo> MISSION_PASS_DATA = new();
    public static readonly IntentKey<List<MissionPassMissionInfo>> MISSION_PASS_MISSION_LIST = new();

    /// <summary>What the player has looked at already.</summary>
    const string ClickedNewMissionTab = "MissionPassManager/ClickedNewMissionTab/", FirstEnterMissionPass = "MissionPassManager/FirstEnterMissionPass/";

    readonly InGameEars _ears = new();

    List<MissionPassOverLevelReward> _overLevelRewardList = [];
    MissionPassGameInfo _missionPassGameInfo = new();
    List<MissionPassMissionInfo> _missions = [];
    int _brokenGuards;

    /// <summary>0 while none runs.</summary>
    public int SeasonPassID { get; private set; }

    public SeasonPassList? MissionPassList { get; private set; }

    /// <summary>Levels reached.</summary>
    public int MissionPassLevel { get; private set; }

    /// <summary>0: no ticket. 2: the dearer one.</summary>
    public int MissionPassPurchaseLevel => _missionPassGameInfo.purchase_type;

    public bool IsMaxLevel => MissionPassLevel > 0 && MissionPassLevel == Levels.Count;

    public List<SeasonPassData> Levels => SeasonPassTable.Instance.GetSeasonPassDataList(SeasonPassID) ?? [];

    /// <summary>Points beyond the level that is reached, and what the next gift takes.</summary>
    public (int Have, int Need) Points => IsMaxLevel
        ? (BeyondLast - CostOfBeyond(_missionPassGameInfo.over_reward_order), NextBeyond?.RequireOverExp ?? 0)
        : (_missionPassGameInfo.exp - Levels.Take(MissionPassLevel).Sum(level => level.RequiredPoint), Levels.ElementAtOrDefault(MissionPassLevel)?.RequiredPoint ?? 0);

    /// <summary>What comes next beyond the last level; none for most passes.</summary>
    public MissionPassOverLevelReward? NextBeyond => _overLevelRewardList.Count == 0 ? null : _overLevelRewardList[_missionPassGameInfo.over_reward_order % _overLevelRewardList.Count];

    /// <summary>The groups that are open, in the order of their weeks.</summary>
    public IReadOnlyList<MissionPassGroupData> Groups => MissionPassList is not { } pass ? [] :
        [.. MissionPassTable.Instance.GetMissionGrouptDataAll().Where(group => group.SeasonPassID == SeasonPassID && CommonUtil.IsExpired(group.StartIn(pass))).OrderBy(group => group.GroupOrder)];

    int BeyondLast => _missionPassGameInfo.exp - SeasonPassTable.Instance.GetTotalPassExpLevel(SeasonPassID);

    public override void Init(Intent it)
    {
        SeasonPassID = it.Get(SEASONMISSION_PASS_ID);
        MissionPassList = it.Get(SeasonPassManager.SEASONPASS_LIST)?.Find(pass => pass.SeasonPassID == SeasonPassID);
        _overLevelRewardList = [.. (MissionPassTable.Instance.GetOverLevelRewardList(SeasonPassID) ?? []).OrderBy(step => step.RewardOrder)];
        Take(it.Get(MISSION_PASS_DATA) ?? new(), it.Get(MISSION_PASS_MISSION_LIST) ?? []);
        _ears.Clear();
        _ears.On<eInGameEvent.OnBlockBroken>(e => _brokenGuards += e.Boxer == GameManager.enemy ? 1 : 0);
    }

    /// <summary>What an answer tells; none leaves what is known.</summary>
    public void Take(MissionPassGameInfo? info, List<MissionPassMissionInfo>? missions)
    {
        (_missionPassGameInfo, _missions) = (info ?? _missionPassGameInfo, missions ?? _missions);
        MissionPassLevel = Levels.TakeWhile((_, index) => Levels.Take(index + 1).Sum(level => level.RequiredPoint) <= _missionPassGameInfo.exp).Count();
    }

    /// <summary>Whatever the player does may move a mission, and no answer tells of it. So whoever shows the pass asks first.</summary>
    public void ResetPassInfoAndMissionInfo(Action? callback)
    {
        if (SeasonPassID == 0)
        {
            callback?.Invoke();
            return;
        }

        PassService.RequestMissionPassGameInfo(info => PassService.RequestMissionPassMissionInfo(missions =>
        {
            Take(info, missions);
            callback?.Invoke();
        }));
    }

    /// <summary>Adds to the report of a match what only the ring knows.</summary>
    public JsonData AddSkills(JsonData body)
    {
        if (_brokenGuards > 0)
            body.AddObject("MISSION_USE_SPECIAL_SKILL", new List<MissionPassAnalytics> { new() { mission_type = (int)eSpecialSkill.BlockBreak, value = _brokenGuards } });
        _brokenGuards = 0;
        return body;
    }

    public TimeSpan GetMissionPassRemainTime() => MissionPassList is { } pass ? CommonUtil.GetRemainTime(pass.SeasonPassEndDate) : TimeSpan.Zero;

    public bool IsAlarmSequenceStatusDataActivated() => SeasonPassManager.IsAnnounced && GetMissionPassRemainTime() > TimeSpan.Zero;

    /// <summary>Missions run whose tab the player has not opened.</summary>
    public bool GetNewMissionGroupNotice() => GetMissionPassRemainTime() > TimeSpan.Zero && Groups.Any(IsNew);

    public bool IsNew(MissionPassGroupData group) => CommonUtil.GetInt(KeyOf(group)) == 0;

    public void See(MissionPassGroupData group) => CommonUtil.SetInt(KeyOf(group), 1);

    /// <summary>The player has never looked at this pass.</summary>
    public bool GetMissionPassFirstEnter() => CommonUtil.GetInt($"{FirstEnterMissionPass}{SeasonPassID}") != 1;

    public void See() => CommonUtil.SetInt($"{FirstEnterMissionPass}{SeasonPassID}", 1);

    /// <summary>Of a level, of what lies beyond the last one, or of a mission.</summary>
    public bool IsRewardWaiting => FindFirstRemainReward() > 0 || GetCanOverLevelReward() || GetCanReciveMissionReward();

    /// <summary>The first level with a reward that was not taken; 0 for none.</summary>
    public int FindFirstRemainReward() => Levels.Find(row => row.SeasonPassLevel <= MissionPassLevel
        && (!IsTaken(row, isFree: true) || MissionPassPurchaseLevel > 0 && !IsTaken(row, isFree: false)))?.SeasonPassLevel ?? 0;

    /// <summary>Experience beyond the last level pays for one more of the rewards there, which come round.</summary>
    public bool GetCanOverLevelReward() => IsMaxLevel && _overLevelRewardList.Count > 0 && BeyondLast >= CostOfBeyond(_missionPassGameInfo.over_reward_order + 1);

    /// <summary>A mission is done, and its reward waits.</summary>
    public bool GetCanReciveMissionReward() => _missions.Exists(mission =>
        MissionPassTable.Instance.GetMissionList(mission.mission_group_id)?.Find(row => row.MissionID == mission.mission_id) is { } row && CanTake(row));

    public MissionPassMissionInfo GetMissionInfo(MissionData row) => _missions.Find(one => one.mission_group_id == row.Set_MissionGroupID && one.mission_id == row.MissionID) ?? new();

    /// <summary>A mission pays each time it is done, up to its limit.</summary>
    public bool CanTake(MissionData row) => GetMissionInfo(row) is var mission
        && (row.CanTake(mission.value, mission.free_reward_count) || MissionPassPurchaseLevel > 0 && row.CanTake(mission.value, mission.purchase_reward_count));

    public bool IsTaken(SeasonPassData level, bool isFree) =>
        ((isFree ? _missionPassGameInfo.free_reward_bit : _missionPassGameInfo.purchase_reward_bit) & 1L << level.SeasonPassLevel - 1) != 0;

    public void RequestOverLevelReward(Action<bool> done) => PassService.RequestMissionPassOverReward(SeasonPassID, _missionPassGameInfo.over_reward_order + 1, done);

    int CostOfBeyond(int steps) => _overLevelRewardList.Count == 0 ? 0 : Enumerable.Range(0, steps).Sum(step => _overLevelRewardList[step % _overLevelRewardList.Count].RequireOverExp);

    /// <summary>Passes come round, so a group is new again with its next pass.</summary>
    string KeyOf(MissionPassGroupData group) => $"{ClickedNewMissionTab}{group.MissionGroupID}/{MissionPassList?.SeasonPassEndDate:yyyyMMdd}";
}
