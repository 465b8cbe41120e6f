/*
 * Looks up gear options by id or by group, together with their texts, the parts of mixed options
 * and the options that a design gains at certain levels. Build fills every index from one
 * container and links each unlock row to its option, so the lookups only read dictionaries.
 * Repeated options and unlock rows are collected as faults, and any fault makes Build return false
 * although the indexes are filled. Release empties the indexes again.
 */
namespace Rules.Gear;

/// <summary>A text for all options of a type.</summary>
public sealed class GearOptionNameData
{
    public GearOptionType Type;
    public string Name = "";
}

/// <summary>One of the effects that a mixed option puts together.</summary>
public sealed class GearMixedOptionData
{
    public int Option_Unique_Value_Lv;
    [Column("Option_Value_Lv")] public string valueLevels = "";
    [Column("Option_TypeParam")] public int option_TypeParam;
    [Column("Option_TypeID")] public GearOptionType option_TypeID;

    /// <summary>The mixed options whose parameter is this number contain the effect.</summary>
    public int TypeParam;

    /// <summary>
    /// Values of 0 or less are dropped, which moves later ones down a level: 10, 0, 30 leaves 30
    /// for level 2. Parsed at the first read; an error message shows Option_Unique_Value_Lv as the
    /// id.
    /// </summary>
    public List<int> option_Value_Level => field ??= GearOption.ParseValues(valueLevels, Option_Unique_Value_Lv);

    /// <summary>
    /// With the values 10, 20 and 30, level 2 gives 20, level 5 still gives 30, and level 0 gives
    /// 0.
    /// </summary>
    public int GetOptionValue(int level) => GearOption.ValueOf(option_Value_Level, level);
}

/// <summary>An option that a design gains at a level.</summary>
public sealed class GearUnlockOption
{
    [Column("UniqueID")] public int uniqueId;
    [Column("Level")] public int level;
    [Column("Option")] public int optionId;
    [Column("OptionDesc")] public string optionDescStringId = "";
    [Column("OptionIcon")] public string optionIconSpriteName = "";

    /// <summary>
    /// Set by Build; stays null when no option has the id in optionId.
    /// </summary>
    [NotInFile] public GearOption? optionData;
}

/// <summary>How a design with such options is shown.</summary>
public sealed class GearUnlockData
{
    [Column("UniqueID")] public int uniqueId;
    [Column("UnlockGearTitle")] public string titleStringId = "";
    [Column("UnlockGearIcon")] public string iconSpriteName = "";
    [Column("UnlockGearDesc")] public string descriptionStringId = "";
    [Column("ResultGearIcon")] public string resultGearIconSpriteName = "";
}

/// <summary>
/// Has the same root name as GearItemContainer but takes other rows from it.
/// </summary>
[Root("GearTable")]
public sealed class GearOptionContainer : TableContainer
{
    [Rows("GearOptions", "Option")] public List<GearOption> items = [];
    [Rows("OptionNames")] public List<GearOptionNameData> optionNames = [];
    [Rows("OptionValueDescs")] public List<GearOptionNameData> optionValueDescs = [];
    [Rows("OptionDetailDescs")] public List<GearOptionNameData> optionDetailDescs = [];
    [Rows("MixedOption")] public List<GearMixedOptionData> mixedOption = [];
    [Rows("GearUnlockItem")] public List<GearUnlockData> unlockDataList = [];
    [Rows("GearUnlockOptions")] public List<GearUnlockOption> unlockOptionDataList = [];
}

/// <summary>The options of gear, by id and by group, with their texts.</summary>
public sealed class GearOptionTable : BaseTable<int, GearOption, GearOptionContainer, GearOptionTable>
{
    /// <summary>
    /// Group id, then option id. The inner dictionary keeps the order of the rows, on which
    /// GetOptions and CheckOptionGroupType rely.
    /// </summary>
    readonly Dictionary<int, OrderedDictionary<int, GearOption>> groups = [];
    readonly Dictionary<GearOptionType, string> optionNames = [];
    readonly Dictionary<GearOptionType, string> optionValueDescs = [];
    readonly Dictionary<GearOptionType, string> optionDetailDescs = [];
    readonly Dictionary<int, List<GearMixedOptionData>> mixedOption = [];
    readonly Dictionary<int, List<GearUnlockOption>> _unlockOptions = [];
    readonly OrderedDictionary<int, GearUnlockData> _unlockData = [];

    /// <summary>
    /// Ignores the group: when an id stands in several groups, this is the last row with it.
    /// GetOption is exact.
    /// </summary>
    public GearOption? GetRawOption(int optionId) => Get(optionId);

    public GearOption? GetOption(int groupId, int optionId) => groups.GetValueOrDefault(groupId)?.GetValueOrDefault(optionId);

    /// <summary>
    /// A new list on each call, or null for an unknown group; the overload below gives an empty
    /// list instead.
    /// </summary>
    public List<GearOption>? GetOptions(int groupId) => groups.GetValueOrDefault(groupId)?.Values.ToList();

    /// <summary>The options of a group that do the same; without a parameter, all of the type.</summary>
    public List<GearOption> GetOptions(int groupId, GearOptionType type, string? optionParam) =>
    [
        .. from option in GetOptions(groupId) ?? []
           where option.Type == type
               && (string.IsNullOrEmpty(optionParam) || option.Param.Equals(optionParam, StringComparison.OrdinalIgnoreCase))
           select option,
    ];

