/*
 * Sells the tickets of a pass, and warns a player without one before points are taken.
 * UIBuySeasonPassPopup gets its page and a callback through the intent, sums up the paid gifts and
 * hands each card its ticket; a successful purchase closes the popup and then runs the callback.
 * UIPassAttentionPopup stands in front of an action: it runs the action on OK, or straight away if
 * the player once asked not to be told again.
 */
namespace Game.Features.Passes.Screen;

/// <summary>The tickets of a pass, and all that their second gifts are. Everything shows here before it is sold.</summary>
public sealed class UIBuySeasonPassPopup : UIPopupActivity
{
    const string NAME = "BuySeasonPassPopup";

    public static readonly IntentKey<PassPage> PAGE = new();
    public static readonly IntentKey<Action> REFRESH_PURCHASE_INFO = new();

    public UILabel what = null!;
    public UICommonRewardIcon_ScrollListItem[] gifts = [];
    public PassTicketCard[] cards = [];

    public static void Show(PassPage page, Action onBought) => UIPopupUtil.ShowPopup(NAME, new() { { PAGE, page }, { REFRESH_PURCHASE_INFO, onBought } });

    public override void OnCreate(Intent it)
    {
        if (it.Get(PAGE) is not { } page)
            return;

        // Adds up the paid gifts of all levels, so that a reward given on several of them needs
        // one icon.
        var rewards = RewardItem.SumUp(page.Levels.SelectMany(level => level.Paid.Rewards)).ToList();
        // With at least one level reached, the text also tells how many; at 0 another text is
        // used.
        var now = page.Levels.Count(level => level.IsReached);
        what.text = StringTable.Instance.Format(now > 0 ? "PassTicket_GiftsNow" : "PassTicket_Gifts", page.Levels.Count(level => level.Paid.Rewards.Count > 0), now) ?? "";
        for (var i = 0; i < gifts.Length; i++)
        {
            // Icons without a reward are hidden: with 5 rewards and 8 icons the last 3 go. Rewards
            // beyond the icons are not shown.
            gifts[i].sceneObject.active = i < rewards.Count;
            if (i < rewards.Count)
                gifts[i].Set(rewards[i]);
        }

        for (var i = 0; i < cards.Length; i++)
            cards[i].Show(page.Tickets.ElementAtOrDefault(i), () =>
            {
                // The answer of the shop may come after the popup was closed, so closing is
                // skipped then, but the caller still has to refresh what was bought.
                if (!isGone)
                    OnCancel();
                it.Get(REFRESH_PURCHASE_INFO)?.Invoke();
            });
    }

    public override void OnClose()
    {
    }
}

/// <summary>One of them, with its price.</summary>
public sealed class PassTicketCard : SceneComponent
{
    PassTicket? _ticket;
    Action? _onBought;

    public UILabel title = null!, desc = null!;
    public UIPriceItem price = null!;
    public SceneObject bought = null!;

    /// <summary>
    /// A null ticket hides the card, as when the pass sells fewer tickets than there are cards. The
    /// price is set only for a ticket that can still be bought.
    /// </summary>
    public void Show(PassTicket? ticket, Action onBought)
    {
        (_ticket, _onBought) = (ticket, onBought);
        sceneObject.active = ticket != null;
        if (ticket == null)
            return;

        title.SetTextWithId(ticket.Name);
        desc.SetTextWithId(ticket.Desc);
        (price.sceneObject.active, bought.active) = (!ticket.IsBought, ticket.IsBought);
        if (!ticket.IsBought)
            price.SetStorePrice(ticket.Product);
    }

    public void OnClickBuyButton()
    {
        if (_ticket is { } ticket)
            ShopService.RequestPurchaseShopProduct(ticket.Product, (result, _) =>
            {
                // A purchase that fails leaves the card and the popup as they are, so the player
                // can try again.
                if (result.isSuccess)
                    _onBought?.Invoke();
            }, packageID: 0, productCount: 0, repurchase: false, customPackIds: null);
    }
}

/// <summary>Missions pay a second gift to whoever has a ticket. That gift can still be taken later.</summary>
public sealed class UIPassAttentionPopup : UIPopupActivity
{
    const string NAME = "PassAttentionPopup", Agree = "MissionPassManager/UIPassAttentionPopup/Agree";

    public static readonly IntentKey<Action> PASS_ATTENTION_POP_OK = new();

    Action? _okAction;

    /// <summary>Don't say it again.</summary>
    public UIToggle _askCheck = null!;

    public static void Show(Action onOK)
    {
        // The stored consent skips the popup, and the action runs within this very call.
        if (CommonUtil.GetBool(Agree))
            onOK();
        else
            UIPopupUtil.ShowPopup(NAME, new() { { PASS_ATTENTION_POP_OK, onOK } });
    }

    public override void OnCreate(Intent it)
    {
        _askCheck.value = false;
        _okAction = it.Get(PASS_ATTENTION_POP_OK);
    }

    public override void OnOK()
    {
        base.OnOK();
        // The choice is stored only on OK and only if ticked, before the action runs, so an action
        // that asks again already finds it.
        if (_askCheck.value)
            CommonUtil.SetBool(Agree, true);
        _okAction?.Invoke();
    }

    public override void OnClose()
    {
    }
}
