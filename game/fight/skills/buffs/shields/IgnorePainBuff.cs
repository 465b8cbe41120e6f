using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Shields;

/// <summary>The next few hits don't stop the boxer.</summary>
public sealed class IgnorePainBuff : BaseBuff
{
    public IgnorePainBuff(BuffArgs args) : base(args) => _stack = GetInt(BUFFSUB_STACKCOUNT);

    public override void OnAttackResult(AttackResult result)
    {
        base.OnAttackResult(result);
        if (HasLeft || result.target != _target || !result.isDamaged)
            return;

        _target.superArmorSkill?.ApplySuperArmorHit(null, null);
        var isLast = !IsStackCountBuff || Stack <= 1;
        if (IsStackCountBuff)
        {
            result.IgnoreStack.Stack = Stack;
            Stack--;
        }

        if (isLast)
            OnExit();
    }

    /// <summary>Whatever adds to it fills it up.</summary>
    protected override int? AcceptStack(int value) => value > Stack ? GetInt(BUFFSUB_STACKCOUNT) : value;
}
