namespace Game.Features.Matches.Sidestories;

/// <summary>Over a fight that is not chosen: what earns its stars.</summary>
public sealed class UISubStoryModeMissionConfirmTooltip : SceneComponent
{
    public UILabel _stageNumber = null!;
    public UISubStoryModeMissionDetailView _missionDetailView = null!;

    public void SetMissionToolTip(int stageNumber, SubStoryStageData stage)
    {
        _stageNumber.SetTextWithId("Scene_SubStoryModeMainPanel_StageInfo_StageNumber", stageNumber, StringTable.Instance.GetItem(stage.Title));
        _missionDetailView.SetMissionInformation(stage);
    }

    /// <summary>Above an object of the screen.</summary>
    public void Show(float height, SceneObject target)
    {
        sceneObject.active = true;
        transform.position = target.transform.position;
        transform.localPosition += new Vector3(0, height, 0);
    }

    public void Hide() => sceneObject.active = false;
}
