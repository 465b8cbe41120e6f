using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Stats;

/// <summary>Weaker and slower punches of one kind, or of all.</summary>
public sealed class DecreaseAtkAndSpdDebuff(BuffArgs args) : StatBuff(args)
{
    protected override void Enter()
    {
        AddLevel(StatType.POWER_GROUP, GetInt(BUFFSUB_ATTACK_TYPE), -GetInt(BUFFSUB_DMGUP_LEVEL));
        AddLevel(StatType.SPEED_GROUP, GetInt(BUFFSUB_ATTACK_TYPE), -GetInt(BUFFSUB_SPEEDUP_LEVEL));
    }
}
