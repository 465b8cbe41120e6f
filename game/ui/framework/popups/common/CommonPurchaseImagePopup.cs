namespace Game.UI.Framework.Popups.Common;

/// <summary>Offers something for gold or diamonds, with a picture of it.</summary>
public sealed class CommonPurchaseImagePopup : UIPopupActivity
{
    public static readonly IntentKey<string> CONTENTS_TEXT = new();
    public static readonly IntentKey<string> CONTENTS_IMAGE = new();
    public static readonly IntentKey<string> PURCHASE_COST_TYPE = new();
    public static readonly IntentKey<string> PURCHASE_COST_AMOUNT = new();

    [Bound] UILabel? _titleLabel = null, _cancelLabel = null, _contentsLabel = null, _purchaseButtonLabel = null, _purchaseCostAmountLabel = null;
    [Bound] UIResourceTexture? _contentsTexture = null;
    [Bound] UISprite? _purchaseCostTypeSprite = null;

    public override void OnCreate(Intent it)
    {
        _titleLabel?.text = it.Get(TITLE);
        _contentsLabel?.text = it.Get(CONTENTS_TEXT);
        if (it.Get(CONTENTS_IMAGE) is { Length: > 0 } picture)
            _contentsTexture?.textureAssetPath = picture;
        SetOnOK(it);
        SetOnCancel(it);
        _cancelLabel.SetCaption(it, "Common_Button_Cancel", PopupCaptions.ON_CANCEL_NAME);
        _purchaseButtonLabel.SetCaption(it, "Common_Butten_Purchase", PopupCaptions.ON_OK_NAME);

        if (it.Contains(PURCHASE_COST_TYPE))
            _purchaseCostTypeSprite?.spriteName = it.Get(PURCHASE_COST_TYPE) switch
            {
                RewardTypes.REWARD_GOLD => eMoneyType.Gold.GetPriceIconName(),
                RewardTypes.REWARD_CASH => eMoneyType.Star.GetPriceIconName(),
                var other => throw new ArgumentOutOfRangeException(nameof(it), $"There is no cost type {other}."),
            };
        if (it.Contains(PURCHASE_COST_AMOUNT))
            _purchaseCostAmountLabel?.text = it.Get(PURCHASE_COST_AMOUNT) is { Length: > 0 } amount
                ? amount : throw new ArgumentOutOfRangeException(nameof(it), "The cost is empty.");
    }
}
