namespace Rules.Fight;

/// <summary>What a recorded match is made of. The numbers stand in stored replays.</summary>
public enum NewReplayEventType
{
    Invalid = 0, PlayAnimation, PlaySequence, ResetAnimationSpeed, ShowDamageLabel, SyncHPDP, ApplyFaceScar, UpdateRageState,
    UpdateDamageRecoveryState, EnterGroggyStateWarning,
    UpdateGroggyStateWarning = 10, LeaveGroggyStateWarning, EnableGroggyEffect, RefreshGroggyAnimationSpeed, RestoreBackground,
    MegaPunchCreateEffect, MegaPunchDestroyEffect, ShowRoundEffect, WaitForSeconds, ResetPosition,
    PlayerReady = 20, BreakTimeStart, Pause, UpdateDownRecoveryState, ShowEffect, SetComboCount, StopSequenceLayer, BuffStart,
    BuffEnd, SyncAnimation,
    OnRageStart = 30, OnRageEnd, SetCurrentRoundNumber, SyncTime, ChangeRingGirl, Move, StartClinchMove, StopClinchMove,
    StopWanderSystem, HitMove,
    ReplayEnd = 40, SponsorBuffStart, SponsorBuffEnd, OnMegapunchHitDown, OnDownRecoveryPointChange, OnPlayerDownRecoveryFinish,
    OnPlayerDownRecovery, PauseBoxers, ResumeBoxers, ApplySuperArmorHit,
    ApplyStatusEffect = 50, PlayStatusEffect, ResetStatusEffect, ShowSponsorEffect, HideSponsorEffect, MegaPunchBuffStart,
    MegaPunchBuffEnd, MegaPunchBuffUpdateSP, PlayBreakTimeSequence, SetMovingHold,
    SetWandering = 60, SetGroggyAnimation, BackupPositions, RestorePositions, ResetGameCamera, SetCharacterHPDPMaxHPMaxDP,
    ISInfiniteTime = 67, BuffOnCharge, BuffAddStack,
    BuffDurationChanged = 70, ApplyStatusEndTimeEffect, PlayStatusEndTimeEffect, PlayEffectOnCharacter, SyncShield, Wander,
    BuffNumber,
}
