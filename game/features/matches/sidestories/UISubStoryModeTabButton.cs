namespace Game.Features.Matches.Sidestories;

/// <summary>Leads to one of the side stories, where the player is in it.</summary>
public sealed class UISubStoryModeTabButton : SceneComponent
{
    const string TAB_BUTTON_LOCK = "Scene_SubStoryModeMainPanel_SubStoryMode_TapButton_Lock";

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
        _isUnlocked = SubStoryModeManager.instance.HasOpenChapter(mode);
        _modeName.text = _modeNameSelected.text = StringTable.Instance.Format(_isUnlocked ? tabNameKey : TAB_BUTTON_LOCK, StringTable.Instance.GetItem(mode.Name)) ?? "";
        _selectedObject.active = isSelected;
        _modeName.sceneObject.active = !isSelected;
    }

    public void OnClick()
    {
        if (_selectedObject.active || _mode == null)
            return;

        if (_isUnlocked)
            _onShowChapterAction?.Invoke(_mode);
        else
            UISubStoryModeButton.TellClosed(_mode);
    }
}
