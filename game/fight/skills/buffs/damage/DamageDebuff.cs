using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Damage;

/// <summary>Hurts its boxer outside the punches: defence points only, and shields take it first.</summary>
public abstract class DamageDebuff(BuffArgs args) : BaseBuff(args)
{
    /// <summary>What damage over time leaves to the boxer.</summary>
    protected const float DP_MIN = 1;

    protected float AbsorbByShields(float damage)
    {
        foreach (var shield in _target.GetActivatedBuffList().OfType<CreateShieldBuff>().ToArray())
            shield.OnCalcReduceShield(ref damage);
        return damage;
    }

    /// <summary>Counts for whoever cast it.</summary>
    protected void Hurt(float damage)
    {
        _target.ProcBuffDamage(damage);
        Opponent?.gameResultAttribute.AddExtraDamage(damage);
        EventModeMissionManager.Instance.UpdateProgress(eMissionType.WinningDebuffDamage, (int)damage);
    }

    /// <summary>What the number over the boxer says: with a shield also what that took.</summary>
    protected void ShowDamage(float damage, float shieldBefore)
    {
        if (shieldBefore > 0)
            damage = GameLogicFunc.Damage.CalcDisplayDamage(0, _target.curShield > 0 ? shieldBefore - _target.curShield : shieldBefore + damage);
        BoxerHud.ShowDamage(_target, (int)damage, AttackFlag.Skill, DEBUFF_DMG_ON_END);
    }
}
