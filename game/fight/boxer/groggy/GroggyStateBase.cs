namespace Game.Fight.Boxer.Groggy;

/// <summary>One of the ways in which a boxer bears power punches. The HUD shows a warning as it shows a buff.</summary>
public abstract class GroggyStateBase(GroggyStateSystem system, GroggyState state) : BuffObject
{
    protected readonly GroggyStateSystem _system = system;

    public readonly GroggyState state = state;

    public override Character target => _system.target;

    /// <summary>0 to 1.</summary>
    public virtual float meter => 0;

    public virtual void OnEnter() { }

    public virtual void Update() { }

    public virtual void OnAttackResult(AttackResult result) { }

    public virtual void OnLeave() { }

    public virtual void Clear() { }

    /// <summary>What a punch adds, by the constants for jab, hook and uppercut.</summary>
    protected static float ByPunch(ConstantsType jab, AttackType punch) =>
        punch == AttackType.Invalid ? 0 : BoxerConstants.Get(jab + ((int)punch - 1));

    protected static AttackType PunchOf(AttackResult result) => result.hitter.attackAttribute?.type ?? AttackType.Invalid;

    /// <summary>A punch that hurt this boxer, also through his guard.</summary>
    protected bool Hurts(AttackResult result) => result.target == target && !result.isMegaPunchAttack
        && result.type is AttackResultType.Hit or AttackResultType.Damaged or AttackResultType.BlockBreak;
}
