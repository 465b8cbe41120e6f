namespace Game.Fight.Skills.Buffs.Control;

/// <summary>The boxer can't dodge for a while.</summary>
public sealed class WeavingBlockBuff(BuffArgs args) : BaseBuff(args)
{
    protected override void Enter()
    {
        RefreshButtons();
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnDisableWeaving(_target, IsPlayer ? MainAbilityType : SkillAbilityType.NONE));
    }

    protected override void Left()
    {
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnEnableWeaving(_target));
        RefreshButtons();
    }
}

/// <summary>Caught while dodging, the boxer can do nothing at all.</summary>
public sealed class WeavingStuckBuff(BuffArgs args) : BaseBuff(args)
{
    protected override void CalcDuration() =>
        Duration *= 1 + 0.001f * (Opponent?.Gear()?.GetValue(Opponent.CharId, GearOptionType.WEAVINGSTUCK_INCARESE_DURATION, 0) ?? 0);
}
