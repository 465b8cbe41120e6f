namespace Rules.Clans;

/// <summary>What a clan battle pays.</summary>
public sealed class ClanBattleRewardContainer : TableContainer;
