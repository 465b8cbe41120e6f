namespace Rules.Formulas;

/// <summary>
/// The formulas that client and server compute alike, to the last unit: the order of operations, the width of the numbers and each
/// rounding are part of the rule. <c>.Gear</c>, <c>.Stats</c>, <c>.Prices</c> and <c>.Matches</c> hold them by what they are about.
/// </summary>
public static partial class CommonLogicFunc
{
    /// <summary>Adds to a count that may not exist yet.</summary>
    public static void IncrementCount<TKey>(Dictionary<TKey, int> someDictionary, TKey id, int value)
        where TKey : notnull => someDictionary[id] = someDictionary.GetValueOrDefault(id) + value;

    public static bool TransformBooleanStringToBoolType(string text) => text.Equals("true", StringComparison.OrdinalIgnoreCase);

    /// <summary>Rules make no sense without these: whoever checks the content names what lacks.</summary>
    public static readonly ConstantsType[] Needed =
    [
        ConstantsType.GearDefaultMaxLV, ConstantsType.GearUpgradeAddMaxLV, ConstantsType.GloveUpgradeMaxExp, ConstantsType.SameTypeExpBonus,
        ConstantsType.UniqueUpgradeIDExpBonus, ConstantsType.StaffIncreaseUpgradeEffectValue,
    ];

    /// <summary>A constant without which the rule makes no sense: a missing one is an error.</summary>
    static double Strict(ConstantsType type) => ConstantTable.Items.TryGetValue(type, out var value)
        ? value
        : throw new KeyNotFoundException($"ConstantTable lacks {type}");

    /// <summary>A constant that reads as 0 when it is missing.</summary>
    static double Lenient(ConstantsType type) => ConstantTable.Instance.Get(type);

    /// <summary>The constant of a name that is put together from a number; 0 for an unknown one.</summary>
    static double ByName(string name) => EnumUtil<ConstantsType>.Instance.TryParse(name, out var type) ? Lenient(type) : 0;
}
