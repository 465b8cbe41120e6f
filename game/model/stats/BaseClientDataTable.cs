namespace Game.Model.Stats;

/// <summary>What one source adds to boxers.</summary>
public abstract class BaseClientDataTable(eClientStatTableType type)
{
    public eClientStatTableType TableType => type;

    /// <summary>The stat system that the table belongs to.</summary>
    public UserStatSystemBase? owner { get; internal set; }

    public abstract void Reset();

    // How a stat system reads any table: a table of the whole account answers alike for every boxer.
    internal abstract float Read(int charId, GearOptionType option, int key);
    internal abstract IReadOnlyCollection<int> ReadKeys(int charId, GearOptionType option);

    /// <summary>Takes the numbers of another table of the same source.</summary>
    internal abstract void CopyFrom(BaseClientDataTable other);

    /// <summary>Each table says when a number of it is another one: what was worked out with it holds no longer.</summary>
    protected void OnChange() => owner?.Forget(this);
}

/// <summary>A source that counts for all boxers of its owner.</summary>
public class AccountStatTable(eClientStatTableType type) : BaseClientDataTable(type)
{
    ClientStatData _data = new();

    /// <summary>A negative number lowers the level.</summary>
    public void AddLevel(StatType type, int count) => AddValue(GearOptionType.STAT_LEVEL, (int)type, count);

    public float GetValue(GearOptionType type, int key) => _data.GetValue(type, key);

    public virtual void AddValue(GearOptionType type, int key, float value)
    {
        _data.AddValue(type, key, value);
        OnChange();
    }

    public virtual void SetValue(GearOptionType type, int key, float value)
    {
        _data.SetValue(type, key, value);
        OnChange();
    }

    public virtual void Reset(GearOptionType type)
    {
        _data.Reset(type);
        OnChange();
    }

    public override void Reset()
    {
        _data.Reset();
        OnChange();
    }

    internal override float Read(int charId, GearOptionType option, int key) => GetValue(option, key);

    internal override IReadOnlyCollection<int> ReadKeys(int charId, GearOptionType option) => _data.GetKeys(option);

    internal override void CopyFrom(BaseClientDataTable other) => _data = ((AccountStatTable)other)._data.Copy();
}

/// <summary>A source that gives each boxer their own.</summary>
public class CharacterStatTable(eClientStatTableType type) : BaseClientDataTable(type)
{
    public Dictionary<int, ClientStatData> CharacterStatDic { get; } = [];

    /// <summary>0 for a boxer without any.</summary>
    public int GetLevel(int charId, StatType type) => (int)GetValue(charId, GearOptionType.STAT_LEVEL, (int)type);

    public void AddLevel(int charId, StatType type, int count) => AddValue(charId, GearOptionType.STAT_LEVEL, (int)type, count);

    public float GetValue(int charId, GearOptionType type, int key) => CharacterStatDic.GetValueOrDefault(charId)?.GetValue(type, key) ?? 0;

    public void AddValue(int charId, GearOptionType type, int key, float value)
    {
        CharacterStatDic.GetOrAdd(charId).AddValue(type, key, value);
        OnChange();
    }

    /// <summary>None when the boxer has none.</summary>
    public int[]? GetParamKeys(int charId, GearOptionType type) => ReadKeys(charId, type) is { Count: > 0 } keys ? [.. keys] : null;

    public override void Reset()
    {
        CharacterStatDic.Clear();
        OnChange();
    }

    public virtual void Reset(int charId)
    {
        CharacterStatDic.Remove(charId);
        OnChange();
    }

    internal override float Read(int charId, GearOptionType option, int key) => GetValue(charId, option, key);

    internal override IReadOnlyCollection<int> ReadKeys(int charId, GearOptionType option) =>
        CharacterStatDic.GetValueOrDefault(charId)?.GetKeys(option) ?? [];

    internal override void CopyFrom(BaseClientDataTable other)
    {
        Reset();
        foreach (var (charId, data) in ((CharacterStatTable)other).CharacterStatDic)
            CharacterStatDic[charId] = data.Copy();
    }
}
