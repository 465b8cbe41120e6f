namespace Rules.Matches.Eventmodes;

/// <summary>How a stage of an event was left.</summary>
public enum EventModeVictoryCondition
{
    Defeat, WIN_S_RANK, WIN_A_RANK, WIN_B_RANK, GIVE_UP, SKIP_STAGE,
}
