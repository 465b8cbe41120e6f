namespace Rules.Matches.Master;

/// <summary>Whether somebody takes part in the season of the master league, or only watches it.</summary>
public enum eMasterLeaguePlayerType { NORMAL_PLAYER, PARTICIPATOR }
