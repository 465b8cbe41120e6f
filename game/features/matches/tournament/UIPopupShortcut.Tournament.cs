namespace Game.UI.Framework.Popups;

public static partial class UIPopupShortcut
{
    /// <param name="playerType">Whom the player means already.</param>
    /// <param name="onChanged">Runs after each bet.</param>
    public static void ShowTournamentBettingPopup(PlayerType playerType, TournamentMatchInfo matchInfo, PlayerBettingData? bettingInfo, Action? onChanged = null) =>
        UIPopupUtil.ShowPopup(UITournamentBettingPopup.NAME, new()
        {
            { UITournamentBettingPopup.SIDE, playerType }, { UITournamentBettingPopup.MatchInfo, matchInfo }, { UITournamentBettingPopup.BettingInfo, bettingInfo },
            { UITournamentBettingPopup.CHANGED, onChanged },
        });
}
