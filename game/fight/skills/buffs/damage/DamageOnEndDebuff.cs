using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Damage;

/// <summary>Hurts when a rage is over, unless the boxer went down or the round ended before. The last point stays.</summary>
public sealed class DamageOnEndDebuff(BuffArgs args) : DamageDebuff(args)
{
    public override void OnUpdate()
    {
        if (IsRageOnBuff && !_target.isDown && !GameManager.roundEnd)
        {
            Run(0);
            if (!IsOver)
                return;

            Count(Strike(GetAbilityValue(BUFFSUB_DEBUFF_DMG) * Stack, _target.curDP - DP_MIN));
        }

        OnExit();
    }
}
