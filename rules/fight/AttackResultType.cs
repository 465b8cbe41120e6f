namespace Rules.Fight;

/// <summary>How an attack came out.</summary>
public enum AttackResultType
{
    /// <summary>No outcome: the result only tells that something happened.</summary>
    Invalid = 0,
    Miss = 1,
    Hit = 2,
    Block = 3,
    PerfectBlock = 4,
    BlockBreak = 5,
    /// <summary>The target took the damage without being staggered.</summary>
    Damaged = 6,
    Clinch = 7,
    MegaPunch = 8,
    /// <summary>Super armour or a counter stance took the hit.</summary>
    SuperArmor = 9,
    /// <summary>The armour of a mega punch took the hit.</summary>
    MegaArmor = 10,
}
