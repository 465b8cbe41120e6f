namespace Game.Features.Story.Chapters;

/// <summary>A fight of the chapter, and how well it was won.</summary>
public sealed class UISubStoryModeStageListItem : SceneComponent
{
    int _place;
    Action<int>? _onClick;

    /// <summary>The second one lies on the paper of the chosen fight.</summary>
    public UILabel _stageTitle = null!, _stageTitleSelected = null!;
    public SceneObject _lockedImageObject = null!, _selected = null!;
    public SceneObject[] _missionStarObjectArray = [];

    public void SetStageListItem(int place, SubStoryStageData? stage, int chapterID, bool isSelected, Action<int> onClick)
    {
        (_place, _onClick) = (place, onClick);
        sceneObject.active = stage != null;
        if (stage == null)
            return;

        var manager = SubStoryModeManager.instance;
        _stageTitle.text = _stageTitleSelected.text = $"{place + 1} {StringTable.Instance.GetItem(stage.Title)}";
        _selected.active = isSelected;
        _lockedImageObject.active = !manager.IsCurrentStageUnlocked(stage.ID);
        var stars = manager.GetCurrentStageCompletedMissionStarCount(chapterID, stage.ID);
        for (var i = 0; i < _missionStarObjectArray.Length; i++)
            _missionStarObjectArray[i].active = i < stars;
    }

    public void OnClickListItem() => _onClick?.Invoke(_place);
}
