namespace Game.Features.Bosses.Fight.Result;

/// <summary>After a fight against a boss. The way leads back to him.</summary>
[Mode(GameType.BossBattleResultMode)]
[Mode(GameType.ClanBossBattleResultMode)]
public class BossBattleResultMode : GameResultMode;
