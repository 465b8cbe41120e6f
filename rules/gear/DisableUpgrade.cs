namespace Rules.Gear;

/// <summary>Growth that a piece of gear cannot undergo.</summary>
[Flags]
public enum DisableUpgrade
{
    None = 0,
    DisableLevelup = 2,
    DisableCombine = 4,
    DisableLimitbreak = 16,
}
