namespace Game.Features.Matches.Bosses.Result;

/// <summary>After a fight against a boss. The way leads back to him.</summary>
[Mode(GameType.BossBattleResultMode)]
public class BossBattleResultMode : GameResultMode;
