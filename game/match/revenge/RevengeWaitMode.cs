namespace Game.Match.Revenge;

/// <summary>Before the revenge on somebody who challenged the player.</summary>
[Mode(GameType.RevengeWaitMode)]
public sealed class RevengeWaitMode : PvPWaitMode
{
    protected override MatchType matchType => MatchType.REVENGE;

    protected override GameType fightMode => GameType.RevengeFightMode;

    protected override BasePlayerData? opponent => GameManager.searchedPlayerData;

    protected override void RequestGameStart(Action<bool> onEnd)
    {
        if (GameManager.selectedMatchLogItem is not { } match)
        {
            onEnd(false);
            return;
        }

        RevengeService.RequestGameStart(match, result => onEnd(result.isSuccess));
    }
}
