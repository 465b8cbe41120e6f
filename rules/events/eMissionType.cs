namespace Rules.Events;

/// <summary>What a mission of an event or of a boss battle asks for.</summary>
public enum eMissionType
{
    None = -1, CompleteVictory = 0, WinningEvadeAllMegaPunch, WinningUseMegaPunch, WinningNotUseMegaPunch, WinningWeavingInterruption, WinningShock,
    WinningBlockBreak, WinningObstructStaminaRecover, VictoryTargetStage, NoDownVictory,
    WinningHPRate = 10, WinningUseJab, WinningUseHook, WinningUseUpper, WinningWeavingSuccess, WinningDamageInRage, WinningUseStun, WinningNoStun,
    CountWinEventMode, CountPlayEventMode,
    WeavingSuccessContinuously = 20, BossBattleQTESuccess, BossBattleQTESuccessUnder, BossBattlePostureBreak, BossBattleSuperComboSuccess,
    BossBattleNotUseSuperCombo, WinningDebuffDamage, WinningGuardSuccess, WinningNotUseJab, WinningNotUseHook,
    WinningNotUseUpper = 30, Max,
}
