namespace Game.Model.Stats;

/// <summary>What the player's level gives.</summary>
public sealed class LevelStatTable() : AccountStatTable(eClientStatTableType.LevelStat)
{
    public StatData statData { get; } = [];

    public void UpdateStat(StatItem stat)
    {
        statData.UpdateStat(stat);
        if (!ClientStatData.IsGroup(stat.STAT_ID))
            SetValue(GearOptionType.STAT_LEVEL, (int)stat.STAT_ID, stat.STAT_LEVEL);
    }

    /// <summary>Takes the stats given; the others stay.</summary>
    public void UpdateStat(StatData stats)
    {
        foreach (var stat in stats.Values)
            UpdateStat(stat);
    }

    internal override void CopyFrom(BaseClientDataTable other)
    {
        base.CopyFrom(other);
        statData.Clear();
        foreach (var stat in ((LevelStatTable)other).statData.Values)
            statData.UpdateStat(stat.STAT_ID, stat.STAT_LEVEL, stat.STAT_EXP);
    }
}

/// <summary>Levels of skills that always work.</summary>
public sealed class SkillStatTable() : AccountStatTable(eClientStatTableType.Skill);

/// <summary>What the clan gives in a match.</summary>
public sealed class ClanBuffStatTable() : AccountStatTable(eClientStatTableType.ClanBuff);

/// <summary>What the knockout league gives in a match.</summary>
public sealed class KnockoutBuffStatTable() : AccountStatTable(eClientStatTableType.KnockOutBuff);

/// <summary>What the match itself gives.</summary>
public sealed class InGameBuffStatTable() : AccountStatTable(eClientStatTableType.InGameBuff)
{
    public override void AddValue(GearOptionType type, int key, float value)
    {
        base.AddValue(type, key, value);
        CheckHealth(type, key);
    }

    public override void SetValue(GearOptionType type, int key, float value)
    {
        base.SetValue(type, key, value);
        CheckHealth(type, key);
    }

    // The match refills health right after it raised the most that a boxer can have.
    void CheckHealth(GearOptionType type, int key)
    {
        if (type == GearOptionType.STAT_PCT && key == (int)StatType.HEALTH)
            owner?.RefreshMaxHP();
    }
}

/// <summary>What buffs give, in a layer for each buff, so that one can end without the others.</summary>
public sealed class BuffStatTable() : AccountStatTable(eClientStatTableType.Buff)
{
    readonly Dictionary<int, ClientStatData> _layers = [];

    public void AddBuffStatLevel(int buffId, StatType type, int level) =>
        AddBuffValue(buffId, GearOptionType.STAT_LEVEL, (int)type, level);

    public void AddBuffValue(int buffId, GearOptionType type, int key, float value)
    {
        _layers.GetOrAdd(buffId).AddValue(type, key, value);
        AddValue(type, key, value);
    }

    public void ResetBuffValue(int buffId, GearOptionType type)
    {
        if (!_layers.TryGetValue(buffId, out var layer))
            return;

        foreach (var key in layer.GetKeys(type))
            AddValue(type, key, -layer.GetValue(type, key));

        layer.Reset(type);
    }

    public override void Reset()
    {
        base.Reset();
        _layers.Clear();
    }
}
