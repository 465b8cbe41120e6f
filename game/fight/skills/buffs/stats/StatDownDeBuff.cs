using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Stats;

/// <summary>Lowers a stat.</summary>
public sealed class StatDownDeBuff(BuffArgs args) : StatBuff(args)
{
    protected override void Enter() => AddLevel((StatType)GetInt(BUFFSUB_STAT_DOWN_TYPE), -GetInt(BUFFSUB_STAT_DOWN_LEVEL));
}
