namespace Rules.Fight;

/// <summary>What a handicap or a boss forbids the player, or always leaves him.</summary>
public enum eInputLockState
{
    NONE = 0, AlwaysClinch, ClinchDisabled, GuardDisabled, WeavingDisabled, MegapunchDisabled, JabDisabled, HookDisabled,
    UppercutDisabled,
}
