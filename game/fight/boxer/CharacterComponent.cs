namespace Game.Fight.Boxer;

/// <summary>One system of a boxer. The boxer walks over all of them, always in the same order.</summary>
public abstract class CharacterComponent(Character boxer)
{
    protected readonly Character _target = boxer;

    public Character target => _target;

    /// <summary>A boxer who is still in the world and shown.</summary>
    protected bool targetEnable => _target is { isGone: false, sceneObject.isShown: true };

    public virtual bool IsEnable => true;

    /// <summary>Each frame of a match, also while its clock stands.</summary>
    public virtual void Update() { }

    /// <summary>For a new match, never between rounds.</summary>
    public virtual void Reset() { }

    /// <summary>Once, when all systems of both boxers are there.</summary>
    public virtual void PostInit() { }

    public virtual void Stop() { }

    /// <summary>Shows what an ability does, on both boxers.</summary>
    public virtual void ShowEffect(SkillAbilityType type)
    {
        if (!Options.hitEffect || SkillTable.Instance.GetSkillEffect(type) is not { } row)
            return;

        _target.PlayEffect((int)type, row.EffectNameSelf);
        _target.opponent.OrNull()?.PlayEffect((int)type, row.EffectNameOpponent);
    }

    public virtual void OnStatsChanged() { }

    public virtual void OnPartsChanged() { }

    /// <summary>The boxer's gear options are gone.</summary>
    public virtual void OnOptionReset() { }

    /// <summary>Every result of either boxer.</summary>
    public virtual void OnAttackResult(AttackResult result) { }

    /// <summary>Takes first steps while the match loads, so that none is slow at the first punch.</summary>
    public virtual void OnFakeFunctionCall() { }

    public virtual void OnHitDown(Character downer) { }

    public virtual void OnMegaPunchStart(Character sender) { }

    public virtual void OnMegaPunchEnd(Character sender) { }

    public virtual void OnMegaPunchStop(Character sender) { }

    public virtual void OnCollisionEnter(Collision collision) { }

    public virtual void OnCollisionExit(Collision collision) { }

    /// <summary>The boxer leaves the world.</summary>
    public virtual void OnDestory() { }

    /// <summary>The boxer's own punch can hit no more.</summary>
    public virtual void OnAttackHitEnd() { }

    public virtual void OnAttackEnd() { }

    public virtual void OnClinchBegin() { }

    public virtual void OnClinchEnd() { }

    public virtual void OnEvadeEnd() { }

    /// <summary>A boxer got up.</summary>
    public virtual void OnDownRecovery(Character sender) { }

    public virtual void OnCommand(CommandID cmd) { }
}
