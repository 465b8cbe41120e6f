namespace Game.Fight.Boxer;

/// <summary>How far a punch or a clinch try has come.</summary>
public enum AttackState
{
    Invalid, Begin, Hit, End,
}

/// <summary>Forces an outcome that is otherwise drawn.</summary>
public enum ForceState
{
    Invalid, Active, Deactive,
}

public enum StaminaState
{
    Invalid, Recovery, Consume, RecoveryReset,
}

/// <summary>Which cool-down of a boxer's skills.</summary>
public enum SkillPrioritiesType
{
    MegaPunch, Groggy, IgnorePain, MotionBuff, NoMotionBuff, Stiff, Shock,
}

/// <summary>Where something lies, as a boxer sees it.</summary>
public enum CollisionDirection
{
    Invalid, Front, Back, Left, Right,
}
