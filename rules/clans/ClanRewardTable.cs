namespace Rules.Clans;

/// <summary>What a clan pays its members.</summary>
public sealed class ClanRewardContainer : TableContainer;
