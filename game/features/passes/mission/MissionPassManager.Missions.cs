namespace Game.Features.Passes.Mission;

public sealed partial class MissionPassManager              // MissionPassManager.Missions.cs: its weeks, their missions, and what is new in them
{
    /// <summary>What the player has looked at already.</summary>
    const string ClickedNewMissionTab = "MissionPassManager/ClickedNewMissionTab/", FirstEnterMissionPass = "MissionPassManager/FirstEnterMissionPass/";

    /// <summary>How far the player is with the missions of each group.</summary>
    readonly Dictionary<int, List<MissionPassMissionInfo>> _missionPassMissionDictionary = [];

    /// <summary>The groups that are open, in the order of their weeks. They stay open to the end of the pass.</summary>
    IEnumerable<MissionPassGroupData> OpenGroups => MissionPassList is not { } pass ? []
        : MissionPassTable.Instance.GetMissionGrouptDataAll().Where(group => group.SeasonPassID == SeasonPassID && CommonUtil.IsExpired(group.StartIn(pass))).OrderBy(group => group.GroupOrder);

    /// <summary>None leaves what is known.</summary>
    public void SetMissionPassMissionDictionary(List<MissionPassMissionInfo>? missions)
    {
        if (missions == null)
            return;

        _missionPassMissionDictionary.Clear();
        foreach (var group in missions.GroupBy(mission => mission.mission_group_id))
            _missionPassMissionDictionary[group.Key] = [.. group];
    }

    public int GetSubTabCount() => OpenGroups.Count();

    /// <summary>0 for none.</summary>
    public int GetMissionGroupID(int groupIndex) => OpenGroups.ElementAtOrDefault(groupIndex)?.MissionGroupID ?? 0;

    public static string GetMissionGroupName(int missionGroupID) => StringTable.Instance.GetItem(MissionPassTable.Instance.GetMissionGrouptData(missionGroupID)?.GroupNameString ?? "");

    public static List<MissionData> GetSubTabMissionList(int groupID) => [.. (MissionPassTable.Instance.GetMissionList(groupID) ?? []).OrderBy(mission => mission.ListOrder)];

    public List<MissionPassMissionInfo> GetSubTabMissionInfoList(int groupID) => _missionPassMissionDictionary.GetValueOrDefault(groupID) ?? [];

    public static MissionData? GetMissionData(int missionGroupID, int missionID) => MissionPassTable.Instance.GetMissionList(missionGroupID)?.Find(mission => mission.MissionID == missionID);

    public MissionPassMissionInfo? GetMissionInfo(int groupID, int missionID) => GetSubTabMissionInfoList(groupID).Find(mission => mission.mission_id == missionID);

    public TimeSpan GetMissionPassMissionGroupRemainTime(int groupID) => MissionPassList is { } pass && MissionPassTable.Instance.GetMissionGrouptData(groupID) is { } group
        ? CommonUtil.GetRemainTime(group.EndIn(pass)) : TimeSpan.Zero;

    /// <summary>Missions run whose tab the player has not opened.</summary>
    public bool GetNewMissionGroupNotice() => GetMissionPassRemainTime() > TimeSpan.Zero && OpenGroups.Any(group => IsNewGroup(group.MissionGroupID));

    public bool IsNewGroup(int groupID) => CommonUtil.GetInt(KeyOf(groupID)) == 0;

    public void SeeGroup(int groupID) => CommonUtil.SetInt(KeyOf(groupID), 1);

    /// <summary>The player has never looked at this pass.</summary>
    public bool GetMissionPassFirstEnter() => CommonUtil.GetInt($"{FirstEnterMissionPass}{SeasonPassID}") != 1;

    public void SeePass() => CommonUtil.SetInt($"{FirstEnterMissionPass}{SeasonPassID}", 1);

    /// <summary>Passes come round, so a group is new again with its next pass.</summary>
    string KeyOf(int groupID) => $"{ClickedNewMissionTab}{groupID}/{MissionPassList?.SeasonPassEndDate:yyyyMMdd}";
}
