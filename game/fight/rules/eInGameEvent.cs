namespace Game.Fight.Rules;

/// <summary>An event that concerns one boxer.</summary>
public interface IBoxerEvent : IInGameEvent
{
    Character Boxer { get; }
}

/// <summary>What happens in a match: for each event the record that the bus carries. A feature can have more of them in its own folder.</summary>
public static class eInGameEvent
{
    // ---- his state, and what he does ----

    public readonly record struct OnStateChange(Character Boxer, BoxerState Before, BoxerState Now) : IBoxerEvent;

    public readonly record struct OnIdle(Character Boxer) : IBoxerEvent;

    public readonly record struct OnIdleSafely(Character Boxer) : IBoxerEvent;

    public readonly record struct OnCommandDone(Character Boxer, CommandID Command) : IBoxerEvent;

    public readonly record struct OnPartChanged(Character Boxer) : IBoxerEvent;

    public readonly record struct OnReplayCollisionEnter(Character Boxer, Collision Collision) : IBoxerEvent;

    public readonly record struct OnReplayCollisionExit(Character Boxer, Collision Collision) : IBoxerEvent;

    /// <summary>A record shows what stirred the audience.</summary>
    /// <param name="IsGreat">A fall or a victory, not only somebody who staggers.</param>
    public readonly record struct OnReplayCheer(bool IsGreat) : IInGameEvent;

    // ---- attacks ----

    public readonly record struct OnAttackBegin(Character Boxer) : IBoxerEvent;

    public readonly record struct OnAttackEnd(Character Boxer) : IBoxerEvent;

    public readonly record struct OnAttackCancel(Character Boxer, CommandID Command) : IBoxerEvent;

    public readonly record struct OnAttackResult(AttackResult Result) : IInGameEvent;

    public readonly record struct OnDisableAttack(Character Boxer) : IBoxerEvent;

    public readonly record struct OnEnableAttack(Character Boxer) : IBoxerEvent;

    // ---- defence ----

    public readonly record struct OnEvadeSuccess(Character Boxer) : IBoxerEvent;

    public readonly record struct OnEvadeCancel(Character Boxer, CommandID Command) : IBoxerEvent;

    public readonly record struct OnDisableWeaving(Character Boxer, SkillAbilityType Ability) : IBoxerEvent;

    public readonly record struct OnEnableWeaving(Character Boxer) : IBoxerEvent;

    public readonly record struct OnEnableConfusion(Character Boxer) : IBoxerEvent;

    public readonly record struct OnDisableConfusion(Character Boxer) : IBoxerEvent;

    public readonly record struct OnBlockBegin(Character Boxer) : IBoxerEvent;

    public readonly record struct OnBlockEnd(Character Boxer) : IBoxerEvent;

    public readonly record struct OnBlockBroken(Character Boxer) : IBoxerEvent;

    public readonly record struct OnBlockSuccess(Character Boxer) : IBoxerEvent;

    /// <summary>The player pressed the button of his guard.</summary>
    public readonly record struct OnGuardPosition(Character Boxer) : IBoxerEvent;

    // ---- health, breath, posture ----

    public readonly record struct BeforeProcDamage(Character Boxer) : IBoxerEvent;

    public readonly record struct OnChangeHP(Character Boxer, float Before, float Now) : IBoxerEvent;

    public readonly record struct OnChangeDP(Character Boxer) : IBoxerEvent;

    public readonly record struct OnEnableShield(Character Boxer) : IBoxerEvent;

    public readonly record struct OnDisableShield(Character Boxer) : IBoxerEvent;

    public readonly record struct OnStaminaChange(Character Boxer, float Gauge) : IBoxerEvent;

    public readonly record struct OnLowStaminaOnOff(Character Boxer, bool On) : IBoxerEvent;

    /// <summary>The AI minds his breath earlier than the gauge does.</summary>
    public readonly record struct OnStaminaWarningOnOff(Character Boxer, bool On) : IBoxerEvent;

    public readonly record struct OnRecoveryStaminaBySkill(Character Boxer) : IBoxerEvent;

    public readonly record struct OnUpdatePostureValue(Character Boxer, float Before, float Now) : IBoxerEvent;

    public readonly record struct OnPostureWarningChange(Character Boxer, bool On) : IBoxerEvent;

    // ---- staggering, going down, getting up ----

    /// <summary>He staggers. What the AI makes of it depends on what brought him there.</summary>
    public readonly record struct OnGroggyStart(Character Boxer, AiEventType AiEvent = AiEventType.GROGGY, AiFreezeType AiFreeze = AiFreezeType.Groggy) : IBoxerEvent;

    public readonly record struct OnGroggyEnd(Character Boxer, AiFreezeType AiFreeze = AiFreezeType.Groggy) : IBoxerEvent;

