namespace Rules.Gear;

/// <summary>Growth in which a piece of gear cannot be used up.</summary>
[Flags]
public enum DisableMaterial
{
    None = 0,
    DisableLevelup = 2,
    DisableCombine = 4,
    DisableLevelupCombine = 6,
    DisableLimitbreak = 16,
    DisableLevelupLimitbreak = 18,
    DisableCombineLimitbreak = 20,
    DisableAll = 22,
}
