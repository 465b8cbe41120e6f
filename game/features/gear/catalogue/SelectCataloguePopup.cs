namespace Game.Features.Gear.Catalogue;

/// <summary>One thing out of several, for a ticket: gear, clothes, materials or chips.</summary>
public abstract class SelectCataloguePopup : UIPopupActivity
{
    public static readonly IntentKey<GearSelectCatalogue> SELECT_CATALOGUE_DATA = new();
    public static readonly IntentKey<int> DeliveryMaxCount = new();
    public static readonly IntentKey<Action> RecvItemCallback = new();

    /// <summary>A letter that brings one of them.</summary>
    public static readonly IntentKey<MailData> MailIndex = new();

    const string _sampleListKey = "Popup_GearSelect_SampletList", _rewardSampleDescKey = "Popup_GearSelect_RewardSampleDesc";

    MailData? _letter;
    GearSelectCatalogue _ticket = null!;
    List<GearSelectListData> _goods = [];
    GearSelectListData? _chosen;
    int _currentCount = 1, _maxCount;
    Action? _onTaken;

    public UILabel _desc = null!, _titleLabel = null!;
    public UIGearSelectExplainView _explain = null!;
    public UIGearSelectDetailView _detail = null!;

    /// <summary>Seen where one only looks.</summary>
    public UILabel _sampleNote = null!;
    public UIRecyclingScrollView _scrollView = null!;
    public UILabelHelper _countLabel = null!;

    /// <summary>Only with more than one ticket.</summary>
    public SceneObject _counts = null!;
    public UICustomButton _minus = null!, _plus = null!;
    public ProgressBar _progress = null!;
    public UICustomButton _deliveryButton = null!;

    /// <summary>Else one only looks.</summary>
    bool _isDeliveryButtonActive => _maxCount > 0;

    bool _isCountSelect => _maxCount > 1;

    protected virtual string rewardType => RewardTypes.REWARD_ITEM;

    /// <summary>The popup for what a ticket brings.</summary>
    public static string NameOf(GearSelectCatalogue ticket) => ticket.Type switch
    {
        eSelectCatalogueType.COSTUME => "CostumeSelectCataloguePopup",
        eSelectCatalogueType.MATERIAL => "MaterialSelectCataloguePopup",
        eSelectCatalogueType.BIO_GEAR => "BioGearSelectCataloguePopup",
        _ => "GearSelectCataloguePopup",
    };

    /// <summary>Only gear takes places. If there are too few, a popup says so.</summary>
    protected virtual bool HasRoom(int count) => true;

    /// <summary>Marked: the player has it already. Who has several of such a thing needs no mark.</summary>
    protected virtual bool IsOwned(GearSelectListData good) => false;

    public override void OnCreate(Intent it)
    {
        if (it.Get(SELECT_CATALOGUE_DATA) is not { } ticket)
        {
            OnCancel();
            return;
        }

        _ticket = ticket;
        _letter = it.Get(MailIndex);
        _maxCount = it.Get(DeliveryMaxCount);
        _onTaken = it.Get(RecvItemCallback);
        _detail.onLeave = OnCancel;
        InitCatalogueInfo();
        Refresh();
    }

    public void OnClickMinus() => SetCount(_currentCount - 1);

    public void OnClickPlus() => SetCount(_currentCount + 1);

    /// <summary>As many as there are, and back to one.</summary>
    public void OnClickMax() => SetCount(_currentCount == _maxCount ? 1 : _maxCount);

    public void OnDelivery()
    {
        if (_chosen == null || !HasRoom(_currentCount))
            return;

        if (_letter != null)
            MailService.DeliveryGearSelectItem(_letter, _chosen.ItemID, reward => OnRecvRewardItem([reward]));
        else
            GameItemService.UseGearSelectInventory(_ticket.ID, _chosen.ItemID, _currentCount, OnRecvRewardItem);
    }

