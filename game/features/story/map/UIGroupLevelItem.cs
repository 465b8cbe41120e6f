namespace Game.Features.Story.Map;

/// <summary>One tour. While it is closed, a press tells what opens it.</summary>
public sealed class UIGroupLevelItem : SceneComponent, IScreenTab
{
    public UILabel _levelTitle = null!;
    public SceneObject _icon = null!;
    public ZRImageButton _button = null!;

    [Runtime] public Action<UIGroupLevelItem>? onSelectItem { get; set; }

    [Runtime] public int Level { get; private set; }

    public bool isOpen => sceneObject.GetAbove<UIMissionSelector>()?._outLine.transform.parent == transform;

    /// <summary>What players call it.</summary>
    public static string GetLevelName(int level) => Text("Scene_ArcadeNpcSelect_DifficultGuide_Lv{0}", level);

    public void init(int difficulty) => SetLevel(difficulty, ArcadeProgressManager.instance.IsDifficultyUnlock(difficulty));

    public void SetLevel(int level, bool unlocked)
    {
        Level = level;
        _levelTitle.SetTextWithId(unlocked ? "Scene_ArcadeNpcSelect_DifficultGuide_OnColor" : "Scene_ArcadeNpcSelect_DifficultGuide_OffColor", GetLevelName(level));
        (_icon.active, _button.isEnabled) = (!unlocked, unlocked);
    }

    public void OnSelectItem() => onSelectItem?.Invoke(this);

    /// <summary>What is not over yet, and what follows it. A tour that the tables lack comes with an update.</summary>
    public void OnDisableSelectItem()
    {
        if (ArcadeProgressManager.IsDifficultyExist(Level))
            UIPopupUtil.ShowCommonPopup(Text("Scene_ArcadeNpcSelect_Difficult_Lv{0}_Title", Level - 1), Text("Scene_ArcadeNpcSelect_Difficult_Lv{0}_Desc", Level));
        else
            UIPopupUtil.ShowCommonPopup(Text("Scene_ArcadeNpcSelect_Difficult_Update_Title", Level), Text("Scene_ArcadeNpcSelect_Difficult_Update_Desc", Level));
    }

    static string Text(string key, int level) => StringTable.Instance.GetItem(string.Format(CultureInfo.InvariantCulture, key, level));
}
