namespace Game.Features.Leagues;

public sealed partial class MatchService              // MatchService.Protection.cs: who attacks others can be attacked again
{
    /// <summary>Warns a player whose shields would go. True: he decides first, and only a yes goes on.</summary>
    public static bool CheckProtected(Action onBroken)
    {
        if (AccountDataManager.ConfigData is not ({ IsSuperProtect: true } or { IsGoldProtect: true }) || AccountDataManager.ConfigData is not { } config)
            return false;

        var shield = (config.IsSuperProtect, config.IsGoldProtect) switch
        {
            (true, true) => "AllShieldBreakWarning",
            (true, _) => "SuperShieldBreakWarning",
            _ => config.IsLootingProtect ? "GoldShieldBreakWarning_AutoShield" : "GoldShieldBreakWarning",
        };
        UIPopupUtil.ShowCommonPopupByStringID($"Popup_{shield}_Title", $"Popup_{shield}_Desc", eCommonPopupType.YES_NO, () => BreakAllProtect(onBroken));
        return true;
    }

    /// <summary>Gives up all shields. Whoever could not goes on as well: the server breaks them with the match.</summary>
    public static void BreakAllProtect(Action onEnd) => Do(ZRServiceAddress.url_requestBreakProtect, null, result =>
    {
        if (result.isSuccess)
            AccountDataManager.ConfigData?.OnBreakGoldProtect();
        onEnd();
    });
}
