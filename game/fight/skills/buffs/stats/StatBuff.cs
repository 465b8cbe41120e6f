namespace Game.Fight.Skills.Buffs.Stats;

/// <summary>Changes stats of its boxer while it lasts. Buffs with one id share their changes, so the first to end takes all back.</summary>
public abstract class StatBuff(BuffArgs args) : BaseBuff(args)
{
    readonly HashSet<GearOptionType> _changed = [];

    /// <summary>Adds levels to a stat or to all stats of a group.</summary>
    protected void AddLevel(StatType stat, int level)
    {
        _target.BuffStats()?.AddBuffStatLevel(BuffId, stat, level);
        _changed.Add(GearOptionType.STAT_LEVEL);
    }

    /// <summary>Adds levels to what a punch has, or all punches: 1 to 3, or 4. Other numbers mean none.</summary>
    protected void AddLevel(StatType group, int attackType, int level)
    {
        if (attackType == (int)SkillAttackType.All)
            AddLevel(group, level);
        else if (attackType is >= (int)AttackType.Jab and <= (int)AttackType.Uppercut)
            AddLevel(ClientStatData.GetStatArray(group)[attackType - 1], level);
    }

    protected void AddValue(GearOptionType option, float value)
    {
        _target.BuffStats()?.AddBuffValue(BuffId, option, 0, value);
        _changed.Add(option);
    }

    protected void TakeBack()
    {
        foreach (var option in _changed)
            _target.BuffStats()?.ResetBuffValue(BuffId, option);
        _changed.Clear();
    }

    protected override void Left() => TakeBack();
}
