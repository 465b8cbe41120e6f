namespace Rules.Clans;

/// <summary>Something that a clan does for its members' boxers.</summary>
public sealed class ClanOptionData
{
    [Column("EffectCondition")] public int Effect_Condition;
    [Column("Value")] public int value;
    [Column("TypeParam")] public int typeParam;
    public string Type = "";
    public int OptionID;
    public string Desc = "";
    [Column("OptionGroupID")] public int Option_GroupID;
}

/// <summary>What a clan gives its members.</summary>
public sealed class ClanOptionContainer : TableContainer
{
    [Rows("ClanOptionTable")] public List<ClanOptionData> clan_option_data = [];
}
