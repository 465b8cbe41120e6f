using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Gauges;

/// <summary>Brings back a share of all health, spread over its time.</summary>
public sealed class HPNaturalRecoveryBuff(BuffArgs args) : BaseBuff(args)
{
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Paused || Duration <= 0 || GameTime.deltaRoundTime <= 0)
            return;

        var blocked = Math.Clamp(_target.GetBuffAbilityValue(DEBUFF_HP_RECOVERY_BLOCK, BUFFSUB_HP_RECOVERY_BLOCK_VALUE) * 0.01f, 0, 1);
        var amount = GetAbilityValue(BUFFSUB_HP_RECOVERY_PCT_VALUE) * 0.001f * _target.maxHP * GameTime.deltaRoundTime / Duration * (1 - blocked);
        _target.ProcRecovery(amount, amount);
        BoxerRecords.Health(_target);
    }
}
