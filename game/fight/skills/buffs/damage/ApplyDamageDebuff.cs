using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Damage;

/// <summary>Hurts once, and can floor the boxer.</summary>
public sealed class ApplyDamageDebuff(BuffArgs args) : DamageDebuff(args)
{
    protected override void Enter()
    {
        var shield = _target.curShield;
        var damage = AbsorbByShields(GetAbilityValue(BUFFSUB_APPLY_DMG_VALUE));
        Hurt(damage);
        ShowDamage(damage, shield);
        if (_target.isDown)
            _target.StartRoutine(Fall());

        OnExit();
    }

    /// <summary>A blow that brings it also fells him, at its own end. A fall must not count twice.</summary>
    IEnumerator Fall()
    {
        yield return null;
        if (!_target.isDown || _target.curState is BoxerState.Down or BoxerState.Recovery)
            yield break;

        _target.Down();
        GameManager.OnHitDown();
    }
}
