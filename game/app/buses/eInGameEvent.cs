namespace Game.App.Buses;

/// <summary>What happens in a match.</summary>
public enum eInGameEvent
{
    None = -1,
    OnStateChange = 0, OnChangeDP, OnChangeHP, OnIdle, OnAttackBegin, OnAttackEnd, OnAttackResult, OnGroggyStart, OnGroggyEnd,
    OnDown,
    OnMegaPunchStart = 10, OnForceResetFreeze, OnMegaPunchHit, OnMegaPunchEnd, OnMegaPunchStop, OnEvadeSuccess, OnEvadeCancel,
    OnBlockBegin, OnBlockEnd, OnBlockBroken,
    OnBlockSuccess = 20, OnAttackCancel, OnClinchEnabledOnOff, OnClinchBegin, OnClinchSuccess, OnClinchEnd, OnBuffChange,
    OnChangeBuffStack, OnSuperArmorOnOff, OnStaminaWarningOnOff,
    OnLowStaminaOnOff = 30, OnCommandDone, OnRageStart, OnRageEnd, OnChangeRageState, OnChangeRageValue, OnRageUnuse,
    OnSkillTriggerRage, OnPartChanged, OnDownAnimEnd,
    OnStaminaChange = 40, OnGroggyStateChange, OnGroggyWarningTimeOut, OnChangeAttackResult, OnDisableAttack, OnEnableAttack,
    OnDisableWeaving, OnEnableWeaving, OnEnableConfusion, OnDisableConfusion,
    OnReplayCollisionEnter = 50, OnReplayCollisionExit, OnRefreshActionButtonStates, OnAiFreeze, OnUpdatePostureValue,
    OnPostureWarningChange, OnDownReocveryStart, OnDownReocveryFinish, OnGuardPosition, OnBuffMegaPunchEnd,
    OnIdleSafely = 60, QuickTimeEventResult, UseProtectBuff, UseSuperArmorBuff, OnLateRoundStart, OnPublicSkillTrigger,
    OnBreakTimeEnd, DeactiveSkipButton, OnUsePattern, OnMegaPunchCompletlyEnd,
    OnMegaPunchDamageResult = 70, OnShieldUpdate, ChangeCreateStackCount, OnRecoveryStaminaBySkill, BeforeProcDamage,
    OnEnableShield, OnDisableShield, Max,
}
