namespace Game.Features.Lobby;

public partial class UIMainPanel
{
    public UISprite opponentPortrait = null!;
    public UILabel opponentName = null!, opponentPlace = null!, cost = null!;

    /// <summary>Whom the player meets when he presses the main button.</summary>
    void ShowNextFight()
    {
        if (ArcadeProgressManager.instance.nextOpponent is not { } row || Npc.instance.GetNpcData(row.NpcID) is not { } npc)
            return;

        opponentPortrait.SetPortrait(npc);
        opponentName.text = npc.Name;
        opponentPlace.SetTextWithId(
            "Scene_ArcadeMatchReady_Stage", ArcadeNpcTable.Instance.GetOpponentIndex(row.NpcID) + 1, ArcadeNpcTable.Instance.opponentCount);
        cost.text = $"{row.RequireAP}";
    }
}