    void InitCatalogueInfo()
    {
        _titleLabel.SetTextWithId(_ticket.Name);
        _desc.SetTextWithId(_isDeliveryButtonActive ? _ticket.Desc : _sampleListKey);
        _explain.InitWithID(_ticket.ID);
        _sampleNote.SetTextWithId(_rewardSampleDescKey);
        _sampleNote.sceneObject.active = !_isDeliveryButtonActive;

        // Alone it stands in the middle.
        if (!_isCountSelect)
            _deliveryButton.transform.localPosition = _deliveryButton.transform.localPosition with { X = 0 };
        _goods = GearSelectTable.Instance.GetGearSelectListDatas(_ticket.GroupID) ?? [];
        _scrollView.Initialization(_goods.Count, OnScrolling);
    }

    void OnScrolling(UIRecyclingListItem entry, int index)
    {
        if (entry.GetComponent<UICommonRewardIcon_ScrollListItem>() is not { } icon || _goods.ElementAtOrDefault(index) is not { } good)
            return;

        icon.sceneObject.name = $"Good{good.ItemID}";
        icon.Set(RewardOf(good));
        icon.IsSelected = good == _chosen;
        if (IsOwned(good))
            icon._commonRewardIcon.ShowDuplicatePreview();
        icon.OnClick_SelectEvent = _ => OnClickListItem(good);
    }

    void OnRecvRewardItem(List<GameItemReward> rewards)
    {
        if (!isGone)
            OnCancel();
        ToastCommonRewardIcon.Create(rewards, isRotationProduct: false).Show();
        GameItemManager.instance.RefreshTimeLimitedStack();
        GearPotentialPowerManager.instance.CheckAllOpeningPotentialOptionsPossible();
        _onTaken?.Invoke();
    }

    bool OnClickListItem(GearSelectListData good)
    {
        _chosen = good;
        _scrollView.RefreshAll();
        Refresh();
        return true;
    }

    void SetCount(int count)
    {
        _currentCount = Math.Clamp(count, 1, Math.Max(1, _maxCount));
        Refresh();
    }

    void Refresh()
    {
        _detail.Show(_chosen == null ? null : RewardOf(_chosen));
        _countLabel.DoRefresh([_currentCount, _maxCount]);
        (_minus.isEnabled, _plus.isEnabled) = (_currentCount > 1, _currentCount < _maxCount);
        _progress.value = _currentCount / (float)Math.Max(1, _maxCount);
        _counts.active = _isCountSelect;
        _deliveryButton.sceneObject.active = _isDeliveryButtonActive;
        _deliveryButton.isEnabled = _chosen != null;
    }

    RewardItem RewardOf(GearSelectListData good) => new(rewardType, good.ItemID, good.Value);
}

/// <summary>One piece of gear out of several.</summary>
public sealed class UIGearSelectCataloguePopup : SelectCataloguePopup
{
    protected override bool HasRoom(int count) => UIPopupShortcut.CheckGearInventory(count, skipPopup: false, null);
}

/// <summary>Clothes that the player has are marked.</summary>
public sealed class UICostumeSelectCataloguePopup : SelectCataloguePopup
{
    protected override bool IsOwned(GearSelectListData good) => QuorinsInventory.IsOwnItem(good.ItemID);
}

public sealed class UIMaterialSelectCataloguePopup : SelectCataloguePopup;

/// <summary>One chip out of several. Those are marked of which no further copy is of use: it would become points.</summary>
public sealed class UIBioGearSelectCataloguePopup : SelectCataloguePopup
{
    protected override string rewardType => RewardTypes.REWARD_BIO;

    protected override bool IsOwned(GearSelectListData good) => BioGearManager.instance.GetBioGearInfo(good.ItemID) is { } info
        && info.item_count >= BioGearManager.GetRequiredMaxLevelBioGearAmount(BioGearTable.Instance.GetBioGear(good.ItemID), info.item_level);
}
