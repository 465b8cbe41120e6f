namespace Rules.Fight;

/// <summary>Where a round stands.</summary>
public enum RoundState
{
    Invalid = 0,
    PlayerReady = 1,
    RoundCountNotify = 2,
    RoundFightNotify = 3,
    Rounding = 4,
    RoundPaused = 5,
    RoundEnd = 6,
}
