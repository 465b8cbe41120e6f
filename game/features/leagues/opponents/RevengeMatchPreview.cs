namespace Game.Features.Leagues;

/// <summary>Before a revenge: what the other one did, how strong he is, and what beating him brings.</summary>
public sealed class RevengeMatchPreview : SceneComponent, IMatchPreview
{
    public UILabel story = null!, scoringRank = null!, _stamina = null!;
    public OpponentCompare _opponentCompare = null!;

    public void Init()
    {
        sceneObject.active = true;
        if (GameManager.searchedPlayerData is not { } opponent || GameManager.selectedMatchLogItem is not { } match)
            return;

        story.SetTextWithId(match.WIN ? "Scene_RevengeMatchReady_Won" : "Scene_RevengeMatchReady_Lost", [opponent.Name, (CommonUtil.UTCNow - match.MATCH_DATE).ToString(1)]);
        scoringRank.SetTextWithId("Scene_RevengeMatchReady_StarPoints", [opponent.AcquirableLeaderScore]);
        _stamina.text = $"{ConstantTable.Instance[ConstantsType.RevengeMatchRequireAp]}";
        _opponentCompare.Show(GameManager.player, GameManager.enemy);
    }

    public void Close() => sceneObject.active = false;
}
