using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Families;

/// <summary>The next few punches of one kind bounce off the boxer.</summary>
public abstract class SuperArmorBaseBuff : ProtectBaseBuff
{
    protected SuperArmorBaseBuff(BuffArgs args) : base(args) => _stack = IsStackCountBuff ? GetInt(BUFFSUB_STACKCOUNT) : 1;

    protected override void Enter() => Listen<eInGameEvent.UseSuperArmorBuff>(e => OnWardedOff(e.Boxer, e.Ability));

    protected override void OnEventUseProtect()
    {
        _target.OnSuperArmorBuff();
        base.OnEventUseProtect();
    }

    /// <summary>Whatever adds to it fills it up.</summary>
    protected override int? AcceptStack(int value) => value > Stack ? GetInt(BUFFSUB_STACKCOUNT) : value;
}

public sealed class JabSuperArmorBuff(BuffArgs args) : SuperArmorBaseBuff(args);

public sealed class HookSuperArmorBuff(BuffArgs args) : SuperArmorBaseBuff(args);

public sealed class UpperSuperArmorBuff(BuffArgs args) : SuperArmorBaseBuff(args);

/// <summary>Against all punches.</summary>
public sealed class AllTypeSuperArmorBuff(BuffArgs args) : SuperArmorBaseBuff(args)
{
    protected override bool Answers(SkillAbilityType type) => true;

    protected override int? AcceptStack(int value) => Math.Min(GetInt(BUFFSUB_STACKCOUNT), value);
}
