namespace Rules.Fight;

/// <summary>How a mega punch plays.</summary>
public enum MegaPunchType
{
    Control = 0,
    /// <summary>Each blow is judged, and a miss ends the move.</summary>
    NonControl = 1,
    /// <summary>Armour and a shield for a while, no blow.</summary>
    Buff = 2,
    /// <summary>A chain of blows that keeps the opponent stunned.</summary>
    NonControlCombo = 3,
}

/// <summary>A step of a mega punch's production.</summary>
public enum MegaPunchProductionType
{
    Sequence = 0,
    Action = 1,
    Damage = 2,
    Message = 3,
    RandomAction = 4,
    RestoreBackground = 5,
    Effect = 6,
    DestroyEffect = 7,
    SkippableSequence = 8,
    RandomSequence = 9,
    ChangeType = 10,
    IfHitSuccess = 11,
    SkipWhenMiss = 12,
    ChangeExecutingSkill = 13,
    CounterAction = 14,
    CounterActionExceptMegapunch = 15,
    OpponentSequenceSkip = 16,
    OpponentStateReset = 17,
    ForceHitAction = 18,
    OpponentSkipCommand = 19,
    ControlBGM = 20,
    EffectDecisionOpponentMegapunch = 21,
}
