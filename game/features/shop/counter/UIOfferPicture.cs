namespace Game.Features.Shop.Counter;

/// <summary>Lays the picture that the server has of an offer over the game's own, once it is there.</summary>
public sealed class UIOfferPicture : SceneComponent
{
    string _url = "";

    public UITexture itemMaskedTexture = null!;

    /// <summary>What it takes the place of.</summary>
    public UISprite itemSprite = null!;

    /// <param name="shopEventType">Empty for what is no event.</param>
    public void SetTexture(int productID, string shopEventType = "")
    {
        var url = AccountDataManager.WealthData?.GetCrmImageUrl(productID, shopEventType) ?? "";
        if (url == _url)
            return;

        _url = url;
        Show(isThere: false);
        if (url.Length > 0)
            itemMaskedTexture.DownloadTexture(url, (result, _) => Show(result.isSuccess && url == _url));
    }

    void Show(bool isThere)
    {
        itemMaskedTexture.sceneObject.active = isThere;
        itemSprite.alpha = isThere ? 0 : 1;
    }
}
