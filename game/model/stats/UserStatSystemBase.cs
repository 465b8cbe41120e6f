namespace Game.Model.Stats;

/// <summary>All that makes the boxers of one player strong: a table for each source, added up.</summary>
public abstract class UserStatSystemBase
{
    static readonly HashSet<eClientStatTableType> Dynamic =
        [eClientStatTableType.ClanBuff, eClientStatTableType.KnockOutBuff, eClientStatTableType.Buff];

    readonly Dictionary<int, int> _maxHP = [];

    /// <summary>What a match gives starts empty; the rest comes with <c>InitSystem</c>.</summary>
    protected UserStatSystemBase()
    {
        foreach (var table in new BaseClientDataTable[]
            { new SkillStatTable(), new ClanBuffStatTable(), new KnockoutBuffStatTable(), new InGameBuffStatTable(), new BuffStatTable() })
            SetTable(table);
    }

    /// <summary>Sources that hold still, and those that change in a match, each by its number.</summary>
    public SortedDictionary<eClientStatTableType, BaseClientDataTable> staticStatDataDic { get; } = [];
    public SortedDictionary<eClientStatTableType, BaseClientDataTable> dynamicStatDataDic { get; } = [];

    /// <summary>All of them in their order: a match asks many times in each frame.</summary>
    BaseClientDataTable[] Tables => _tables ??= [.. staticStatDataDic.Values, .. dynamicStatDataDic.Values];

    BaseClientDataTable[]? _tables;

    /// <summary>Adds a table, or replaces the one of the same source.</summary>
    public void SetTable(BaseClientDataTable table)
    {
        table.owner = this;
        (Dynamic.Contains(table.TableType) ? dynamicStatDataDic : staticStatDataDic)[table.TableType] = table;
        _tables = null;
    }

    public T? GetTable<T>() where T : BaseClientDataTable => Tables.OfType<T>().FirstOrDefault();

    public LevelStatTable? GetTable_LevelStatTable() => GetTable<LevelStatTable>();

    public GearStatTable? GetTable_GearStatTable() => GetTable<GearStatTable>();

    public BuffStatTable? GetTable_BuffStatTable() => GetTable<BuffStatTable>();

    /// <summary>The sum over all sources.</summary>
    public int GetLevel(int charId, StatType type)
    {
        var sum = 0;
        foreach (var table in Tables)
            sum += Level(table, charId, type);
        return sum;
    }

    /// <summary>What one source gives, 0 without it.</summary>
    public int GetLevel(int charId, eClientStatTableType source, StatType type) =>
        Find(source) is { } table ? Level(table, charId, type) : 0;

    /// <inheritdoc cref="GetLevel(int, StatType)"/>
    public float GetValue(int charId, GearOptionType option, int key)
    {
        // Added up as doubles, so that the order of the sources does not count.
        var sum = 0.0;
        foreach (var table in Tables)
            sum += table.Read(charId, option, key);
        return (float)sum;
    }

    /// <inheritdoc cref="GetLevel(int, eClientStatTableType, StatType)"/>
    public float GetValue(int charId, eClientStatTableType source, GearOptionType option, int key) =>
        Find(source)?.Read(charId, option, key) ?? 0;

    /// <summary>The keys that any source has for an option: always a new set.</summary>
    public HashSet<int> GetParams(int charId, GearOptionType option) => [.. Tables.SelectMany(table => table.ReadKeys(charId, option))];

    /// <summary>Worked out at first use and then kept, unless somebody fixes it: replays do.</summary>
    public int GetMaxHP(int charId)
    {
        if (!_maxHP.TryGetValue(charId, out var hp))
            _maxHP[charId] = hp = CalcMaxHP(charId);

        return hp;
    }

    public void SetMaxHP(int charId, int hp) => _maxHP[charId] = hp;

    /// <summary>What lasts has changed, such as a level, gear or training. What comes and goes in a match says itself when it lifts health.</summary>
    internal void Forget(BaseClientDataTable changed)
    {
        if (!IsOfMatch(changed))
            _maxHP.Clear();
    }

    public void RefreshMaxHP()
    {
        foreach (var charId in _maxHP.Keys.ToList())
            _maxHP[charId] = CalcMaxHP(charId);
    }

    /// <summary>Made by matches, and gone with them.</summary>
    protected static bool IsOfMatch(BaseClientDataTable table) =>
        table.TableType is eClientStatTableType.Skill or eClientStatTableType.InGameBuff || Dynamic.Contains(table.TableType);

    protected abstract int CalcMaxHP(int charId);

    /// <summary>Levels count whole in each source, toward zero.</summary>
    static int Level(BaseClientDataTable table, int charId, StatType type) => (int)table.Read(charId, GearOptionType.STAT_LEVEL, (int)type);

    BaseClientDataTable? Find(eClientStatTableType source) =>
        staticStatDataDic.GetValueOrDefault(source) ?? dynamicStatDataDic.GetValueOrDefault(source);
}
