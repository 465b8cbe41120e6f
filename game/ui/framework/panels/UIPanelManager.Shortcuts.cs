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

    public static void ShowProfilePanel(long memberIdx)
    {
        LogManager.UserAction(LogBase.ActionName.PROFILE_VIEW, GameManager.curSceneName, $"{MyIndex}", IsMine(memberIdx) ? "player" : "opponent");
        GameManager.ChangeGameMode(IsMine(memberIdx) ? GameType.ProfileMode_Mine : GameType.ProfileMode, new() { { UIProfilePanel.MEMBER_IDX, memberIdx } });
    }

    public static void ShowMyProfilePanel() => ShowProfilePanel(MyIndex);

    public static void ShowMyKnockoutProfilePanel() =>
        GameManager.ChangeGameMode(GameType.ProfileMode_Mine, new() { { UIProfilePanel.MEMBER_IDX, MyIndex }, { UIProfilePanel.IS_MY_KNOCKOUT_PROFILE, true } });

    public static void ShowClanBattleProfilePanel(long memberIdx) =>
        GameManager.ChangeGameMode(GameType.ProfileMode, new() { { UIProfilePanel.MEMBER_IDX, memberIdx }, { UIProfilePanel.IS_FIX_ABLE, false } });

    static long MyIndex => AccountDataManager.UserData?.MemberIDX ?? 0;

    static bool IsMine(long memberIdx) => memberIdx == MyIndex;
}
