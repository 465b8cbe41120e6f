namespace Game.Features.Gear.Manage;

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

        var isWorn = AccountDataManager.UserData?.GetCharacterData(_selectedCharacterId)?.IsEqupppedVip(option.VipId) == true;
        (_equipButton.sceneObject.active, _unEquipButton.active, _sponsorLevelUpButton.active) = (!isWorn, isWorn, option.ExpFactor >= 1);
        _equipButton.isEnabled = CoreTaskIndicatorManager.instance.IsEquippable = option.IsEquippable;
        CoreTaskIndicatorManager.instance.CheckCoreTaskCondition();
        _equipButton.SetDisableToastText(StringTable.Instance.Format(STRINGID_TOAST_DONT_HAVE, StringTable.Instance.GetItem(option.Name)) ?? "");
    }

    void RefreshDescLabel() => _info.Set(Option);
}
