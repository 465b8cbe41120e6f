namespace Rules.Gear;

/// <summary>Whether a piece of gear is from the better lines.</summary>
public enum PremiumGearType
{
    Normal, Premium, Omega,
}
