namespace Game.Features.Gear.Manage;

/// <summary>Chooses gear whose options shall change: only what has any that can. The mode has the sheet lead there.</summary>
public sealed class UIGearModifyPanel : UIGearManagementPanel
{
    public override bool IsListed(GearItem gear) =>
        gear.GearItemData is { disableEquip: false } row && (row.rarity > (int)Rarity.Common || row.mainOptionType == MainOptionType.Megapunch)
            && gear.HasDrawnOptions;

    /// <summary>New options take coins, which other gear leaves when it is taken apart.</summary>
    public override void OnSell() => GameManager.Goto("GearSellMode", new() { { UIGearSellPanel.IS_SELL, false } });

    protected override bool Offers(eMenuMode menu) => menu is eMenuMode.GLOVE_MODE or eMenuMode.ARMOR_MODE;
}
