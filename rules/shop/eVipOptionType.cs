namespace Rules.Shop;

/// <summary>What a sponsor does in a match.</summary>
public enum eVipOptionType
{
    HP_Recovery, Power_Up, Mega_Punch, Hit_Down,
}
