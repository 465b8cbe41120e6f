using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Stats;

/// <summary>Faster punches of all kinds.</summary>
public sealed class AttackSpeedBuff(BuffArgs args) : StatBuff(args)
{
    protected override void Enter() => AddLevel(StatType.SPEED_GROUP, GetInt(BUFFSUB_SPEEDUP_LEVEL));

    protected override void Left()
    {
        base.Left();
        _target.ResetAttackSpeed();
    }
}
