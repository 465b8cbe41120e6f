namespace Game.Features.Matches.Sidestories;

/// <summary>What earns the three stars of a fight, and which of them the player has.</summary>
public sealed class UISubStoryModeMissionDetailView : SceneComponent
{
    static readonly string[] MISSION_DESC_STRING_KEY_ARRAY = ["Tooltip_SubStoryStageMission_MissionDesc_InProgress", "Tooltip_SubStoryStageMission_MissionDesc_Clear"];

    public UILabel[] _missionDescLabels = [], _hints = [];

    /// <summary>A golden star over the empty one.</summary>
    public SceneObject[] _missionCompleteStarObjects = [];

    /// <summary>What is done stands first, as its stars do beside the fight.</summary>
    public void SetMissionInformation(SubStoryStageData? stage)
    {
        var missions = stage == null ? [] : SubStoryModeManager.instance.GetMissions(stage);
        for (var i = 0; i < _missionDescLabels.Length; i++)
        {
            var mission = missions.ElementAtOrDefault(i);
            var isDone = mission != null && SubStoryModeManager.instance.IsStageMissionCompleted(mission.ID);
            _missionDescLabels[i].text = mission == null ? "" : StringTable.Instance.Format(MISSION_DESC_STRING_KEY_ARRAY[isDone ? 1 : 0], TextOf(mission)) ?? "";
            _hints.ElementAtOrDefault(i)?.text = mission == null ? "" : StringTable.Instance.GetItem($"{mission.MissionText}_Hint");
            _missionCompleteStarObjects[i].active = isDone;
        }
    }

    static string TextOf(StageMissionData mission) =>
        mission.TargetValue == 0 ? StringTable.Instance.GetItem(mission.MissionText) : StringTable.Instance.Format(mission.MissionText, mission.TargetValue) ?? "";
}
