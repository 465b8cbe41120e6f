namespace Game.Features.Gear.Work;

/// <summary>Draws other options.</summary>
public sealed class UIGearOptionChangeTab : GearOptionTab
{
    protected override bool onlyValue => false;

    public void OnClickOptionChangeButton() => OnClickDraw();

    protected override (int money, int coins) PriceOf(GearOptionChange price, GearOptionFixRate? optionFixRate) =>
        (GearOptionChangeTable.Instance.CalcPrice(optionFixRate, price.OptionChange_PriceAmount), GearOptionChangeTable.Instance.CalcOCoin(optionFixRate, price.OptionChange_OCoinAmount));
}
