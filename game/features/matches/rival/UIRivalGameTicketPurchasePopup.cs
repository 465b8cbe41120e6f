namespace Game.Features.Matches.Rival;

/// <summary>Sells tickets for another round against the rivals.</summary>
public sealed class UIRivalGameTicketPurchasePopup : UIPopupActivity
{
    public static readonly IntentKey<Action> INTENT_BUY_ITEM_ACTION = new("BUY_ITEM_ACTION");

    public const string NAME = "RivalGameTicketPurchasePopup";

    Action? _onBuyItemAction;

    /// <summary>One for each size of a packet.</summary>
    public UIRivalGameTicketOffer[] offers = [];

    /// <summary>Its text has a place for the tickets that the player has.</summary>
    public UILabelHelper owned = null!;

    /// <param name="it">"BUY_ITEM_ACTION" is told of each purchase.</param>
    public override void OnCreate(Intent it)
    {
        _onBuyItemAction = it.Get(INTENT_BUY_ITEM_ACTION);
        var rows = ShopItemTable.Items.Values.Where(row => row.itemID == ConsumeItemTable.Instance.GetRivalTicketID).OrderBy(row => row.arrayPriority).ToList();
        offers.Fill(rows, (item, offer) => item.Set(offer, OnBought));
        ShowOwned();
    }

    void ShowOwned() => owned.DoRefresh([QuorinsInventory.GetItemCount(ConsumeItemTable.Instance.GetRivalTicketID)]);

    void OnBought()
    {
        ShowOwned();
        _onBuyItemAction?.Invoke();
    }
}
