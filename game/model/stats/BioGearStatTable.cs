namespace Game.Model.Stats;

/// <summary>What each boxer's bio gear gives, and what the bio collection adds to that.</summary>
public sealed class BioGearStatTable() : GearStatTable(eClientStatTableType.BioGear)
{
    /// <summary>How the collection raises chips, in the order in which it does.</summary>
    public static readonly GearOptionType[] bioGearCollectionOptionType =
    [
        GearOptionType.INCREASE_BIOGEAR_MAINOPTION_VALUE, GearOptionType.INCREASE_BIOGEAR_MAINOPTION_PERCENT,
        GearOptionType.INCREASE_BIOGEAR_FIXEDOPTION_VALUE, GearOptionType.INCREASE_BIOGEAR_FIXEDOPTION_PERCENT,
    ];

    // How a row of the collection names what it raises.
    const int FirstOption = 101;
    const int WholeMainOption = 1001;
    const int WholeFixedOption = 1002;

    static readonly Dictionary<int, GearOptionType> NamedOptions = new()
    {
        [FirstOption] = GearOptionType.CRITICAL_DAMAGE_PCT,
        [FirstOption + 1] = GearOptionType.MEGAPUNCH_CRITICAL_DAMAGE_UP,
    };

    readonly Dictionary<int, BioGearItemData> _worn = [];
    readonly Dictionary<int, ClientStatData> _collection = [];

    public void SetEquipBioGear(int charId, BioInfo? info)
    {
        Reset(charId);
        if (info == null || BioGearTable.Instance.GetBioGear(info.item_id) is not { } row)
            return;

        _worn[charId] = row;
        foreach (var id in new[] { row.BioGearMainOptionID, row.BioGearFixedOptionID })
            GearOptionEffects.Apply(charId, this, GearOptionTable.Instance.GetRawOption(id), info.item_level);
    }

    /// <summary>Takes what the collection gave off again.</summary>
    public void ResetCollectionValue(int charId)
    {
        if (!_collection.Remove(charId, out var given))
            return;

        foreach (var (type, values) in given.ResultStatDic)
            foreach (var (key, value) in values)
                AddValue(charId, type, key, -value);
    }

    /// <summary>Lets the collection raise something of the bio gear, by an amount or by percent of what it gives there.</summary>
    public void AddBioCollectionValue(int charId, GearOptionType bioType, int param, float value)
    {
        if (!_worn.TryGetValue(charId, out var row))
            return;

        var isPercent = bioType is GearOptionType.INCREASE_BIOGEAR_MAINOPTION_PERCENT or GearOptionType.INCREASE_BIOGEAR_FIXEDOPTION_PERCENT;
        foreach (var (type, key) in Targets(charId, row, param).ToList())
        {
            var own = GetValue(charId, type, key) - (_collection.GetValueOrDefault(charId)?.GetValue(type, key) ?? 0);
            Give(charId, type, key, isPercent ? own * value * 0.01f : value);
        }
    }

    public override void Reset()
    {
        base.Reset();
        _worn.Clear();
        _collection.Clear();
    }

    public override void Reset(int charId)
    {
        base.Reset(charId);
        _worn.Remove(charId);
        _collection.Remove(charId);
    }

    internal override void CopyFrom(BaseClientDataTable other)
    {
        base.CopyFrom(other);
        var source = (BioGearStatTable)other;
        foreach (var (charId, row) in source._worn)
            _worn[charId] = row;
        foreach (var (charId, given) in source._collection)
            _collection[charId] = given.Copy();
    }

    IEnumerable<(GearOptionType Type, int Key)> Targets(int charId, BioGearItemData row, int param) => param switch
    {
        < FirstOption => [(GearOptionType.STAT_LEVEL, param)],
        WholeMainOption => KeysOf(charId, row.BioGearMainOptionID),
        WholeFixedOption => KeysOf(charId, row.BioGearFixedOptionID),
        _ => NamedOptions.TryGetValue(param, out var type) ? ReadKeys(charId, type).Select(key => (type, key)) : [],
    };

    /// <summary>Both options of a chip may lift a stat, each its own.</summary>
    IEnumerable<(GearOptionType Type, int Key)> KeysOf(int charId, int optionId) =>
        GearOptionTable.Instance.GetRawOption(optionId) is { } option
            ? ReadKeys(charId, option.Type).Where(key => option.Type != GearOptionType.STAT_LEVEL || key == option.paramInt).Select(key => (option.Type, key)) : [];

    void Give(int charId, GearOptionType type, int key, float value)
    {
        _collection.GetOrAdd(charId).AddValue(type, key, value);
        AddValue(charId, type, key, value);
    }
}

/// <summary>What the bio collection gives by itself.</summary>
public sealed class BioGearCollectionStatTable() : CharacterStatTable(eClientStatTableType.BioGearCollection)
{
    public void AddBioCollectionAbility(int charId, int gearOptionId)
    {
        if (GearOptionTable.Instance.GetRawOption(gearOptionId) is { } option)
            AddValue(charId, option.Type, option.paramInt ?? 0, option.UniqueValueLv);
    }
}
