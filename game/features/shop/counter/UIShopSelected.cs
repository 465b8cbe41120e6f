namespace Game.Features.Shop.Counter;

/// <summary>All shops side by side, each with its poster. A mark says where something is on offer.</summary>
public sealed class UIShopSelected : UIPanelActivity
{
    /// <summary>Of diamonds, gold and supplies.</summary>
    public SceneObject[] NewIcons = [];

    /// <summary>Of gold, diamonds, supplies, gloves and clothes; each has a notice over it for when it can't be had.</summary>
    public UITexture[] textures = [];
    public UINetworkNotice[] notices = [];

    public override void OnEnter()
    {
        base.OnEnter();
        foreach (var (icon, shelf) in NewIcons.Zip([ShopCategory.CASH, ShopCategory.GOLD, ShopCategory.OTHER]))
            icon.active = ShopManager.IsOnSale(shelf);

        var table = GameCustomTable.Instance;
        string[] posters = [table.GetGoldShopInfoUrl(), table.GetDiamondShopInfoUrl(), table.GetConsumeShopInfoUrl(), table.GetGloveShopInfoUrl(), table.GetCostumeShopInfoUrl()];
        foreach (var (place, poster) in posters.Index())
            notices[place].Download(textures[place], CommonResource.Instance.Resources.GetValueOrDefault(poster) ?? "");
    }

    public void OnDiamondShopClick() => UIMainShopPanel.Open(ShopCategory.CASH);

    public void OnGoldShopClick() => UIMainShopPanel.Open(ShopCategory.GOLD);

    public void OnFunctionalShopClick() => UIMainShopPanel.Open(ShopCategory.OTHER);

    public void OnGloveShopClick() => UIMainShopPanel.Open(ShopCategory.BOX);

    public void OnCostumeShopClick() => UIMainShopPanel.Open(ShopCategory.COSTUMEBOX);
}
