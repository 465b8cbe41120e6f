namespace Game.Features.Story.Chapters;

/// <summary>Leads to one of the side stories, where the player is in it.</summary>
public sealed class UISubStoryModeTabButton : SceneComponent
{
    SubStoryModeData? _mode;
    Action<SubStoryModeData>? _onShowChapterAction;

    public UILabel _modeName = null!, _modeNameSelected = null!;
    public SceneObject _selectedObject = null!;

    public void Set(SubStoryModeData mode, bool isSelected, Action<SubStoryModeData> callback)
    {
        (_mode, _onShowChapterAction) = (mode, callback);
        sceneObject.active = mode.ShowState != eShowState.Hide;
        _modeName.SetTextWithId(mode.Name);
        _modeNameSelected.SetTextWithId(mode.Name);
        _selectedObject.active = isSelected;
    }

    public void OnClick()
    {
        if (_selectedObject.active || _mode == null)
            return;

        // The story of old times begins with the third chapter.
        var isOpen = SubStoryModeManager.IsModeUnlocked(_mode) && _mode.StageGroupID.Exists(chapter => SubStoryModeManager.instance.IsChapterUnlocked(chapter, true));
        if (isOpen)
            _onShowChapterAction?.Invoke(_mode);
        else
            UIManager.instance.ShowToast(_mode.ShowState == eShowState.Coming ? "FeedbackToast_SubStoryMode_Coming" : "FeedbackToast_SubStoryMode_NotUnlock", Toast.eBgColorType.Gray);
    }
}
