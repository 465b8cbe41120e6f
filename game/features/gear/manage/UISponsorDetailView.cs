namespace Game.Features.Gear.Manage;

/// <summary>A sponsor in the list: how well he knows the player, and whose badge the boxer wears.</summary>
public sealed class UISponsorItem : SceneComponent
{
    Action<VipData>? _onClick;

    public UISprite _sponsorBackground = null!;
    public UILabel _sponsorTitleLabel = null!, _sponsorGrade = null!;
    public SceneObject _equipLabel = null!, _lockObject = null!, _mark = null!;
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
    VipData? itemData;
    Action? _onChange;

    public UISprite _icon = null!;
    public UILabel _title = null!, _levelLabel = null!, _descLabel = null!, _whenLabel = null!, _wornLabel = null!, _alwaysLabel = null!;
    public ProgressBar _exp = null!;
    public UIStaffEffect _uiStaffEffect = null!;
    public UICustomButton _equipButton = null!;
    public SceneObject _unEquipButton = null!, _sponsorLevelUpButton = null!;

    /// <summary>Hidden for none.</summary>
    public void Open(int charId, VipData? data, Action onChange)
    {
        (_selectedCharacterId, itemData, _onChange, sceneObject.active) = (charId, data, onChange, data != null);
        if (data == null || AccountDataManager.UserData is not { } player)
            return;

        var (id, vip) = (data.VIPID, player.PlayerVip);
        var (level, exp, needed) = (vip.GetLevel(id), vip.GetExp(id), SponsorManager.NeededFor(id, vip));
        _icon.SetSprite(data.Icon);
        _title.SetTextWithId(data.Name);
        _levelLabel.text = StringTable.Instance.Format(level > 0 ? "Scene_Sponsor_Level" : "Scene_Sponsor_New", Math.Min(exp, needed), needed, level) ?? "";
        _exp.value = Math.Clamp(exp / (float)needed, 0, 1);
        _descLabel.SetTextWithId(data.GradeOptionDesc);
        // Who doesn't know the player yet shows what he would begin with.
        _wornLabel.text = StringTable.Instance.Format("SponsorManage_SponsorInfo_OptionChance", SponsorTerms.Of(id, Math.Max(1, level), eBenefitType.OptionChance)) ?? "";
        _alwaysLabel.text = string.Join('\n', SponsorTerms.Always(id, Math.Max(1, level)));
        _uiStaffEffect.Init(ShowWhen);
        ShowWhen();

        var isWorn = player.GetCharacterData(charId)?.PresetData.equip_vipid == id;
        (_equipButton.sceneObject.active, _unEquipButton.active, _sponsorLevelUpButton.active) = (!isWorn, isWorn, exp >= needed);
        _equipButton.isEnabled = level > 0;
        _equipButton.SetDisableToastText(StringTable.Instance.Format("FeedbackToast_LockedSponsor", StringTable.Instance.GetItem(data.Name)) ?? "");
    }

    public void OnClickEquip() => VipService.RequestEquip(_selectedCharacterId, itemData!.VIPID, AfterChange);

    public void OnClickUnEquip() => VipService.RequestEquip(_selectedCharacterId, 0, AfterChange);

    public void OnClickSponsorInfo() => GameManager.Goto(GameSceneType.SponsorInfo, new() { { UISponsorPanel.SPONSOR, itemData!.VIPID } });

    /// <summary>Somebody of the staff lets him help earlier.</summary>
    void ShowWhen() => _whenLabel.text = StringTable.Instance.Format("Scene_Sponsor_When", VIPOptionSystem.MostHealth(isPlayer: true)) ?? "";

    void AfterChange()
    {
        Sounds.Play("Global_UI_Costume_Equip");
        if (!isGone)
            _onChange?.Invoke();
    }
}
