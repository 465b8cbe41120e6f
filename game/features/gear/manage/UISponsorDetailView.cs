namespace Game.Features.Gear.Manage;

/// <summary>A sponsor in the list: how well he knows the player, and whose badge the boxer wears.</summary>
public sealed class UISponsorItem : SceneComponent
{
    Action<VipData>? _onClick;

    public UISprite _sponsorBackground = null!;
    public UILabel _sponsorTitleLabel = null!, _sponsorGrade = null!;
    public SceneObject _equipLabel = null!, _lockObject = null!, _mark = null!, _indicator = null!;
    public UINotificationIcon _noticeIcon = null!;

    [Runtime] public VipData? TableData { get; private set; }

    public void SetItem(BaseCharacterData boxer, VipData data, bool isChosen, Action<VipData> onClick)
    {
        (TableData, _onClick, sceneObject.name) = (data, onClick, $"{data.VIPID}");
        var level = AccountDataManager.UserData?.PlayerVip.GetLevel(data.VIPID) ?? 0;
        _sponsorBackground.SetSprite(data.ListItemBackground);
        _sponsorTitleLabel.SetTextWithId(data.Name);
        _sponsorGrade.SetTextWithId(level > 0 ? "Common_Level" : "SponsorManage_SponsorInfo_Unknown", level);
        (_lockObject.active, _mark.active, _equipLabel.active) = (level < 1, isChosen, boxer.PresetData.equip_vipid == data.VIPID);
        _indicator.active = SponsorManager.IsIndicatorTarget(data.VIPID);
        _noticeIcon.Format(data.VIPID);
        _noticeIcon.Refresh();
    }

    public void OnClickItem()
    {
        _noticeIcon.OnClick();
        _onClick?.Invoke(TableData!);
    }
}

/// <summary>A sponsor in full, for one boxer. Whoever shows it sends the requests.</summary>
public sealed class UISponsorDetailView : SceneComponent, IGearManagementDetailView
{
    const string STRINGID_TOAST_DONT_HAVE = "FeedbackToast_LockedSponsor";

    int _selectedCharacterId;
    VipData? itemData;

    /// <summary>What the player wants with the sponsor who shows.</summary>
    [Runtime] public Action<VipData>? ClickEquip, ClickUnequip;

    public UISponsorInfo _info = null!;
    public UISponsorDetail_Benefit _benefits = null!;
    public ProgressBar _exp = null!;
    public UIStaffEffect _uiStaffEffect = null!;
    public UICustomButton _equipButton = null!;
    public SceneObject _unEquipButton = null!, _sponsorLevelUpButton = null!;

    UserSponsorOption Option => SponsorManager.UserSponsorDataGroup.GetUserSponsrOption(itemData!.VIPID)!;

    public void Open(int charId, VipData item)
    {
        (_selectedCharacterId, sceneObject.active) = (charId, true);
        SetDetailView(item);
    }

    public bool IsOpened() => sceneObject.active;

    public bool OnEventBack()
    {
        var wasOpen = IsOpened();
        sceneObject.active = false;
        return wasOpen;
    }

    public void OnClickEquip() => ClickEquip?.Invoke(itemData!);

    public void OnClickUnEquip() => ClickUnequip?.Invoke(itemData!);

    public void OnClickSponsorInfo() => SponsorManager.GotoSponsorDetailView(Option);

    void SetDetailView(VipData item)
    {
        itemData = item;
        var option = Option;
        _exp.value = Math.Min(1, option.ExpFactor);

        // Who doesn't know the player yet shows what he would begin with.
        _benefits.Active(option.IsEquippable ? option : option.Group.MakeSponsorOption(1));

        // Somebody of the staff lets him help earlier.
        _uiStaffEffect.Init(RefreshDescLabel);
        RefreshDescLabel();

        var isWorn = AccountDataManager.UserData?.GetCharacterData(_selectedCharacterId)?.PresetData.equip_vipid == option.VipId;
        (_equipButton.sceneObject.active, _unEquipButton.active, _sponsorLevelUpButton.active) = (!isWorn, isWorn, option.ExpFactor >= 1);
        _equipButton.isEnabled = option.IsEquippable;
        _equipButton.SetDisableToastText(StringTable.Instance.Format(STRINGID_TOAST_DONT_HAVE, StringTable.Instance.GetItem(option.Name)) ?? "");
    }

    void RefreshDescLabel() => _info.Set(Option);
}
