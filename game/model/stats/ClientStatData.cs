namespace Game.Model.Stats;

/// <summary>
/// The numbers that one source gives one owner: a value for each option type and key. A stat's level is the value of
/// <see cref="GearOptionType.STAT_LEVEL"/> under the stat's type.
/// </summary>
public sealed class ClientStatData
{
    static readonly Dictionary<StatType, StatType[]> Groups = new()
    {
        [StatType.POWER_GROUP] = [StatType.POWER_JAB, StatType.POWER_HOOK, StatType.POWER_UPPERCUT],
        [StatType.RESIST_GROUP] = [StatType.RESIST_JAB, StatType.RESIST_HOOK, StatType.RESIST_UPPERCUT],
        [StatType.COMBINATION_GROUP] = [StatType.COMBINATION_JAB, StatType.COMBINATION_HOOK, StatType.COMBINATION_UPPERCUT],
        [StatType.CRITICAL_GROUP] = [StatType.CRITICAL_JAB, StatType.CRITICAL_HOOK, StatType.CRITICAL_UPPERCUT],
        [StatType.SPEED_GROUP] = [StatType.SPEED_JAB, StatType.SPEED_HOOK, StatType.SPEED_UPPERCUT],
        [StatType.HEALTH_GROUP] = [StatType.HEALTH, StatType.RECOVERY],
        [StatType.SPEED_DOWN_GROUP] = [StatType.SPEED_DOWN_JAB, StatType.SPEED_DOWN_HOOK, StatType.SPEED_DOWN_UPPERCUT],
        [StatType.COMBINATION_DOWN_GROUP] =
            [StatType.COMBINATION_DOWN_JAB, StatType.COMBINATION_DOWN_HOOK, StatType.COMBINATION_DOWN_UPPERCUT],
        [StatType.ALL] = [.. Enum.GetValues<StatType>().Where(type => type <= StatType.RECOVERY
            || type is >= StatType.SPEED_DOWN_JAB and <= StatType.COMBINATION_DOWN_UPPERCUT)],
    };

    /// <summary>Option type → key → value, in the order in which keys came.</summary>
    public Dictionary<GearOptionType, OrderedDictionary<int, float>> ResultStatDic { get; } = [];

    /// <summary>The stats of a group; none for a single stat.</summary>
    public static IReadOnlyList<StatType> GetStatArray(StatType group) => Groups.GetValueOrDefault(group, []);

    /// <summary>
    /// Trained stats come as a full list, groups included. Only the single stats count: a group's entry would overwrite them.
    /// </summary>
    internal static bool IsGroup(StatType type) => Groups.ContainsKey(type);

    /// <summary>0 for what is missing.</summary>
    public float GetValue(GearOptionType type, int key) => ResultStatDic.GetValueOrDefault(type)?.GetValueOrDefault(key) ?? 0;

    public IReadOnlyCollection<int> GetKeys(GearOptionType type) => ResultStatDic.TryGetValue(type, out var values) ? values.Keys : [];

    public void AddValue(GearOptionType type, int key, float value)
    {
        foreach (var member in Spread(type, key))
            ResultStatDic.GetOrAdd(type)[member] = GetValue(type, member) + value;
    }

    public void SetValue(GearOptionType type, int key, float value)
    {
        foreach (var member in Spread(type, key))
            ResultStatDic.GetOrAdd(type)[member] = value;
    }

    public void Reset(GearOptionType type) => ResultStatDic.Remove(type);

    public void Reset() => ResultStatDic.Clear();

    public ClientStatData Copy()
    {
        var copy = new ClientStatData();
        foreach (var (type, values) in ResultStatDic)
            copy.ResultStatDic[type] = new(values);

        return copy;
    }

    /// <summary>A level under a group counts for each stat of the group.</summary>
    static IEnumerable<int> Spread(GearOptionType type, int key) =>
        type == GearOptionType.STAT_LEVEL && Groups.TryGetValue((StatType)key, out var members)
            ? members.Select(member => (int)member) : [key];
}
