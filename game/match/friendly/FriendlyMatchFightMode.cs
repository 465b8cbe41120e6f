namespace Game.Match.Friendly;

/// <summary>A match against the boxer of a friend, for honour alone.</summary>
[Mode(GameType.FriendlyMatchFightMode)]
public sealed class FriendlyMatchFightMode() : PvPFightMode(GameType.FriendlyMatchFightMode)
{
    public override MatchType matchType => MatchType.FRIENDLY_MATCH;

    protected override void RequestGameResult() => FriendlyMatchManager.Instance.SendFriendlyMatchGameResult(MakeMatchAnalytics(), result =>
    {
        if (result.isSuccess)
            GameManager.FriendlyMatchGameResult();
        else
            OnRequestGameResultError(result);
    });

    static FriendlyMatchResultAnalytics MakeMatchAnalytics() => new()
    {
        Winner = GameManager.player is { gameResultAttribute.isSurrender: true } ? eWinnerType.FORGIVE : GameManager.isPlayerWin ? eWinnerType.PLAYER : eWinnerType.ENEMY,
        play_second = (int)Math.Ceiling(GameTime.totalRoundTime),
        ko = GameManager.isKO,
    };
}
