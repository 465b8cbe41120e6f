namespace Game.Features.Shop.Counter;

/// <summary>The lit sheet of the shop: the chosen card, with all that there is to say about it.</summary>
public sealed class UIShopOffer : SceneComponent
{
    UIShopProductBase? _card;

    public UISprite icon = null!;
    public UILabelHelper itemName = null!, amount = null!, left = null!, noticeLabel = null!, caption = null!;
    public UILabel desc = null!;
    public SceneObject noticeObject = null!, odds = null!, giftButton = null!;
    public UIPriceSale _sale = null!;

    /// <summary>Take the place of the picture.</summary>
    public UIShopProductCRMSubItems rewards = null!;
    public UIRemainTime until = null!;
    public UIPriceItem price = null!, rest = null!;
    public UILabelHelper restCaption = null!;

    /// <summary>None hides the sheet.</summary>
    public void Show(UIShopProductBase? card)
    {
        if (_card.OrNull() is { } before)
        {
            before.onRefresh = null;
            before.chosen?.active = false;
        }

        _card = card;
        sceneObject.active = card != null;
        if (card == null)
            return;
        card.onRefresh = Refresh;
        card.chosen?.active = true;
        Refresh();
    }

    /// <summary>For diamonds it asks first, as the small buttons of the cards do.</summary>
    public void OnClickBuy()
    {
        if (_card.OrNull() is not { } card)
            return;
        if (card.productInfo.IsCash)
            card.OnClickPurchase();
        else
            card.OnClickBuyItem();
    }

    public void OnClickBuyRest() => _card.OrNull()?.OnClickBuyRest();

    public void OnClickGift() => _card.OrNull()?.OnClickGift();

    public void OnClickOddsInfo() => _card!.OnClickInfoPopupButton();

    /// <summary>An offer that ends leaves its shelf.</summary>
    protected override void Created() => until.Finished += () => sceneObject.GetAbove<IShopCounter>()?.Renew();

    void Refresh()
    {
        var goods = _card!.Goods;
        icon.SetSprite(goods.icon);
        sceneObject.Get<UIWebPicture>()!.Show(AccountDataManager.WealthData?.GetCrmImageUrl(_card.productId));
        icon.sceneObject.active = goods.rewards is not { Count: > 0 } && goods.places == null;
        rewards.Set(goods, _card.OnClickBuyItem);
        _sale.SetSale(goods.IsSoldOut ? 0 : goods.sale);
        odds.active = goods.HasInfo;
        until.sceneObject.active = goods.expiredTime != null;
        if (goods.expiredTime is { } end)
            until.Set(end);
        itemName.SetTextWithId(goods.name);
        desc.text = goods.grade > 0 && goods.kind.Length > 0 ? $"{goods.kind}\n{goods.desc}" : goods.desc;
        amount.DoRefresh([goods.count]);
        amount.sceneObject.active = goods.count > 0;
        noticeObject.active = goods.notice.Length > 0;
        if (goods.notice.Length > 0)
            noticeLabel.SetTextWithId(goods.notice);

        left.sceneObject.active = goods.Stock is { text: not UIShopProductData.Ends };
        if (goods.Stock is { } stock)
            left.SetTextWithId(stock.text, [stock.value]);
        if (goods.AlsoOwned is { Length: > 0 } owned)
            left.UpdateText($"{left.Text} · {owned}");
        price.IsEnabled = _card.CanPress;
        if (_card.HasPrice)
            _card.ShowPrice(price);
        else
            price.ShowNoPrice();
        price.button?.SetDisableToastText(goods.Reason);
        caption.SetTextWithId(_card.Caption);
        giftButton.active = _card.isGiftable;
        rest.sceneObject.active = _card.Rest != null;
        if (_card.Rest is { } all)
        {
            restCaption.DoRefresh([all.pieces]);
            rest.SetPrice(_card.productInfo.priceType, all.price);
            if (all.price > all.pieces * _card.productInfo.Amount)
                left.SetTextWithId("Shop_LeftDearer", [all.pieces]);
        }
    }
}
