namespace Game.Features.Shop.Coins;

/// <summary>
/// A shop of its own for one kind of coin, where these coins are won; it shows what they buy before the first one. The chosen product
/// lies on the sheet, its shelf below.
/// </summary>
public abstract class UIOtherShopPanelBase : UIPanelActivity, IShopCounter
{
    UIShopOrder? _shelf;

    /// <summary>The product that the player looks at; 0 before he has chosen one.</summary>
    int _chosen;

    /// <summary>The shopkeeper.</summary>
    public SimpleRenderTexture renderTexture = null!;

    /// <summary>Holds the shelf.</summary>
    public SceneObject grid = null!;
    public UIShopOffer offer = null!;

    /// <summary>What the player has of these coins, and where they come from.</summary>
    public UIPriceItem purse = null!;
    public UILabelHelper source = null!;

    /// <summary>Until all shelves for coins are filled anew.</summary>
    public UIRemainTime renewal = null!;

    protected abstract ShopCategory Shelf { get; }

    public override void OnEnter()
    {
        base.OnEnter();
        offer.sceneObject.active = false;
        source.SetTextWithId($"Shop_Source_{Shelf}");
        renewal.Set(ClanManager.instance.ClanShopExpiredDate);
        Initialize();
    }

    public override void OnExit()
    {
        Clear();
        base.OnExit();
    }

    public override IBackup Backup() => new Chosen(_chosen);

    /// <summary>Whoever comes back finds it again, once the shelf is filled.</summary>
    public override void Restore(IBackup? backup)
    {
        base.Restore(backup);
        _chosen = (backup as Chosen)?.Product ?? 0;
        ShowChosen();
    }

    public void OnChoose(UIShopProductBase card)
    {
        _chosen = card.productId;
        offer.Show(card);
    }

    public void OnPurchaseSucceeded(int productId) => CountCoins();

    public void Renew() => Initialize();

    void Initialize()
    {
        CountCoins();
        ShopService.RequestShopProductData((_, products) =>
        {
            if (isGone || !sceneObject.isShown || products == null)
                return;
            Clear();
            _shelf = UIShopOrder.CreateCategory(grid, Shelf, products);
            ShowChosen();
            renderTexture.PlayAnimationHelper("Brisco_CRMShop");
        });
    }

    /// <summary>Nothing lies there by itself: coins are rare, and whoever presses on must not spend them.</summary>
    void ShowChosen() => offer.Show(_shelf?.ProductList.FirstOrDefault(card => card.productId == _chosen));

    void CountCoins() => purse.ShowCount(CoinShelves.CoinOf(Shelf));

    void Clear()
    {
        offer.Show(null);
        _shelf.OrNull()?.sceneObject.Destroy();
        _shelf = null;
    }

    sealed record Chosen(int Product) : IBackup;
}

/// <summary>In the clan's hall.</summary>
public sealed class UIClanShopPanel : UIOtherShopPanelBase
{
    protected override ShopCategory Shelf => ShopCategory.CLANCOIN;
}

/// <summary>Beside the ring of the knock-out run.</summary>
public sealed class UIKnockoutShopPanel : UIOtherShopPanelBase
{
    protected override ShopCategory Shelf => ShopCategory.KNOCKOUTCOIN;
}

/// <summary>Behind the stage of the master league.</summary>
public sealed class UIMasterLeagueCoinShopPanel : UIOtherShopPanelBase
{
    protected override ShopCategory Shelf => ShopCategory.MASTERCOIN;
}
