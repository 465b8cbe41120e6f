namespace Game.Features.Missions.Targets;

/// <summary>A mission of a target, and how far the player is.</summary>
public sealed record TargetMission(TargetMissionData Row, PublicTargetMissionData State)
{
    public int Value => Math.Clamp(State.value, 0, Row.MissionTypeValue);
    public bool IsFinished => Value >= Row.MissionTypeValue;
    public bool CanNormalReward => IsFinished && !State.benefit;
}

/// <summary>A group of them. It opens once the one before is done.</summary>
public sealed record TargetMissionGroup(MissionGroupData Row, List<TargetMission> Missions)
{
    public bool IsOpen => Missions.Exists(mission => mission.State.open);
    public int Done => Missions.Count(mission => mission.IsFinished);
    public bool HasReward => Missions.Exists(mission => mission.CanNormalReward);
}

/// <summary>The missions of a target, for some days.</summary>
public sealed record TargetMissionList(TargetMissionListData Row, List<TargetMissionGroup> Groups)
{
    PublicTargetMissionData First => Groups[0].Missions[0].State;

    public DateTime MissionAchievableTime => First.missionAchieve_expired_datetime;
    public DateTime OperatingTime => First.missionOperate_expired_datetime;

    /// <summary>Something is left to do or to take.</summary>
    public bool IsActivated => CommonUtil.IsInTime(First.submit_datetime, OperatingTime) && Groups.Exists(group => group.Missions.Exists(mission => !mission.State.benefit));
}

/// <summary>Missions that a group of players has for some days. The server counts and pays; rewards lie in the mail.</summary>
public sealed class TargetMissionManager : MonoSingleton<TargetMissionManager>
{
    public static readonly IntentKey<List<PublicTargetMissionData>> PUBLIC_TARGET_MISSION_LIST = new();

    List<TargetMissionList> _lists = [];

    /// <summary>The one that runs; none for most players.</summary>
    public TargetMissionList? Current => _lists.Find(list => list.IsActivated);

    public TargetMissionList? GetMission(int targetMissionID) => _lists.Find(list => list.Row.TargetMission_ID == targetMissionID);

    public bool IsAlarmSequenceStatusDataActivated(int status) => status == 2 && Current != null;

    public bool IsShowAlarmSequenceNotice() => Current?.Groups.Exists(group => group.HasReward) == true;

    public override void Init(Intent it)
    {
        _lists = [];
        UpdateMissionState(it.Get(PUBLIC_TARGET_MISSION_LIST));
    }

    public override void OnReset() => _lists = [];

    /// <summary>Takes the states of an answer; without any, nothing changes.</summary>
    public void UpdateMissionState(List<PublicTargetMissionData>? states)
    {
        if (states == null)
            return;

        var known = states.ToDictionary(state => state.mission_id);
        _lists =
        [
            .. TargetMissionTable.Items.Values.Select(row => new TargetMissionList(row,
            [
                .. TargetMissionTable.Instance.GetGroups(row).Select(group => new TargetMissionGroup(group,
                    [.. TargetMissionTable.Instance.GetMissions(group.MissionGroup_ID).Where(mission => known.ContainsKey(mission.MissionListID))
                        .Select(mission => new TargetMission(mission, known[mission.MissionListID]))]))
                    .Where(group => group.Missions.Count > 0),
            ])).Where(list => list.Groups.Count > 0),
        ];
        AlarmSequenceManager.instance.RefreshUI(false);
    }

    public void SendPublicTargetMissionData(Action? onSuccess = null) => TargetMissionService.RequestPublicTargetMissionData((result, states) =>
    {
        UpdateMissionState(states);
        if (result.isSuccess)
            onSuccess?.Invoke();
    });

    public void SendPublicTargetMissionBenefit(TargetMission mission, Action<bool> done) => TargetMissionService.RequestPublicTargetMissionBenefit(mission.Row.MissionListID, (result, states) =>
    {
        UpdateMissionState(states);
        done(result.isSuccess);
    });

    protected override void Created() => GameManager.onSceneChanged += OnSceneChanged;

    protected override void Destroyed() => GameManager.onSceneChanged -= OnSceneChanged;

    /// <summary>Whoever has a target sees in the lobby how far he is.</summary>
    void OnSceneChanged(GameSceneData scene)
    {
        if (scene.name == $"{GameType.Menu}" && PublicTargetManager.Instance.targets.Exists(target => target.expired_datetime > CommonUtil.UTCNow))
            SendPublicTargetMissionData();
    }
}
