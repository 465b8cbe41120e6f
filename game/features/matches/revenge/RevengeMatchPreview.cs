namespace Game.Features.Matches.Revenge;

/// <summary>Before a revenge: what the other one did.</summary>
public sealed class RevengeMatchPreview : StarPointPreview
{
    protected override string Story(BasePlayerData opponent) => GameManager.match is RevengeFightMode { challenge: var match }
        ? StringTable.Instance.Format(match.WIN ? "Scene_RevengeMatchReady_Won" : "Scene_RevengeMatchReady_Lost", opponent.Name, (CommonUtil.UTCNow - match.MATCH_DATE).ToString(1)) ?? ""
        : "";
}
