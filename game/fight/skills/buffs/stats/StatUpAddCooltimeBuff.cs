using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Stats;

/// <summary>Raises a stat, then needs a rest, which gear shortens.</summary>
public sealed class StatUpAddCooltimeBuff : StatBuff
{
    public StatUpAddCooltimeBuff(BuffArgs args) : base(args) =>
        Cooltime -= _target.Options(GearOptionType.BUFF_COOLDOWN_DURATION_DOWN).Sum(option => Math.Max(0, MathF.Floor(option.value)));

    protected override void Enter() => AddLevel((StatType)GetInt(BUFFSUB_STAT_UP_TYPE), GetInt(BUFFSUB_STAT_UP_LEVEL));
}
