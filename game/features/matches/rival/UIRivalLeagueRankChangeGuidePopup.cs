namespace Game.Features.Matches.Rival;

/// <summary>Others have passed the player in his group. The button leads to the league.</summary>
public sealed class UIRivalLeagueRankChangeGuidePopup : UIPopupActivity
{
    public static readonly IntentKey<int> PREVIOUS_RANK = new();
    public static readonly IntentKey<int> CURRENT_RANK = new();
    public static readonly IntentKey<eRivalLeagueGameType> LEAGUE_GAME_TYPE = new();
    public static readonly IntentKey<Action> SAVING_CURRENT_RANKING = new();

    public const string NAME = "RivalLeagueRankChangeGuidePopup";

    eRivalLeagueGameType _gameModeType = eRivalLeagueGameType.RivalGame;

    /// <summary>Their texts have a place for the number.</summary>
    public UILabelHelper _rankChangeResultLabel = null!, _currentRankLabel = null!;

    public override void OnCreate(Intent it)
    {
        var (before, now) = (it.Get(PREVIOUS_RANK), it.Get(CURRENT_RANK));
        if (it.Contains(LEAGUE_GAME_TYPE))
            _gameModeType = it.Get(LEAGUE_GAME_TYPE);
        _rankChangeResultLabel.DoRefresh([now - before]);
        _currentRankLabel.DoRefresh([now]);

        // Now that it is told, the same drop is no news any more.
        it.Get(SAVING_CURRENT_RANKING)?.Invoke();
    }

    public void GoToRivalLeagueMode()
    {
        OnCancel();
        GameManager.Goto(_gameModeType == eRivalLeagueGameType.MasterGame ? GameSceneType.MasterLeagueHub : GameSceneType.RivalLeagueMemberList);
    }
}
