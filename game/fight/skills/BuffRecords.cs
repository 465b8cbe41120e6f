/*
 * Turns moments in a buff's life into typed entries of the match record; each goes through Add,
 * which leads to BoxerRecords.
 */
namespace Game.Fight.Skills;

/// <summary>What buffs write into the record of a match.</summary>
static class BuffRecords
{
    public static void Start(BaseBuff buff) => Add(NewReplayEventType.BuffStart, buff, buff.Duration, buff.IsChargeBuff);

    public static void End(BaseBuff buff) => Add(NewReplayEventType.BuffEnd, buff);

    public static void ChangeDuration(BaseBuff buff, float duration) => Add(NewReplayEventType.BuffDurationChanged, buff, duration, buff.IsChargeBuff);

    public static void AddStack(BaseBuff buff) => Add(NewReplayEventType.BuffAddStack, buff, buff.Duration, buff.Stack);

    /// <summary>
    /// A buff that isn't charged is written with 0.
    /// </summary>
    public static void Charge(BaseBuff buff) => Add(NewReplayEventType.BuffOnCharge, buff, buff.Duration, buff.ChargeGage ?? 0);

    public static void Number(BaseBuff buff, int number, bool isPercent) => Add(NewReplayEventType.BuffNumber, buff, number, isPercent);

    /// <summary>
    /// Boxer and buff id come first in each entry, then the caller's values in the order given.
    /// </summary>
    static void Add(NewReplayEventType type, BaseBuff buff, params object[] arguments) =>
        BoxerRecords.Add(type, [buff.target, buff.BuffId, .. arguments]);
}
