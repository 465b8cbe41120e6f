namespace Game.Features.Story.Chapters;

/// <summary>Leads to one of the side stories, where the player is in it.</summary>
public sealed class UISubStoryModeTabButton : SceneComponent
{
    const string FEEDBACK_TOAST_COMING = "FeedbackToast_SubStoryMode_Coming", FEEDBACK_TOAST_NOT_UNLOCK = "FeedbackToast_SubStoryMode_NotUnlock",
        TAB_BUTTON_LOCK = "Scene_SubStoryModeMainPanel_SubStoryMode_TapButton_Lock";

    SubStoryModeData? _mode;
    bool _isUnlocked;
    Action<SubStoryModeData>? _onShowChapterAction;

    public UILabel _modeName = null!, _modeNameSelected = null!;
    public SceneObject _selectedObject = null!;

    /// <param name="mode">The story.</param>
    /// <param name="tabNameKey">How its name is written while it is open.</param>
    /// <param name="isSelected">One of its chapters shows.</param>
    /// <param name="callback">The player wants to see it.</param>
    public void Set(SubStoryModeData mode, string tabNameKey, bool isSelected, Action<SubStoryModeData> callback)
    {
        (_mode, _onShowChapterAction) = (mode, callback);
        sceneObject.active = mode.ShowState != eShowState.Hide;

        // The story of old times begins with the third chapter.
        _isUnlocked = SubStoryModeManager.IsModeUnlocked(mode) && mode.StageGroupID.Exists(chapter => SubStoryModeManager.instance.IsChapterUnlocked(chapter, true));
        _modeName.text = _modeNameSelected.text = StringTable.Instance.Format(_isUnlocked ? tabNameKey : TAB_BUTTON_LOCK, StringTable.Instance.GetItem(mode.Name)) ?? "";
        _selectedObject.active = isSelected;
    }

    public void OnClick()
    {
        if (_selectedObject.active || _mode == null)
            return;

        if (_isUnlocked)
            _onShowChapterAction?.Invoke(_mode);
        else
            UIManager.instance.ShowToast(_mode.ShowState == eShowState.Coming ? FEEDBACK_TOAST_COMING : FEEDBACK_TOAST_NOT_UNLOCK, Toast.eBgColorType.Gray);
    }
}
