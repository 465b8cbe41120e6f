namespace Rules.Gear;

/// <summary>
/// One effect that gear can carry in an option slot, with a value for each level. What it does to a boxer is decided where the
/// boxer's stats are added up.
/// </summary>
public sealed class GearOption
{
    [Column("OptionGroup_ID")] public int OptionGroupID;

    /// <summary>The chance within the group, against the other options.</summary>
    [Column("Option_Weight")] public int OptionWeight;
    [Column("Option_ID")] public int ID;
    public string Name = "";
    [Column("Option_String_ID")] public string StringID = "";
    [Column("Option_Kind_Type_ID")] public GearOptionGroupType GroupType;
    [Column("Type_ID")] public GearOptionType Type;

    /// <summary>Says more of the type: the skill of a mega punch, say.</summary>
    [Column("Type_Param")] public string Param = "";
    [Column("Unique_Value_Lv")] public int UniqueValueLv;
    [Column("Option_Rarity")] public int Rarity;
    [Column("MaxOptionRarity")] public bool IsMaxRarity;
    [Column("Tooltip_StringID")] public string toolTip_string = "";
    public string OptionTitleStringID = "";
    public string OptionValueType = "";
    [Column("Value_Lv")] public string valueLevels = "";

    /// <summary>The parameter, when it is a number.</summary>
    public int? paramInt => int.TryParse(Param, CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>The value of each level from 1 on.</summary>
    public List<int> OptionValues => field ??= ParseValues(valueLevels, ID);

    /// <summary>The group in the lower half, the option in the upper: how a piece of gear names its options.</summary>
    public static long MakeOptionId(int optionGroup, int optionId) => (long)optionId << 32 | (uint)optionGroup;

    public static long MakeOptionId(GearOption option) =>
        option is { OptionGroupID: -1, ID: 0 } ? -1 : MakeOptionId(option.OptionGroupID, option.ID);

    public static void ParseOptionId(long source, out int optionGroup, out int optionId) =>
        (optionGroup, optionId) = ((int)source, (int)(source >> 32));

    public static GearOption? ParseOptionId(long source)
    {
        ParseOptionId(source, out var group, out var id);
        return GearOptionTable.Instance.GetOption(group, id);
    }

    /// <summary>The value of a level; levels beyond the last keep its value, level 0 has none.</summary>
    public int GetOptionValue(int level) => ValueOf(OptionValues, level);

    public int GetOptionValueMaxLevel() => OptionValues.LastOrDefault();

    /// <summary>The value of a level; 0 when the option has no such level.</summary>
    public int GetValueFromLevelIndex(int level) => OptionValues.ElementAtOrDefault(level - 1);

    public override bool Equals(object? target) => target is GearOption option && (option.OptionGroupID, option.ID) == (OptionGroupID, ID);

    public override int GetHashCode() => HashCode.Combine(OptionGroupID, ID);

    /// <summary>Whether two sub options do the same.</summary>
    public bool EqualType(GearOption target) =>
        GroupType == GearOptionGroupType.SUB && target.GroupType == GroupType && target.Type == Type && target.Param == Param;

    internal static int ValueOf(List<int> values, int level) =>
        level <= 0 || values.Count == 0 ? 0 : values[Math.Min(level, values.Count) - 1];

    internal static List<int> ParseValues(string text, int id)
    {
        try
        {
            return XmlUtil.Numbers(text).FindAll(value => value > 0);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            throw new TableException($"[GearOption] Parsing Error: OptionValues\n * ID: {id}\n * Value: {text}\n", e);
        }
    }
}
