namespace Game.Features.Matches.Arcade;

/// <summary>The weigh-in of the arcade. The player may choose another opponent there.</summary>
[Mode(GameType.ArcadeExhibitionMode)]
public sealed class ArcadeExhibitionMode : MatchWaitMode
{
    /// <summary>Whoever comes from the lobby has not chosen anybody, and gets whom the lobby offers.</summary>
    static int Chosen
    {
        get
        {
            if (!Npc.instance.IsExist(Npc.selectArcadeNpcID))
                Npc.selectArcadeNpcID = ArcadeProgressManager.instance.offeredOpponent?.NpcID ?? ArcadeNpcTable.InvalidNpcId;
            return Npc.selectArcadeNpcID;
        }
    }

    /// <summary>They meet where they will fight.</summary>
    public override string GetBackgroundName(GameSceneData? scene) =>
        ArcadeNpcTable.Instance.GetGroup(Chosen)?.StadiumName ?? scene?.backgroundName ?? "";

    public override void Initialization()
    {
        Npc.InitArcadeCharacter(Chosen);
        base.Initialization();
    }

    /// <summary>Another opponent steps up.</summary>
    public void Choose(int npcId)
    {
        if (isRequestGameStart || !Npc.instance.IsExist(npcId))
            return;

        Npc.selectArcadeNpcID = npcId;
        if (ArcadeProgressManager.instance.IsOpponentUnlock(npcId))
            ArcadeProgressManager.instance.SetNextOpponent(npcId);
        Initialization();
        UIPanelManager.instance.RefreshCurPanel();
    }
}
