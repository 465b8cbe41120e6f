namespace Game.Features.Training.Staff;

/// <summary>Says on the button for everybody how much less that costs.</summary>
public sealed class UIAllStaffHire : SceneComponent
{
    public UILabelHelper _salePercent = null!;

    protected override void Started() => _salePercent.DoRefresh([(int)ConstantTable.Instance[ConstantsType.AllStaff_HCHire_DiscountValue]]);
}

/// <summary>Hires everybody at once, for less than one by one.</summary>
public sealed class UIAllStaffHirePopup : UIPopupActivity
{
    static readonly int _price = (int)ConstantTable.Instance[ConstantsType.AllStaff_HCHire_Cost];

    public UILabelHelper _salePercent = null!, _hireDays = null!;
    public UIPriceItem _priceValue = null!;

    public static void Show() => UIPopupUtil.ShowPopup("AllStaffHirePopup");

    public override void OnCreate(Intent it)
    {
        _salePercent.DoRefresh([(int)ConstantTable.Instance[ConstantsType.AllStaff_HCHire_DiscountValue]]);
        _hireDays.DoRefresh([TimeSpan.FromMinutes(ConstantTable.Instance[ConstantsType.AllStaff_HCHire_PeriodMin]).InTwoUnits()]);
        _priceValue.SetPrice(RewardTypes.REWARD_CASH, _price);
    }

    public void OnClick_HireAll() => ResourceShortage.CheckHardCurrency(_price, () => StaffManager.RequestAllStaffHire(result =>
    {
        if (result.isSuccess && !isGone)
            OnCancel();
    }));
}
