namespace Rules.Clans;

/// <summary>What a season of clan battles pays.</summary>
public sealed class ClanBattleSeasonRewardContainer : TableContainer;
