namespace Game.Features.Story.Map;

/// <summary>The tours through the halls, side by side. The chosen one is marked.</summary>
public sealed class UIMissionSelector : SceneComponent
{
    public UIGroupLevelItem[] _groupLevelItems = [];

    /// <summary>Lies in whichever is chosen.</summary>
    public SceneObject _outLine = null!;

    [Runtime] public Action<int>? onSelectMission { get; set; }

    public void Init(int selectDifficulty)
    {
        for (var i = 0; i < _groupLevelItems.Length; i++)
        {
            _groupLevelItems[i].init(ArcadeNpcTable.Instance.difficultyMin + i);
            _groupLevelItems[i].onSelectItem = OnSelectMission;
        }
        SelectMission(selectDifficulty);
    }

    public void SelectMission(int level)
    {
        if (Array.Find(_groupLevelItems, item => item.Level == level) is { } item)
            SelectMission(item);
    }

    void SelectMission(UIGroupLevelItem item)
    {
        _outLine.transform.SetParent(item.transform, keepWorld: false);
        _outLine.transform.localPosition = default;
    }

    void OnSelectMission(UIGroupLevelItem item) => onSelectMission?.Invoke(item.Level);
}
