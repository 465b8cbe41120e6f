namespace Game.Match.Revenge;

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
}
