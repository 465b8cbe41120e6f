namespace Game.Features.Gear.Catalogue;

/// <summary>A tab of the showcase. Its caption and picture stand in the table.</summary>
public sealed class UIGearDisplayTab : SceneComponent
{
    public UITabButton _tabButton = null!;
    public UISprite? _iconOn, _iconOff;

    public void Set(string tabName, int tabID, Action<int> onClick)
    {
        _tabButton.tabID = tabID;
        _tabButton.SetButtonText(StringTable.Instance.GetItem(tabName));
        _tabButton.onTrigger = tab => onClick(tab.tabID);
    }

    public void SetIcon(string iconName)
    {
        _iconOn?.spriteName = iconName;
        _iconOff?.spriteName = iconName;
    }

    public UITabButton GetTab() => _tabButton;
}
