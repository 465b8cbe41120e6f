namespace Rules.Fight;

/// <summary>What a boxer can be told to do.</summary>
public enum CommandID
{
    Invalid = 0, Idle, Jab_L, Jab_R, Hook_L, Hook_R, Uppercut_L, Uppercut_R, Evade_L, Evade_R, Block, Clinch, MegaPunch,
    CustomAttack, Evade_B,
}
