using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Shields;

/// <summary>A better chance for the next few critical hits. Each one that it helps to uses it up a little.</summary>
public sealed class OneOffCritChanceBuff : BaseBuff
{
    float _addStackTime = GameTime.totalTime;

    public OneOffCritChanceBuff(BuffArgs args) : base(args) => _stack = GetInt(BUFFSUB_BUFF_ACTIVE_ADD_STACK);

    public override bool IsEqualAttackType(AttackType attackType) => IsFor(GetInt(BUFFSUB_ATTACK_TYPE), attackType);

    /// <summary>A fraction.</summary>
    public float GetCriticalChance() =>
        (_target.Option(GearOptionType.TARGET_BUFF_INCREASE_CRIT_RATE, BuffId) + GetAbilityValue(BUFFSUB_CRITICAL_CHANCE)) * 0.001f;

    protected override int? AcceptStack(int value)
    {
        if (value < 1)
        {
            OnExit();
            return null;
        }

        if (value > Stack)
        {
            if (_addStackTime + GetAbilityValue(BUFFSUB_STACKBUFF_SET_COOLDOWN) > GameTime.totalTime)
                return null;
            _addStackTime = GameTime.totalTime;
        }

        return Math.Min(value, GetInt(BUFFSUB_STACKCOUNT));
    }
}
