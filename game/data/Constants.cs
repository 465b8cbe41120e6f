using static Rules.Constants.ConstantsType;

namespace Game.Data;

/// <summary>
/// The holder of tuning values: those of the constant table (<c>Constants.Table.cs</c>) and those set on its scene object
/// (<c>Constants.Scene.cs</c>), with a few helpers that everybody uses.
/// </summary>
public sealed partial class Constants : MonoSingleton<Constants>, IChecked
{
    /// <summary>Reads the dates of the server's answers.</summary>
    public static CultureInfo DateTimeFomatter { get; set; } = CultureInfo.GetCultureInfo("en-US");

    public static DateTime UTCNow => CommonUtil.UTCNow;

    public static DateTime NextWeekDateTime => GameCustomDataService.NextWeekDateTime;

    public static DateTime NextClanWeekDataTime => GameCustomDataService.NextClanWeekDateTime;

    public static QuorinsLevelTable LevelTable => QuorinsLevelTable.Instance;

    /// <summary>Whole seconds.</summary>
    public float roundTime => Int(RoundTime);

    public long ResetSkillPoint => (long)ConstantTable.Instance.Get(ResetSkillPoint_Cost);

    public static int ChocobarItemId => IntOr(ConstantsType.ChocobarItemId, 0);

    public static int RageItemId => IntOr(ConstantsType.RageItemId, 0);

    /// <summary>Chance that a punch breaks a block.</summary>
    public static float GetBlockBreakRate(AttackType type) => type switch
    {
        AttackType.Jab => Float(DefaultRateOfJabBlockbreak),
        AttackType.Hook => Float(DefaultRateOfHookBlockbreak),
        AttackType.Uppercut => Float(DefaultRateOfUppercutBlockbreak),
        _ => 0,
    };

    public static int GetCostumeOptionLevelCount() => Int(StatLevelValue);

    public static string GetPrefabPath(eUISourceType type, string? itemName)
    {
        var folder = type switch
        {
            eUISourceType.POPUP => "popups",
            eUISourceType.PANEL => "panel",
            eUISourceType.TOAST => "toasts",
            eUISourceType.UIITEM => "uiitems",
            eUISourceType.LISTITEM => "listitems",
            eUISourceType.ITEM => "item",
            _ => null,
        };
        return folder != null && itemName != null ? $"prefabs/ui/{folder}/{itemName}" : "ERROR";
    }

    IEnumerable<string> IChecked.Faults() => SoundNames.Faults(
        [_SoundStartGame, _SoundEnterLoading, _SoundPopupOpen, _SoundRoundEnd, _SoundSuperArmorHit, _SoundGroggyName, _SoundGroggyInName, _SoundGroggyOutName,
            .. _SoundLowHp.entries.Select(entry => entry.soundName)]);

    static int Int(ConstantsType type) => (int)ConstantTable.Instance.Get(type);

    static float Float(ConstantsType type) => (float)ConstantTable.Instance.Get(type);

    static int IntOr(ConstantsType type, int otherwise) =>
        ConstantTable.Items.TryGetValue(type, out var value) ? (int)value : otherwise;

    /// <summary>Getting up after a knock-down.</summary>
    public static class DownRecovery
    {
        public static float RecoveryTime => Float(DownRecoveryTime);

        public static float RecoveryRealTime => Float(DownRecoveryRealTime);

        public static float RecoveryPointPerTouch => Float(DownRecoveryTouchCountHandler);

        public static float OneTabInterval => Float(DownRecoveryOneTabTimeInterval);

        public static float AutoRecoveryPointPerSec => Float(DownRecoveryAutoPoint);

        public static float RecoveryTimeScale => RecoveryTime / RecoveryRealTime;

        public static float RealTimePerSec => RecoveryRealTime / RecoveryTime;

        /// <summary>From 0 to 1.</summary>
        public static float DownRecoveryImpossiblePercentage => Float(ConstantsType.DownRecoveryImpossiblePercentage) / 100;
    }

    /// <summary>Read at every punch, so the first read counts for the whole run.</summary>
    public static class AttackSpeed
    {
        static float? _hitDelayPenalty, _hitDelayMax, _combinationMax, _combinationMin, _combinationLevelHandler;

        public static float HitDelayPenalty => _hitDelayPenalty ??= Float(HitDelay_Penalty);

        public static float HitDelayMax => _hitDelayMax ??= Float(HitDelay_Max);

        public static float CombinationMax => _combinationMax ??= Float(AttackCombination_Max);

        public static float CombinationMin => _combinationMin ??= Float(AttackCombination_Min);

        public static float CombinationLevelHandler => _combinationLevelHandler ??= Float(ExpressCalculationHD_Combination);
    }
}
