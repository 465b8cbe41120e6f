namespace Game.Features.Player.Profile;

/// <summary>Pictures alone: the player chooses another one, or buys it.</summary>
public sealed class UIProfileSelectPopup : UIPopupActivity
{
    public const string NAME = "ProfileSelectPopup";

    /// <summary>Those that he has come first.</summary>
    List<ProfileManagementDataProfile> _profileItems = [];
    int _selectedProfileItemID;

    public UIRecyclingScrollView scView = null!;
    public UIPriceItem priceItem = null!;
    public UICustomButton btnBuy = null!, btnChange = null!;

    static ProfileManagementManager Manager => ProfileManagementManager.Instance;

    ProfileManagementDataProfile? Selected => _profileItems.Find(item => item.ItemID == _selectedProfileItemID);

    public override void OnCreate(Intent it)
    {
        Manager.UpdateInfos();
        InitializeProfileList();
        RefreshBtn();
        btnChange.SetDisableToastStringID("Toast_ProfileChange_UnSelect");
    }

    public override void OnClose() => scView.RemoveAll();

    public void ClickChange()
    {
        if (Selected is { IsOwn: true } item)
            Manager.SendEquipProfile(item.URL, OnRefresh);
    }

    public void ClickPurchase()
    {
        if (Selected is { IsOwn: false } item)
            ProfilePictureService.Purchase(item.ItemID, item.PurchaceType, item.PriceValue, OnRefresh);
    }

    /// <summary>The answer may come after the player has gone.</summary>
    public override void OnRefresh()
    {
        if (isGone)
            return;
        InitializeProfileList();
        RefreshBtn();
    }

    void InitializeProfileList()
    {
        _profileItems = [.. Manager.ProfileDataList.Cast<ProfileManagementDataProfile>().OrderBy(item => item.IsOwn ? 0 : 1)];
        scView.Initialization(_profileItems.Count, OnScrolling);
    }

    void OnScrolling(UIRecyclingListItem row, int index)
    {
        if (_profileItems.ElementAtOrDefault(index) is not { } data || row.GetComponent<UIProfileSelectItem>() is not { } item)
            return;
        item.Set(data, OnItemSelect);
        item.Select(data.ItemID == _selectedProfileItemID);
    }

    void OnItemSelect(UIProfileSelectItem item)
    {
        _selectedProfileItemID = item.ProfileItemID;
        foreach (var row in scView.Items)
            row.GetComponent<UIProfileSelectItem>()?.Select(row.GetComponent<UIProfileSelectItem>() == item);
        RefreshBtn();
    }

    void RefreshBtn()
    {
        var item = Selected;
        var isForSale = item is { IsForSale: true };
        (btnBuy.sceneObject.active, btnChange.sceneObject.active) = (isForSale, !isForSale);
        if (isForSale)
            priceItem.SetPrice(item!.PurchaceType, item.PriceValue);
        btnChange.isEnabled = item is { IsOwn: true, IsEquiped: false };
        btnChange.SetDisableToastStringID(item is { IsEquiped: true } ? "Toast_ProfileChange_Equip" : "Toast_ProfileChange_Unavailable");
    }
}

/// <summary>A picture to choose.</summary>
public sealed class UIProfileSelectItem : SceneComponent
{
    Action<UIProfileSelectItem>? _onSelectItem;

    public UISprite iconSprite = null!;

    /// <summary>What it is called, or how it can be had.</summary>
    public UILabel itemName = null!;

    /// <summary>It is looked at; the player has not got it; everybody sees it now.</summary>
    public SceneObject profileSelecting = null!, objLock = null!, profileSelected = null!;

    public int ProfileItemID { get; private set; }

    public void Set(ProfileManagementDataProfile data, Action<UIProfileSelectItem> onSelect)
    {
        (ProfileItemID, _onSelectItem) = (data.ItemID, onSelect);
        (objLock.active, profileSelected.active) = (!data.IsOwn, data.IsEquiped);
        itemName.SetTextWithId(data.IsOwn ? data.NameKey : data.DescKey);
        data.ApplyWidget(iconSprite);
    }

    public void OnItemClick() => _onSelectItem?.Invoke(this);

    public void Select(bool isSelected) => profileSelecting.active = isSelected;
}
