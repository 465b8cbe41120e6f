namespace Game.Match;

/// <summary>The match that pays a challenge back.</summary>
[Mode(GameType.RevengeFightMode)]
public sealed class RevengeFightMode() : PvPFightMode(GameType.RevengeFightMode)
{
    public override MatchType matchType => MatchType.REVENGE;

    protected override void RequestGameResult()
    {
        if (GameManager.selectedMatchLogItem is { } match)
            RevengeService.RequestGameResult(match, aiID, OnResult);
    }

    void OnResult(QuorinsResult result, MatchResult? matchResult, int starPoints)
    {
        if (result.isSuccess)
            GameManager.PrepareGameResult(ModeId, starPoints, matchResult, isFirstClear: false, isWeekChanged: false, (int)(AccountDataManager.UserData?.LeaderScore ?? 0), 1, 1, null, 1);
        else
            OnRequestGameResultError(result);
    }
}
