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

/// <summary>A sponsor in full, for one boxer.</summary>
public sealed class UISponsorDetailView : SceneComponent
{
    int _selectedCharacterId;
    UserSponsorOption? _option;
    Action? _onChange;

    public UISponsorInfo _info = null!;
    public UISponsorDetail_Benefit _benefits = null!;
    public ProgressBar _exp = null!;
    public UIStaffEffect _uiStaffEffect = null!;
    public UICustomButton _equipButton = null!;
    public SceneObject _unEquipButton = null!, _sponsorLevelUpButton = null!;

    /// <summary>Hidden for none.</summary>
    public void Open(int charId, VipData? data, Action onChange)
    {
        (_selectedCharacterId, _option, _onChange) = (charId, SponsorManager.UserSponsorDataGroup.GetUserSponsrOption(data?.VIPID ?? 0), onChange);
        sceneObject.active = _option != null;
        if (_option is not { } option)
            return;

        _info.Set(option);
        _exp.value = Math.Min(1, option.ExpFactor);

        // Who doesn't know the player yet shows what he would begin with.
        _benefits.Active(option.IsEquippable ? option : option.Group.MakeSponsorOption(1));

        // Somebody of the staff lets him help earlier.
        _uiStaffEffect.Init(() => _info.Set(option));

        var isWorn = AccountDataManager.UserData?.GetCharacterData(charId)?.PresetData.equip_vipid == option.VipId;
        (_equipButton.sceneObject.active, _unEquipButton.active, _sponsorLevelUpButton.active) = (!isWorn, isWorn, option.ExpFactor >= 1);
        _equipButton.isEnabled = option.IsEquippable;
        _equipButton.SetDisableToastText(StringTable.Instance.Format("FeedbackToast_LockedSponsor", StringTable.Instance.GetItem(option.Name)) ?? "");
    }

    public void OnClickEquip() => Equip(_option!.VipId);

    public void OnClickUnEquip() => Equip(0);

    public void OnClickSponsorInfo() => SponsorManager.GotoSponsorDetailView(_option!);

    void Equip(int vipId) => SponsorManager.instance.Equip(_selectedCharacterId, vipId, result =>
    {
        if (!result.isSuccess)
            return;
        Sounds.Play("Global_UI_Costume_Equip");
        if (!isGone)
            _onChange?.Invoke();
    });
}
