namespace Rules.Gear;

/// <summary>What a piece of gear is mainly good for.</summary>
public enum MainOptionType
{
    Megapunch, Power_Jab, Power_Hook, Power_Uppercut, HP, DEF, ANY,
}
