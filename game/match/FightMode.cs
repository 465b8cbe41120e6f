namespace Game.Match;

/// <summary>One match, from the walk to the ring to its result.</summary>
public abstract partial class FightMode(GameType modeId = GameType.Invalid) : GameMode(modeId)
{
}
