namespace Game.Features.Story.Map;

/// <summary>The tours through the halls, side by side. The chosen one is marked.</summary>
public sealed class UIMissionSelector : SceneComponent
{
    public UIGroupLevelItem[] _groupLevelItems = [];

    [Runtime] public Action<int>? onSelectMission { get; set; }

    public void Init(int selectDifficulty)
    {
        for (var i = 0; i < _groupLevelItems.Length; i++)
            _groupLevelItems[i].SetLevel(ArcadeNpcTable.Instance.difficultyMin + i, selectDifficulty);
    }
}

/// <summary>One tour. While it is closed, a press tells what opens it.</summary>
public sealed class UIGroupLevelItem : SceneComponent, IScreenTab
{
    public UILabel _levelTitle = null!;
    public SceneObject _icon = null!, _outLine = null!;

    [Runtime] public int Level { get; private set; }

    public bool isOpen => _outLine.active;

    /// <summary>What players call it.</summary>
    public static string GetLevelName(int level) => Text("Scene_ArcadeNpcSelect_DifficultGuide_Lv{0}", level);

    static string Text(string key, int level) => StringTable.Instance.GetItem(string.Format(CultureInfo.InvariantCulture, key, level));

    static bool IsUnlocked(int level) => ArcadeProgressManager.instance.IsDifficultyUnlock(level);

    public void SetLevel(int level, int chosen)
    {
        Level = level;
        _levelTitle.text = GetLevelName(level);
        _icon.active = !IsUnlocked(level);
        _outLine.active = level == chosen;
    }

    public void OnSelectItem()
    {
        if (IsUnlocked(Level))
            sceneObject.GetAbove<UIMissionSelector>()?.onSelectMission?.Invoke(Level);
        else
            OnDisableSelectItem();
    }

    /// <summary>What is not over yet, and what follows it.</summary>
    void OnDisableSelectItem() =>
        UIPopupUtil.ShowCommonPopup(Text("Scene_ArcadeNpcSelect_Difficult_Lv{0}_Title", Level - 1), Text("Scene_ArcadeNpcSelect_Difficult_Lv{0}_Desc", Level));
}
