namespace Game.Match;

/// <summary>A match against the boxer of a friend. The computer leads him as well as the friend's star points say.</summary>
[Mode(GameType.FriendlyMatchFightMode)]
public sealed class FriendlyMatchFightMode() : FightMode(GameType.FriendlyMatchFightMode)
{
    int aiID;

    public override bool pausable => true;

    public override MatchType matchType => MatchType.FRIENDLY_MATCH;

    public override int GetAiId(Character boxer) => GameManager.IsPlayer(boxer) ? 0 : aiID;

    protected override void ApplyAi()
    {
        aiID = AiManager.instance.GetOnlineAi((int)Math.Min(GameManager.searchedPlayerData?.LeaderScore ?? 0, int.MaxValue));
        base.ApplyAi();
    }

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
