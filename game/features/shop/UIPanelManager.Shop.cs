namespace Game.UI.Framework.Panels;

public sealed partial class UIPanelManager
{
    const string ShopPanel = "UIShopPanel";

    /// <summary>Opens the shop; during a match it comes over the match.</summary>
    public static void ShowInAppPurchase()
    {
        if (!GameManager.playing)
        {
            GameManager.ChangeGameMode(GameType.InAppMode);
            return;
        }
        instance.Show(ShopPanel);
        instance.UiPanelRemoves();
    }

    /// <param name="tab">Chosen only when the shop is open already.</param>
    public static void ShowInAppPurchase(int tab)
    {
        var isOpen = GameManager.playing ? instance.IsPanelActive(ShopPanel) : GameManager.curGameMode?.ModeId == GameType.InAppMode;
        if (isOpen)
            instance.TellCurrent<UIMainShopPanel>(shop => shop.Select(tab));
        else
            ShowInAppPurchase();
    }
}
