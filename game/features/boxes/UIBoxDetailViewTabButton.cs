namespace Game.Features.Boxes;

/// <summary>Shows one kind of what may be in a box.</summary>
public sealed class UIBoxDetailViewTabButton : SceneComponent, IScreenTab
{
    public UILabel _onLabel = null!, _offLabel = null!;
    public SceneObject _on_Object = null!, _off_Object = null!;

    /// <summary>Is told the place of the tab.</summary>
    public event Action<int>? OnClick;

    [Runtime] public int CurrentTabIndex { get; private set; }

    [Runtime] public bool IsCurrentTabOn { get; set => (_on_Object.active, _off_Object.active) = (field = value, !value); }

    public bool isOpen => IsCurrentTabOn;

    public void InitTabButton(string tabName, int index)
    {
        CurrentTabIndex = index;
        _onLabel.SetTextWithId(tabName);
        _offLabel.SetTextWithId(tabName);
    }

    public void OnClickEvent() => OnClick?.Invoke(CurrentTabIndex);
}
