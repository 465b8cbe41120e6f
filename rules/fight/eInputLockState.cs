namespace Rules.Fight;

/// <summary>What a handicap forbids the player.</summary>
public enum eInputLockState
{
    NONE = 0, AlwaysClinch, ClinchDisabled, GuardDisabled, WeavingDisabled, MegapunchDisabled, JabDisabled, HookDisabled,
    UppercutDisabled,
}
