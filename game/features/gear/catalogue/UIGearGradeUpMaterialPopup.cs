namespace Game.Features.Gear.Catalogue;

/// <summary>All materials for gear that the player has, by what they are for. A click tells where to get more.</summary>
public sealed class UIGearGradeUpMaterialPopup : UIPopupActivity
{
    const string NAME = "GearGradeUpMaterialPopup";

    /// <summary>The tab on which it opens again, after a look at where to get more.</summary>
    static readonly IntentKey<int> OPEN_TAB = new();

    List<MaterialTabData> _tabDataList = [];

    public UITabButton[] _tabButtons = [];
    public UIGearMaterialInventoryListItem _gearMaterialInventoryListItem = null!;

    public static void Show() => UIPopupUtil.ShowPopup(NAME);

    public override void OnCreate(Intent it)
    {
        _tabDataList = [.. GearMaterialTable.Instance.MaterialTabList.OrderBy(tab => tab.Order)];
        SetTabButtons();
        DrawScrollView(it.Get(OPEN_TAB));
    }

    public void OnClickGoToMill() => Leave("OmegaMaterialMillMode");

    public void OnClickGoToShop() => Leave("ShopShortcut");

    void SetTabButtons()
    {
        for (var i = 0; i < _tabButtons.Length; i++)
        {
            var tab = i;
            _tabButtons[i].sceneObject.active = i < _tabDataList.Count;
            _tabButtons[i].SetButtonText(StringTable.Instance.GetItem(_tabDataList.ElementAtOrDefault(i)?.TabName ?? ""));
            _tabButtons[i].onTrigger = _ => DrawScrollView(tab);
        }
    }

    void DrawScrollView(int chosen)
    {
        intentData.Add(OPEN_TAB, chosen);
        for (var i = 0; i < _tabButtons.Length; i++)
            _tabButtons[i].isChecked = i == chosen;

        // What is there comes first.
        var type = _tabDataList[chosen].MaterialType;
        _gearMaterialInventoryListItem.Set([.. GearMaterialTable.Items.Values.Where(row => row.Show && (type == eMaterialType.All || row.MaterialType == type))
            .OrderByDescending(row => QuorinsInventory.GetItemCount(row.itemID) > 0).ThenBy(row => row.Order)]);
    }

    void Leave(string scene)
    {
        OnCancel();
        GameManager.Goto(scene);
    }
}
