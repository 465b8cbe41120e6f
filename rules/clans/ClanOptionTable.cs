namespace Rules.Clans;

/// <summary>When something that a clan does for its boxers acts.</summary>
public enum eClanEffectConditionType
{
    ALL, OFFENSE, DEFENSE,
}

/// <summary>Something that a clan does for its members' boxers.</summary>
public sealed class ClanOptionData
{
    /// <summary>A number of <see cref="eClanEffectConditionType"/>.</summary>
    [Column("EffectCondition")] public int Effect_Condition;
    [Column("Value")] public int value;

    /// <summary>The stat that it lifts.</summary>
    [Column("TypeParam")] public int typeParam;
    [Column("Type")] public GearOptionType gearOptionType;
    public int OptionID;
    public string Desc = "";

    /// <summary>Options of one group add up to one line.</summary>
    [Column("OptionGroupID")] public int Option_GroupID;
}

/// <summary>What a clan gives its members.</summary>
public sealed class ClanOptionContainer : TableContainer
{
    [Rows("ClanOptionTable")] public List<ClanOptionData> clan_option_data = [];
}

/// <summary>What sponsors and vehicles of a clan do for its boxers.</summary>
public sealed class ClanOptionTable : BaseTable<int, ClanOptionData, ClanOptionContainer, ClanOptionTable>
{
    /// <summary>None for 0.</summary>
    public ClanOptionData? GetClanOptionData(int optionID) => optionID == 0 ? null : Get(optionID);

    public List<ClanOptionData> GetClanOptionDataList(eClanEffectConditionType effect_condition) => [.. Items.Values.Where(row => row.Effect_Condition == (int)effect_condition)];

    protected override bool Build(StringBuilder message, ClanOptionContainer container, bool checkValidity) => AddRows(message, container.clan_option_data, row => row.OptionID);
}
