namespace Game.UI.Framework.Popups.Common;

/// <summary>Says that something is missing, and offers a way to get it, maybe at a price.</summary>
public sealed class CommonRequireResourcePopup : UIPopupActivity
{
    OnClickAction? _btnCallback;

    [Bound] UILabel? _title = null, _desc = null, _price = null, _labelBtnLeft = null, _labelBtnCenter = null;
    [Bound] UISprite? _priceType = null;
    [Bound] SceneObject? _priceObj = null;

    public override void OnCreate(Intent it)
    {
        var price = it.GetValue<string>("Price");
        var hasPrice = it.Contains("Price");
        _title?.text = it.GetValue<string>("Title");
        _desc?.text = it.GetValue<string>("Desc");
        _price?.text = long.TryParse(price, CultureInfo.InvariantCulture, out var amount) ? amount.ToString("n0", CultureInfo.CurrentCulture) : price;
        _priceType?.spriteName = TessalyExtension.GetPriceIconName(it.GetValue<string>("PriceType") ?? "");

        if (it.GetValue<string>("BtnLabel") is { } caption)
            (hasPrice ? _labelBtnLeft : _labelBtnCenter)?.text = caption;
        _priceObj?.active = hasPrice;
        _labelBtnCenter?.sceneObject.active = !hasPrice;

        _btnCallback = it.GetValue<OnClickAction>("Callback");
        if (it.GetValue<OnClickAction>("OnCancel") is { } cancelled)
            _onCancel = cancelled;
    }

    public override void OnClose()
    {
    }

    /// <summary>The popup stays: the action closes it once it succeeded.</summary>
    public void OnClickBtn() => _btnCallback?.Invoke();
}
