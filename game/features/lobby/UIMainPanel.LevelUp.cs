namespace Game.Features.Lobby;

public sealed partial class UIMainPanel
{
    const string SeenLevel = "Lobby/SeenLevel";

    /// <summary>He was told of it already.</summary>
    public static void SeeLevel(int level) => CommonUtil.SetInt(SeenLevel, level);

    /// <summary>A level that no match brought is told in the lobby, once.</summary>
    static void ShowLevelUp()
    {
        if (AccountDataManager.UserData is not { } player)
            return;

        var seen = CommonUtil.GetInt(SeenLevel);
        if (seen == player.Level)
            return;
        SeeLevel(player.Level);
        if (seen > 0 && player.Level > seen)
            UIPopupUtil.ShowPopup(UILevelUpPopup.NAME, new() { { UILevelUpPopup.LEVEL, (int)player.Level }, { UILevelUpPopup.LEVEL_BEFORE, seen } });
    }
}
