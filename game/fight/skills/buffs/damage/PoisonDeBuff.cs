using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Damage;

/// <summary>Hurts each second, more and more, and once again as it ends. It never floors a boxer.</summary>
public sealed class PoisonDeBuff(BuffArgs args) : DamageDebuff(args)
{
    const float DAMAGE_DURATION = 1;

    float _damageDeltaTime;

    public override void OnUpdate()
    {
        if (Paused)
            return;

        Run(GameTime.deltaRoundTime);
        if (IsOver)
        {
            OnExit();
            return;
        }

        _damageDeltaTime += GameTime.deltaRoundTime;
        if (_damageDeltaTime <= DAMAGE_DURATION)
            return;

        _damageDeltaTime %= DAMAGE_DURATION;
        if (!ProgressDOT())
            OnExit();
    }

    protected override void Leaving() => ProgressDOT();

    /// <summary>False when there is nothing more to take.</summary>
    bool ProgressDOT()
    {
        if (_target.isDown || _target.curDP + _target.curShield <= DP_MIN)
            return false;

        var damage = AbsorbByShields(GetAbilityValue(BUFFSUB_DEBUFF_DMG) + GetAbilityValue(BUFFSUB_POISON_INCREASEDMG) * RunningTime);
        var most = _target.curDP - DP_MIN;
        Hurt(Math.Min(damage, most));
        return damage <= most;
    }
}
