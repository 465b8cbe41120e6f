namespace Rules.Fight.Ai;

/// <summary>How an opponent may behave. Each has a graph of its name; one runs at a time.</summary>
public enum AiModuleType
{
    Invalid = 0, Groggy, CounterEvade, Nanta, EvadeAttack = 5, FakeAttack, DefiniteCombo, PatternPlay, RandomAction,
    Clinch = 10, GuardAttack, MegaPunch, SmartNanta, SmartEvadeAttack, JabPressAttack,
    PatternPlay01 = 16, PatternPlay02, PatternPlay03, PatternPlay04, PatternPlay05, PatternPlay06, PatternPlay07, PatternPlay08, PatternPlay09,
    PatternPlay10,
    SmartGuardAttack = 26, ProvokeAttack, SmartBlock = 33, BossGroggy,
    PatternList01 = 35, PatternList02, PatternList03, PatternList04, PatternList05, PatternList06, PatternList07, PatternList08, PatternList09,
    PatternList10,
}

/// <summary>What makes an opponent forget his plan for a while.</summary>
public enum AiFreezeType
{
    Invalid = 0, Defensive, Penalty, EnableClinch, Clinch, Clinching, DisableAttack, DisableWeaving, BlockBreak, PatternPlay,
    Groggy = 10, MegaPunch, StaminaWarning, SuperArmor, PostureWarning, BossExhausted, BossSuperExhausted,
}

public enum AiFuzzyValueBool { False = 0, True = 1 }

public enum AiFuzzyValueStep3 { Low = 0, Mid = 1, High = 2 }

/// <summary>How the boxer stands against the other.</summary>
public enum AiFuzzySituation { Win = 0, Lose = 1, BigLose = 2 }

/// <summary>What a delay is asked for.</summary>
public enum BoxerCommandType { None = 0, Attack, GuardOn, GuardOff, Weaving, Clinch, MegaPunch, Count }

public enum DelayType { None = 0, Default, WeavingSuccess, Cancel, Count }

/// <summary>A step of a pattern. Those without a side draw one.</summary>
public enum AiPatternCommandID
{
    Invalid = 0, Idle, Jab, Jab_L, Jab_R, Hook, Hook_L, Hook_R, Uppercut, Uppercut_L, Uppercut_R, Evade, Evade_L, Evade_R, Block, Clinch,
    MegaPunch, BossSkill,
}
