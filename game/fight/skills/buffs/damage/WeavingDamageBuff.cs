using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Damage;

/// <summary>Punching into the air costs the boxer health points' worth of defence.</summary>
public sealed class WeavingDamageBuff(BuffArgs args) : BaseBuff(args)
{
    public override void OnCalcAttackResult(ref AttackResult result)
    {
        if (result.isMegaPunchAttack || result.hitter != _target || !result.isMiss)
            return;

        var damage = PercentOf(_target.Punch()) * 0.01f * _target.maxHP;
        if (damage <= 0)
            return;

        if (_target.shieldLeftValue > 0)
            InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnShieldUpdate(_target, damage));
        else
            _target.ProcBuffDamage(damage);
        BoxerHud.ShowDamage(_target, (int)damage, result.Flag, result.ActiveSkill);

        // Points are for what the player does to others.
        if (!IsPlayer)
            GameManager.match?.EtcDamage(damage);
    }

    /// <summary>The first percentage given for the punch.</summary>
    int PercentOf(AttackType type) => GetInts(BUFFSUB_ENEMY_ATTACK_TYPE).Zip(GetInts(BUFF_WEAVINGSUCCEES_DAMAGE_RATE))
        .FirstOrDefault(pair => type != AttackType.Invalid && pair.First == (int)type).Second;
}