    /// <summary>
    /// Judges the group by its first option alone, so the options of a group need to share one
    /// group type. False for an unknown group.
    /// </summary>
    public bool CheckOptionGroupType(int groupId, GearOptionGroupType groupType) => GetOptions(groupId)?.FirstOrDefault()?.GroupType == groupType;

    public string? GetOptionName(GearOptionType type) => optionNames.GetValueOrDefault(type);

    public string? GetOptionValueDesc(GearOptionType type) => optionValueDescs.GetValueOrDefault(type);

    public string? GetOptionDetailDesc(GearOptionType type) => optionDetailDescs.GetValueOrDefault(type);

    public List<GearMixedOptionData>? GetMixedOptionList_ByType(int typeParam) => mixedOption.GetValueOrDefault(typeParam);

    /// <summary>The options that a piece has gained by its level.</summary>
    public List<GearOption?> GetUnlockGearOptions(GearItem gear) => GetUnlockGearOptions(gear.UniqueUpgradeID, gear.level);

    public List<GearOption?> GetUnlockGearOptions(GearItemData data, int lv) => GetUnlockGearOptions(data.UniqueUpgradeID, lv);

    /// <summary>
    /// Everything gained up to the level: with unlocks at 5 and 10, level 7 gives only the first.
    /// The method below wants the exact level and gives null for 7.
    /// </summary>
    public List<GearUnlockOption> GetUnlockGearOptionDataList(int uniqueId, int gearLv) =>
        _unlockOptions.GetValueOrDefault(uniqueId)?.FindAll(row => row.level <= gearLv) ?? [];

    public GearUnlockOption? GetUnlockGearOptionData(GearItemData data, int lv) =>
        _unlockOptions.GetValueOrDefault(data.UniqueUpgradeID)?.Find(row => row.level == lv);

    public GearUnlockData? GetGearUnlockData(int uniqueId) => _unlockData.GetValueOrDefault(uniqueId);

    public override void Release()
    {
        base.Release();
        groups.Clear();
        optionNames.Clear();
        optionValueDescs.Clear();
        optionDetailDescs.Clear();
        mixedOption.Clear();
        _unlockOptions.Clear();
        _unlockData.Clear();
    }

    /// <summary>A doubled row is reported and replaces the first, so that one slip leaves all other options in place.</summary>
    protected override bool Build(StringBuilder message, GearOptionContainer container, bool checkValidity)
    {
        var faults = new StringBuilder();
        foreach (var option in container.items)
        {
            Items[option.ID] = option;
            var group = groups.GetOrAdd(option.OptionGroupID);
            // Only the same id within the same group is a fault; the same id in another group is
            // allowed. The replacing row keeps the place of the first.
            if (group.ContainsKey(option.ID))
                faults.Append($"  * Duplicated Key (GroupID = {option.OptionGroupID} , OptionID = {option.ID}\n");
            group[option.ID] = option;
            // Read only to force the parsing now, so that a malformed value throws while the table
            // loads and not when a piece of gear is first used.
            _ = option.OptionValues;
        }

        Fill(optionNames, container.optionNames);
        Fill(optionValueDescs, container.optionValueDescs);
        Fill(optionDetailDescs, container.optionDetailDescs);
        Collect(mixedOption, container.mixedOption, row => row.TypeParam);
        Collect(_unlockOptions, container.unlockOptionDataList, row => row.uniqueId);
        // Takes the first row with an id, whereas Items holds the last, so the two can differ when
        // an id stands in several groups.
        var first = container.items.ToLookup(option => option.ID);
        foreach (var row in container.unlockOptionDataList)
            row.optionData = first[row.optionId].FirstOrDefault();

        foreach (var row in container.unlockDataList)
        {
            if (_unlockData.ContainsKey(row.uniqueId))
                faults.Append($"  * unlockDataList has duplicate key {row.uniqueId}\n");
            _unlockData[row.uniqueId] = row;
        }

        // The faults were gathered apart so that the heading can come before them.
        // UnlockOptionDataCount is the number of designs with unlocks, as _unlockOptions has one
        // list for each.
        message.Append(faults.Length == 0
            ? $"Build Success : {XmlFileName}, GroupCount :  {groups.Count} items , UnlockDataCount : {_unlockData.Count}, UnlockOptionDataCount : {_unlockOptions.Count}\n"
            : $"Build Failed : {XmlFileName}\n{faults}");
        return faults.Length == 0;
    }

    /// <summary>
    /// Can contain nulls, one for each unlock row whose option wasn't found. Rarity plays no part,
    /// since all rarities of a design share the unique id.
    /// </summary>
    List<GearOption?> GetUnlockGearOptions(int uniqueId, int level) =>
        GetUnlockGearOptionDataList(uniqueId, level).ConvertAll(row => row.optionData);

    static void Fill(Dictionary<GearOptionType, string> texts, List<GearOptionNameData> rows)
    {
        // A repeated type is no fault here: the last text wins without a message.
        foreach (var row in rows)
            texts[row.Type] = row.Name;
    }

    static void Collect<T>(Dictionary<int, List<T>> lists, List<T> rows, Func<T, int> keyOf)
    {
        // Rows keep their order within each list. A key that is already there gets a new list and
        // isn't added to.
        foreach (var group in rows.GroupBy(keyOf))
            lists[group.Key] = [.. group];
    }
}
