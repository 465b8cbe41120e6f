namespace Rules.Fight;

/// <summary>What the rules of a master league match can forbid.</summary>
public enum ProhibitedAction
{
    LEFT_JAB = 101,
    LEFT_HOOK = 102,
    LEFT_UPPERCUT = 103,
    LEFT_EVADE = 104,
    RIGHT_JAB = 201,
    RIGHT_HOOK = 202,
    RIGHT_UPPERCUT = 203,
    RIGHT_EVADE = 204,
    GUARD = 301,
    MEGA_PUNCH = 302,
    SUPER_COMBO = 303,
    CLINCH = 304,
}
