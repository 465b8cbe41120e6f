namespace Game.Features.Player.Profile;

public enum eProfileManagementType { Profile, Frame, NickName }

/// <summary>Where players choose how others see them: the picture, the frame around it and the colours of the name. All three can be tried together.</summary>
public sealed class UIProfileManagementPopup : UIPopupActivity
{
    public const string POPUP_NAME = "ProfileManagementPopup";

    /// <summary>The page to begin with.</summary>
    public static readonly IntentKey<eProfileManagementType> FOCUS_TYPE = new();

    /// <summary>What was looked at last on each page.</summary>
    readonly Dictionary<eProfileManagementType, ProfileManagementDataBase?> _chosen = [];

    List<ProfileManagementDataBase> _items = [];
    eProfileManagementType _selectedType;

    public UITabButton[] _tabs = [];
    public UIRecyclingScrollView _scrollView = null!;

    /// <summary>Shows only what the player has.</summary>
    public UIToggle _showWearable = null!;

    /// <summary>How many the player has, of all.</summary>
    public UILabelHelper _itemHaveCounts = null!;
    public UIProfileIcon _profileIcon = null!;

    /// <summary>His boxer stands in for the picture that he has not chosen.</summary>
    public UISprite placeholder = null!;
    public UILabelGradient _nickName = null!;
    public UILabel _itemTitle = null!, _itemDesc = null!;
    public UICustomButton _btnChange = null!;
    public UIPriceItem _priceItem = null!;

    static ProfileManagementManager Manager => ProfileManagementManager.Instance;

    ProfileManagementDataBase? Chosen => _chosen.GetValueOrDefault(_selectedType);

    public override void OnCreate(Intent it)
    {
        _nickName.text = AccountDataManager.UserData?.Name ?? "";
        placeholder.SetPortrait(AccountDataManager.UserData);
        foreach (var type in Enum.GetValues<eProfileManagementType>())
            _chosen[type] = ItemsOf(type).Find(item => item.IsEquiped);
        foreach (var tab in _tabs)
            tab.onTrigger = pressed => OnClick_SelectTap((eProfileManagementType)pressed.tabID);
        OnClick_SelectTap(it.Get(FOCUS_TYPE));
    }

    public override void OnClose()
    {
    }

    public void OnClick_SelectTap(eProfileManagementType type)
    {
        _selectedType = type;
        foreach (var tab in _tabs)
            tab.isChecked = tab.tabID == (int)type;
        OnRefresh();
        _scrollView.ResetPosition();
    }

    public void OnClick_ChangeShowWearableState() => OnRefresh();

    public void OnClick_Change()
    {
        if (Chosen is not { } item)
            return;

        if (item is ProfileManagementDataProfile picture)
            Manager.SendEquipProfile(picture.URL, OnChanged);
        else if (item.Category == GameItemCategory.FRAME)
            Manager.SendEquipFrame(item.ItemID, OnChanged);
        else
            Manager.SendEquipNickName(item.ItemID, OnChanged);
    }

    public void OnClick_Purchase()
    {
        if (Chosen is not ProfileManagementDataProfile { IsOwn: false } picture)
            return;

        switch (picture.PurchaceType)
        {
            case RewardTypes.REWARD_SCOIN when UIPopupShortcut.CheckSCoin(picture.PriceValue):
                Buy(cash: false);
                break;
            case RewardTypes.REWARD_SCOIN:
                break;
            case RewardTypes.REWARD_CASH:
                ResourceShortage.CheckHardCurrency(picture.PriceValue, () => Buy(cash: true));
                break;
            default:
                ResourceShortage.CheckSoftCurrency(picture.PriceValue, () => Buy(cash: false), () => Buy(cash: true));
                break;
        }

        void Buy(bool cash) => ProfilePictureService.RequestPurchaseProfile(picture.ItemID, cash, OnChanged);
    }

    /// <summary>Beside what can be won there is always the plain one.</summary>
    static List<ProfileManagementDataBase> ItemsOf(eProfileManagementType type) => type switch
    {
        eProfileManagementType.Profile => Manager.ProfileDataList,
        eProfileManagementType.Frame => [ProfileManagementDataNone.Frame, .. Manager.FrameDataList],
        _ => [ProfileManagementDataNone.NickName, .. Manager.NickNameDatas],
    };

    void OnChanged()
    {
        if (!isGone)
            OnRefresh();
    }

    public override void OnRefresh()
    {
        Manager.UpdateNotification();
        var all = ItemsOf(_selectedType);
        _itemHaveCounts.DoRefresh([all.Count(item => item.IsOwn), all.Count]);
        _items = _showWearable.value ? all.FindAll(item => item.IsOwn) : all;
        _chosen[_selectedType] = _items.Find(item => item.ItemID == Chosen?.ItemID);
        _scrollView.Initialization(_items.Count, (row, index) => row.GetComponent<UIProfileManagementListItem>()?.Set(_items[index], _items[index] == Chosen, Choose));
        ShowChosen();
    }

    void Choose(ProfileManagementDataBase item)
    {
        _chosen[_selectedType] = item;
        _scrollView.RefreshAll();
        ShowChosen();
    }

    void ShowChosen()
    {
        var shown = _chosen[eProfileManagementType.Profile] as ProfileManagementDataProfile;
        _profileIcon.SetProfileIcon(shown?.IconName ?? "");
        placeholder.sceneObject.active = shown == null;
        _profileIcon.ApplyFrameStyle(_chosen[eProfileManagementType.Frame]?.ItemID ?? 0);
        _nickName.ApplyNickNameStyle(_chosen[eProfileManagementType.NickName]?.ItemID ?? 0);

        _itemTitle.text = Chosen is { } named ? StringTable.Instance.GetItem(named.NameKey) : "";
        _itemDesc.text = Chosen is { } told ? StringTable.Instance.GetItem(told.DescKey) : "";

        var forSale = Chosen is ProfileManagementDataProfile { IsOwn: false, PriceValue: > 0 } picture ? picture : null;
        _btnChange.sceneObject.active = forSale == null;
        _priceItem.sceneObject.active = forSale != null;
        if (forSale != null)
            _priceItem.SetPrice(forSale.PurchaceType, forSale.PriceValue);
        _btnChange.isEnabled = Chosen is { IsOwn: true, IsEquiped: false };
        _btnChange.SetDisableToastStringID(Chosen is { IsOwn: false }
            ? "FeedbackToast_ProfileManagement_UnlockItem"
            : "FeedbackToast_ProfileManagement_EquippedItem");
    }
}
