namespace Game.Features.Gear.Manage;

/// <summary>A sponsor in full, for one boxer.</summary>
public sealed class UISponsorDetailView : UIEquipmentDetailView<VipData>
{
    const string STRINGID_TOAST_DONT_HAVE = "FeedbackToast_LockedSponsor";

    int _selectedCharacterId;
    VipData? itemData;

    public UISponsorInfo _info = null!;
    public UISponsorDetail_Benefit _benefits = null!;
    public ProgressBar _exp = null!;
    public UIStaffEffect _uiStaffEffect = null!;
    public UICustomButton _equipButton = null!;
    public SceneObject _unEquipButton = null!, _sponsorLevelUpButton = null!;

    UserSponsorOption Option => SponsorManager.UserSponsorDataGroup.GetUserSponsrOption(itemData!.VIPID)!;

    protected override VipData Shown => itemData!;

    public void Open(int charId, VipData item)
    {
        (_selectedCharacterId, sceneObject.active) = (charId, true);
        SetDetailView(item);
    }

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