    public readonly record struct OnGroggyStateChange(Character Boxer, GroggyState Now, GroggyState Before) : IBoxerEvent;

    public readonly record struct OnGroggyWarningTimeOut(Character Boxer) : IBoxerEvent;

    public readonly record struct OnDown(Character Boxer) : IBoxerEvent;

    public readonly record struct OnDownAnimEnd(Character Boxer) : IBoxerEvent;

    public readonly record struct OnDownReocveryStart(Character Boxer) : IBoxerEvent;

    public readonly record struct OnDownReocveryFinish(Character Boxer, bool IsUp) : IBoxerEvent;

    // ---- clinch ----

    public readonly record struct OnClinchEnabledOnOff(Character Boxer, bool On) : IBoxerEvent;

    public readonly record struct OnClinchBegin(Character Boxer) : IBoxerEvent;

    public readonly record struct OnClinchSuccess(Character Boxer) : IBoxerEvent;

    public readonly record struct OnClinchEnd(Character Boxer, bool IsComplete) : IBoxerEvent;

    // ---- rage and mega punches ----

    public readonly record struct OnRageStart(Character Boxer) : IBoxerEvent;

    public readonly record struct OnRageEnd(Character Boxer) : IBoxerEvent;

    /// <summary>His rage is over, and he threw no mega punch in it.</summary>
    public readonly record struct OnRageUnuse(Character Boxer) : IBoxerEvent;

    public readonly record struct OnChangeRageState(Character Boxer, RageSystem.eState State) : IBoxerEvent;

    public readonly record struct OnChangeRageValue(Character Boxer) : IBoxerEvent;

    public readonly record struct OnMegaPunchStart(Character Boxer, MegaPunchAttribute MegaPunch) : IBoxerEvent;

    public readonly record struct OnMegaPunchHit(Character Boxer) : IBoxerEvent;

    public readonly record struct OnMegaPunchDamageResult(AttackResult Result) : IInGameEvent;

    public readonly record struct OnMegaPunchEnd(Character Boxer) : IBoxerEvent;

    public readonly record struct OnMegaPunchStop(Character Boxer) : IBoxerEvent;

    /// <summary>Nothing of it is left, neither scene nor armour.</summary>
    public readonly record struct OnMegaPunchCompletlyEnd(Character Boxer, Character? Opponent) : IBoxerEvent;

    public readonly record struct OnBuffMegaPunchEnd(Character Boxer) : IBoxerEvent;

    /// <summary>Damage that the armour of the boxer's mega punch takes.</summary>
    public readonly record struct OnShieldUpdate(Character Boxer, float Damage) : IBoxerEvent;

    // ---- skills and buffs ----

    public readonly record struct OnSkillTriggerRage(Character Boxer) : IBoxerEvent;

    public readonly record struct OnPublicSkillTrigger(Character Boxer, eSkillTriggerType Type, List<int> TriggerIds) : IBoxerEvent;

    public readonly record struct OnSkillBuff(Character Boxer, int SkillId) : IBoxerEvent;

    public readonly record struct OnBuffChange(Character Boxer, BuffItemData Buff, bool IsAdded) : IBoxerEvent;

    public readonly record struct OnChangeBuffStack(Character Boxer, BuffItemData Buff, int Before, int Now) : IBoxerEvent;

    /// <summary>How many stacks he has created; -1 when the buff ends that held them.</summary>
    public readonly record struct ChangeCreateStackCount(Character Boxer, int Count) : IBoxerEvent;

    public readonly record struct OnSuperArmorOnOff(Character Boxer, bool On, bool IsOfMegaPunch) : IBoxerEvent;

    public readonly record struct UseProtectBuff(Character Boxer, SkillAbilityType Ability) : IBoxerEvent;

    public readonly record struct UseSuperArmorBuff(Character Boxer, SkillAbilityType Ability) : IBoxerEvent;

    // ---- the AI ----

    public readonly record struct OnAiFreeze(Character? Cause, int Priority) : IInGameEvent;

    public readonly record struct OnForceResetFreeze : IInGameEvent;

    public readonly record struct OnUsePattern(Character Boxer, int Pattern) : IBoxerEvent;

    // ---- the match and its screen ----

    public readonly record struct OnLateRoundStart(int Round) : IInGameEvent;

    public readonly record struct OnBreakTimeStart : IInGameEvent;

    public readonly record struct OnBreakTimeEnd(Character Player, Character Enemy) : IInGameEvent;

    public readonly record struct OnRefreshActionButtonStates : IInGameEvent;

    public readonly record struct QuickTimeEventResult(bool IsSuccess) : IInGameEvent;

    public readonly record struct DeactiveSkipButton : IInGameEvent;
}
