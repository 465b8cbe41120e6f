using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Control;

/// <summary>Of two such buffs only the one stays that lasts longer.</summary>
public abstract class LongestStays(BuffArgs args) : BaseBuff(args)
{
    /// <summary>Ends a buff at its next update.</summary>
    internal const float Over = -1;

    protected override void Enter()
    {
        foreach (var other in _target.skillSystem?.GetActivatedBuffList(MainAbilityType) ?? [])
            (other.RemainTime < Duration ? other : this).Duration = Over;
    }
}

/// <summary>Left is right: the player's dodges go the other way.</summary>
public sealed class ConfusionBuff(BuffArgs args) : LongestStays(args)
{
    protected override void Enter()
    {
        base.Enter();
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnEnableConfusion(_target));
    }

    protected override void Left()
    {
        if (!_target.GetActivatedBuff(DEBUFF_CONFUSION, out _))
            InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnDisableConfusion(_target));
    }
}
