namespace Game.Features.Story.Chapters;

/// <summary>What earns the three stars of a fight, and which of them the player has.</summary>
public sealed class UISubStoryModeMissionDetailView : SceneComponent
{
    public UILabel[] _missionDescLabels = [], _hints = [];

    /// <summary>A golden star over the empty one.</summary>
    public SceneObject[] _missionCompleteStarObjects = [];

    /// <param name="stage">Its missions in their order: the victory stands first.</param>
    public void SetMissionInformation(SubStoryStageData? stage)
    {
        for (var i = 0; i < _missionDescLabels.Length; i++)
        {
            var mission = SubStoryModeTable.Instance.GetStageMissionData(stage?.StageMissionID.ElementAtOrDefault(i) ?? 0);
            _missionDescLabels[i].text = mission == null ? "" : TextOf(mission);
            _hints.ElementAtOrDefault(i)?.text = mission == null ? "" : StringTable.Instance.GetItem($"{mission.MissionText}_Hint");
            _missionCompleteStarObjects[i].active = mission != null && SubStoryModeManager.instance.IsStageMissionCompleted(mission.ID);
        }
    }

    static string TextOf(StageMissionData mission) =>
        mission.TargetValue == 0 ? StringTable.Instance.GetItem(mission.MissionText) : StringTable.Instance.Format(mission.MissionText, mission.TargetValue) ?? "";
}
