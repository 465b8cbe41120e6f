namespace Game.Features.Story.Telling;

/// <summary>Chooses a part of the story.</summary>
public sealed class UIReplayTabButton : SceneComponent, IScreenTab
{
    int _currentIndex;
    Action<int>? _onClick;

    public UILabel _tabName = null!;
    public SceneObject _selectedObject = null!;

    public bool isOpen => _selectedObject.active;

    public void SetTabButton(int groupId, string key, string tabName, bool inactive, Action<int> callback)
    {
        (_currentIndex, _onClick) = (groupId, callback);
        _tabName.SetTextWithId(key, StringTable.Instance.GetItem(tabName));
        _selectedObject.active = !inactive;
    }

    public void OnClickButton() => _onClick?.Invoke(_currentIndex);
}
