namespace Game.Features.Bosses.Fight.Result;

/// <summary>After a fight against a boss, still in his hall. The way leads back to him.</summary>
[Mode(GameType.BossBattleResultMode)]
[Mode(GameType.ClanBossBattleResultMode)]
public class BossBattleResultMode : GameResultMode
{
    public override string GetBackgroundName(GameSceneData? scene) => GameManager.match?.GetBackgroundName(scene) ?? base.GetBackgroundName(scene);
}
