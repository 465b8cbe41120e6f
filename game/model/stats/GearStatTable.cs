namespace Game.Model.Stats;

/// <summary>What each boxer's gear gives.</summary>
public class GearStatTable : CharacterStatTable
{
    readonly Dictionary<(int CharId, GearOptionType Type, string Stance), Dictionary<SkillAttackType, int>> _synergies = [];

    public GearStatTable() : this(eClientStatTableType.Gear)
    {
    }

    protected GearStatTable(eClientStatTableType type) : base(type)
    {
    }

    /// <summary>Works everything out again from what a boxer wears.</summary>
    public void SetGearData(int charId, IReadOnlyList<GearItem?>? gears, OmegaSet? omega, List<GearPotentialInfo>? potentials)
    {
        Reset(charId);
        var worn = (gears ?? []).OfType<GearItem>().ToList();
        foreach (var gear in worn)
        {
            if (potentials != null)
                gear.ApplyGearPotential(potentials);

            foreach (var option in gear.Options)
                GearOptionEffects.Apply(charId, this, option, gear.GetOptionLevelIndex(option, charId));
            foreach (var gained in GearOptionTable.Instance.GetUnlockGearOptions(gear))
                GearOptionEffects.Apply(charId, this, gained, 1);
        }

        if (GearSetTable.Instance.GetGearSet(worn, charId) is { } set)
            foreach (var option in set.Options)
                GearOptionEffects.Apply(charId, this, option, Math.Min(set.Level, option.OptionValues.Count));

        GearOptionEffects.Apply(charId, this, OmegaLaboratoryTable.Instance.GetOmegaSetOption(omega), 1);
        foreach (var gear in worn)
            foreach (var row in gear.gearPotentialGroupIDList.SelectMany(PotentialRows)
                .Where(row => row.GearUniqueID == gear.UniqueUpgradeID))
                GearOptionEffects.Apply(charId, this, GearOptionTable.Instance.GetRawOption(row.OptionID), 1);
    }

    public void AddStanceSkillSynergy(int charId, GearOptionType type, string stance, SkillAttackType attackType, int value)
    {
        var values = _synergies.GetOrAdd((charId, type, stance));
        values[attackType] = values.GetValueOrDefault(attackType) + value;
    }

    /// <summary>What gear adds to skills of a stance, or takes from the opponent's speed.</summary>
    public int GetStanceSkillSynergy(int charId, bool damage, string stance, int attackType)
    {
        var types = damage
            ? (GearOptionType.COUNTERMATER_STANCE_SKILL_DAMAGE, GearOptionType.LUCKYPUNCH_STANCE_SKILL_DAMAGE)
            : (GearOptionType.NPC_COUNTERMATER_STANCE_SKILL_SPEED_DOWN, GearOptionType.NPC_LUCKYPUNCH_STANCE_SKILL_SPEED_DOWN);
        var values = _synergies.FirstOrDefault(entry =>
            entry.Key.CharId == charId && entry.Key.Stance == stance && entry.Key.Type >= types.Item1
                && entry.Key.Type <= types.Item2).Value;

        return values?.GetValueOrDefault((SkillAttackType)attackType) ?? 0;
    }

    public int GetStanceSkillSynergy(int charId, int damage, string stance, int attackType) =>
        GetStanceSkillSynergy(charId, damage == 1, stance, attackType);

    public override void Reset()
    {
        base.Reset();
        _synergies.Clear();
    }

    public override void Reset(int charId)
    {
        base.Reset(charId);
        foreach (var key in _synergies.Keys.Where(key => key.CharId == charId).ToList())
            _synergies.Remove(key);
    }

    internal override void CopyFrom(BaseClientDataTable other)
    {
        base.CopyFrom(other);
        foreach (var (key, values) in ((GearStatTable)other)._synergies)
            _synergies[key] = new(values);
    }

    static List<PotentialPowerOptionGroupData> PotentialRows(int id) =>
        PotentialPowerOptionGroupTable.Instance.GetPotentialPowerOptionGroupDataList(id) ?? [];
}
