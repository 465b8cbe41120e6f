using Game.Features.Missions.Targets;

namespace Game.Tests.Features;

public sealed class TargetMissionTests : ClientTests
{
    /// <summary>Of the first list he has done and taken all, and the last has not begun.</summary>
    [Test]
    public void ThePlayerIsShownTheMissionsInWhichSomethingIsLeft()
    {
        TargetMissionTable.Instance.Fill(new()
        {
            TargetMissionList = [.. Enumerable.Range(1, 3).Select(id => new TargetMissionListData { TargetMission_ID = id, Set_MissionGroupIDList = [id] })],
            MissionGroupList = [.. Enumerable.Range(1, 3).Select(id => new MissionGroupData { MissionGroup_ID = id })],
            MissionList = [.. Enumerable.Range(1, 3).Select(id => new TargetMissionData { MissionListID = id, Set_MissionGroupID = id, MissionTypeValue = 1 })],
        });
        var missions = new TargetMissionManager();
        missions.Init(new() { { TargetMissionManager.PUBLIC_TARGET_MISSION_LIST, [State(1, isDone: true), State(2, isDone: false)] } });

        Assert.That(missions.Current?.TargetMissionID, Is.EqualTo(2));
        TargetMissionTable.Instance.Release();

        static PublicTargetMissionData State(int mission, bool isDone) => new()
        {
            mission_id = mission, open = true, value = isDone ? 1 : 0, benefit = isDone, addbenefit = isDone, submit_datetime = CommonUtil.UTCNow.AddDays(-1),
            missionAchieve_expired_datetime = CommonUtil.UTCNow.AddDays(1), missionOperate_expired_datetime = CommonUtil.UTCNow.AddDays(2),
        };
    }
}
