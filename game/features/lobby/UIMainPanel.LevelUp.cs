namespace Game.Features.Lobby;

public sealed partial class UIMainPanel
{
    const string SeenLevel = "Lobby/SeenLevel";

    /// <summary>Whoever comes back with a higher level hears of it once.</summary>
    static void ShowLevelUp()
    {
        if (AccountDataManager.UserData is not { } player)
            return;

        var seen = CommonUtil.GetInt(SeenLevel);
        if (seen == player.Level)
            return;
        CommonUtil.SetInt(SeenLevel, player.Level);
        if (seen > 0 && player.Level > seen)
            UIPopupUtil.ShowPopup("LevelUpPopup", new() { { UILevelUpPopup.LEVEL, (int)player.Level } });
    }
}
