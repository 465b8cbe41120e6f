namespace Game.Features.Player.Profile;

public enum eProfileManagementType { None = -1, Profile = 0, Frame = 1, NickName = 2, Max = 3 }

/// <summary>Where players choose how others see them: the picture, the frame around it and the colours of the name. All three can be tried together.</summary>
public sealed class UIProfileManagementPopup : UIPopupActivity
{
    public const string POPUP_NAME = "ProfileManagementPopup";

    /// <summary>The page to begin with.</summary>
    public static readonly IntentKey<eProfileManagementType> FOCUS_TYPE = new();

    /// <summary>Captions of the tabs, while they are chosen and while they are not.</summary>
    static readonly (string Enabled, string Disabled)[] _tapStringIndexes =
    [
        ("Popup_ProfileManagement_TabButton_ProfileIcon_Active", "Popup_ProfileManagement_TabButton_ProfileIcon_InActive"),
        ("Popup_ProfileManagement_TabButton_ProfileFrame_Active", "Popup_ProfileManagement_TabButton_ProfileFrame_InActive"),
        ("Popup_ProfileManagement_TabButton_NinkName_Active", "Popup_ProfileManagement_TabButton_NinkName_InActive"),
    ];

    readonly List<UIProfileManagementTab> _taps = [];

    eProfileManagementType _selectedType = eProfileManagementType.None;
    UIProfileManagementListItemViewModel? _selectedItemVM;

    /// <summary>What each tab is a copy of.</summary>
    public UIProfileManagementTab _tapObject = null!;
    public UIGrid _tapGrid = null!;

    /// <summary>One for each kind, in their order.</summary>
    public UIProfileManagementItems[] _listItems = [];

    /// <summary>Shows only what the player has.</summary>
    public UIToggle _showWearable = null!;

    public UIProfileIcon _profileIcon = null!;

    /// <summary>His boxer stands in for the picture that he has not chosen.</summary>
    public UISprite placeholder = null!;
    public UILabelGradient _nickName = null!;
    public UILabel _itemTitle = null!, _itemDesc = null!;
    public UICustomButton _btnChange = null!, _btnPurchase = null!;
    public UIPriceItem _priceItem = null!;

    static ProfileManagementManager Manager => ProfileManagementManager.Instance;

    bool _isShowWearable => _showWearable.value;

    public override void OnCreate(Intent it)
    {
        Manager.UpdateInfos();
        InitPreviewInfo();
        MakeTaps();
        int[] equiped = [Manager.EQUIPED_PROFILE_ITEM_INDEX, Manager.EQUIPED_FRAME_ITEM_INDEX, Manager.EQUIPED_NICKNAME_ITEM_INDEX];
        for (var i = 0; i < _listItems.Length; i++)
            _listItems[i].Init(equiped[i], ProcessSelectItem);
        OnClick_SelectTap(it.Get(FOCUS_TYPE), false);
    }

    public override void OnClose()
    {
        foreach (var tab in _taps)
            tab.sceneObject.Destroy();
        _taps.Clear();
        foreach (var items in _listItems)
            items.Destroy();
    }

    /// <param name="isForce">Something has changed: the page is made anew, even if it shows already.</param>
    public void OnClick_SelectTap(eProfileManagementType type, bool isForce)
    {
        Manager.UpdateNotification();
        if (type == _selectedType && !isForce)
            return;

        _selectedType = type;
        foreach (var tab in _taps)
            tab.SetFocus(type);
        foreach (var items in _listItems)
            items.SetFocus(type, _isShowWearable);
    }

    public void OnClick_ChangeShowWearableState() => OnRefresh();

    public void OnClick_Change() => _selectedItemVM?.Equip(OnRefresh);

    public void OnClick_Purchase()
    {
        if (_selectedItemVM is { IsForSale: true } vm)
            ProfilePictureService.Purchase(vm.ItemID, vm.PURCHASE_TYPE, vm.PURCHASE_PRICE_VALUE, OnRefresh);
    }

    /// <summary>The answer may come after the player has gone.</summary>
    public override void OnRefresh()
    {
        if (!isGone)
            OnClick_SelectTap(_selectedType, true);
    }

    /// <summary>As everybody sees him now.</summary>
    void InitPreviewInfo()
    {
        _nickName.text = AccountDataManager.UserData?.Name ?? "";
        _nickName.ApplyNickNameStyle(Manager.EQUIPED_NICKNAME_ITEM_INDEX);
        placeholder.SetPortrait(AccountDataManager.UserData);
        _profileIcon.Set(AccountDataManager.UserData?.Thumnail_URL, GameService.memberIdx, Manager.EQUIPED_FRAME_ITEM_INDEX);
    }

    void MakeTaps()
    {
        _tapObject.sceneObject.active = false;
        for (var i = _taps.Count; i < _tapStringIndexes.Length; i++)
        {
            var type = (eProfileManagementType)i;
            if (_tapObject.sceneObject.Copy(_tapGrid.transform, $"{i:00}_Tap_{type}").Get<UIProfileManagementTab>() is not { } tab)
                continue;
            tab.Set(new(type, _tapStringIndexes[i].Enabled, _tapStringIndexes[i].Disabled, OnClick_SelectTap));
            _taps.Add(tab);
        }
        _tapGrid.Reposition();
    }

    /// <summary>What other pages have put into the preview stays there.</summary>
    void ProcessSelectItem(UIProfileManagementListItemViewModel? vm)
    {
        _selectedItemVM = vm;
        UpdateButtenState(vm);
        (_itemTitle.sceneObject.active, _itemDesc.sceneObject.active) = (vm != null, vm != null);
        if (vm == null)
            return;

        _itemTitle.SetTextWithId(vm.NameKey);
        _itemDesc.SetTextWithId(vm.DescKey);
        switch (vm.Category)
        {
            case GameItemCategory.PROFILE:
                vm.SetProfileIcon(_profileIcon);
                placeholder.sceneObject.active = false;
                break;
            case GameItemCategory.FRAME:
                vm.SetFrameIcon(_profileIcon);
                break;
            default:
                vm.SetNickNameLabel(_nickName);
                break;
        }
    }

    void UpdateButtenState(UIProfileManagementListItemViewModel? vm)
    {
        _btnPurchase.sceneObject.active = vm?.SetPurchaseInfo(_priceItem) == true;
        _btnChange.sceneObject.active = !_btnPurchase.sceneObject.active;
        _btnChange.isEnabled = vm is { IsOwn: true, IsEquiped: false };
        _btnChange.SetDisableToastStringID(vm switch
        {
            null => "Why_ChooseFirst",
            { IsOwn: false } => "FeedbackToast_ProfileManagement_UnlockItem",
            _ => "FeedbackToast_ProfileManagement_EquippedItem",
        });
    }
}
