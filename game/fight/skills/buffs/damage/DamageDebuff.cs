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

    /// <summary>Counts with what it takes.</summary>
    protected void Hurt(float damage)
    {
        _target.ProcBuffDamage(damage);
        Count(damage);
    }

    /// <summary>Hurts at one blow, which all see.</summary>
    /// <returns>The number over the boxer: with a shield also what that took.</returns>
    protected float Strike(float damage, float most = float.MaxValue)
    {
        var shield = _target.curShield;
        damage = Math.Min(AbsorbByShields(damage), most);
        _target.ProcBuffDamage(damage);
        var shown = shield > 0 ? Punches.DisplayDamage(_target, shield, damage) : damage;
        BoxerHud.ShowDamage(_target, (int)shown, AttackFlag.Skill, DEBUFF_DMG_ON_END);
        return shown;
    }

    /// <summary>For whoever cast it.</summary>
    protected void Count(float damage)
    {
        Opponent?.gameResultAttribute.AddExtraDamage(damage);
        EventModeMissionManager.Instance.UpdateProgress(eMissionType.WinningDebuffDamage, (int)damage);
    }
}
