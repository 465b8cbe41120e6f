namespace Rules.Leagues;

/// <summary>What a player chose for a knockout challenge.</summary>
[Flags]
public enum KnockOutChallengeValueFlag
{
    None = 0,
    FINISH_SETTING = 1,
    HARD_MODE = 2,
    DAMAGE_DOWN = 4,
    RECOVERY_DEBUFF = 8,
}
