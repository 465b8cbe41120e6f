namespace Game.Features.Matches.League;

public sealed partial class MatchService              // MatchService.Protection.cs: who attacks others can be attacked again
{
    public delegate void OnBrakeProtect(QuorinsResult result);

    /// <summary>Warns a player whose shields would go. True: he decides first, and only a yes goes on.</summary>
    public static bool CheckProtected(OnBrakeProtect result)
    {
        switch (AccountDataManager.ConfigData)
        {
            case { IsSuperProtect: true, IsGoldProtect: true }:
                ShowAllProtectBreakPopup(result);
                return true;
            case { IsSuperProtect: true }:
                ShowSuperProtectPopup(result);
                return true;
            case { IsGoldProtect: true }:
                ShowGoldProtectPopup(result);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Gives up all shields. Whoever could not goes on as well: the server breaks them with the match.</summary>
    public static void BreakAllProtect(OnBrakeProtect result) => Do(ZRServiceAddress.url_requestBreakProtect, null, end =>
    {
        if (end.isSuccess)
            AccountDataManager.ConfigData?.OnBreakGoldProtect();
        result(end);
    }, quiet: true);

    static void ShowAllProtectBreakPopup(OnBrakeProtect result) => Warn("AllShieldBreakWarning", result);

    static void ShowSuperProtectPopup(OnBrakeProtect result) => Warn("SuperShieldBreakWarning", result);

    /// <summary>Whoever was robbed has a shield by itself, and should know which one he gives up.</summary>
    static void ShowGoldProtectPopup(OnBrakeProtect result) =>
        Warn(AccountDataManager.ConfigData is { IsLootingProtect: true } ? "GoldShieldBreakWarning_AutoShield" : "GoldShieldBreakWarning", result);

    /// <summary>The shields go with the match that begins: one that is refused costs none.</summary>
    static void Warn(string shield, OnBrakeProtect result) =>
        UIPopupUtil.ShowCommonPopupByStringID($"Popup_{shield}_Title", $"Popup_{shield}_Desc", eCommonPopupType.YES_NO, () => result(QuorinsResult.CreateSuccess()),
            textYesID: "Lobby_Fight");
}
