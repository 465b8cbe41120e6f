using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Damage;

/// <summary>Every dodge hurts.</summary>
public sealed class BleedingDeBuff(BuffArgs args) : DamageDebuff(args)
{
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!HasLeft && !_target.isDown && _target.curDP <= DP_MIN)
            OnExit();
    }

    public override void OnCommand(CommandID commandId)
    {
        if (commandId is CommandID.Evade_L or CommandID.Evade_R or CommandID.Evade_B && !_target.isDown)
            Hurt(AbsorbByShields(Math.Min(GetAbilityValue(BUFFSUB_DEBUFF_DMG), _target.curDP - DP_MIN)));
    }
}
