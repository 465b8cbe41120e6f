namespace Game.Features.Gear.Work;

/// <summary>Keeps the options, and draws how good they are. That takes diamonds.</summary>
public sealed class UIGearOptionChangeValueTab2 : GearOptionTab
{
    protected override bool onlyValue => true;

    public void OnClickOptionValueChangeButton() => OnClickDraw();

    protected override (int money, int coins) PriceOf(GearOptionChange price, GearOptionFixRate? optionFixRate) =>
        (GearOptionChangeTable.Instance.CalcValuePrice(optionFixRate, price.OptionValueChange_PriceAmount),
            GearOptionChangeTable.Instance.CalcValueOCoin(optionFixRate, price.OptionValueChange_OCoinAmount));
}
