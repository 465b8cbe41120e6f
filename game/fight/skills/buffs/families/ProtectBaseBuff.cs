namespace Game.Fight.Skills.Buffs.Families;

/// <summary>Wards something off as often as it has stacks, or once.</summary>
public abstract class ProtectBaseBuff(BuffArgs args) : BaseBuff(args)
{
    protected override void Enter() => Listen<eInGameEvent.UseProtectBuff>(e => OnWardedOff(e.Boxer, e.Ability));

    protected void OnWardedOff(Character boxer, SkillAbilityType type)
    {
        if (boxer == _target && Answers(type))
            OnEventUseProtect();
    }

    protected virtual bool Answers(SkillAbilityType type) => type == MainAbilityType;

    protected virtual void OnEventUseProtect()
    {
        if (IsStackCountBuff && --Stack > 0)
            return;

        OnExit();
    }
}

/// <summary>Against the breaking of the guard.</summary>
public sealed class ProtectGuardBreakBuff(BuffArgs args) : ProtectBaseBuff(args);

/// <summary>Against shocks.</summary>
public sealed class ProtectShockBuff(BuffArgs args) : ProtectBaseBuff(args);

/// <summary>Against being caught while dodging.</summary>
public sealed class ProtectWeavingStuckBuff(BuffArgs args) : ProtectBaseBuff(args);

/// <summary>Against groggy warnings.</summary>
public sealed class GroggyWarningProtectBuff(BuffArgs args) : ProtectBaseBuff(args);
