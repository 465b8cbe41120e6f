using static Rules.Constants.ConstantsType;

namespace Game.Data;

/// <summary>
/// The holder of tuning values: those of the constant table (<c>Constants.Table.cs</c>) and those set on its scene object
/// (<c>Constants.Scene.cs</c>), with a few helpers that everybody uses.
/// </summary>
public sealed partial class Constants : MonoSingleton<Constants>, IChecked
{
    public const int HideMissionKey = -2;
    public const int InvalidMissionUnlockKey = -1;
    public const int InvalidMissionNextKey = -1;
    public const int _CommonticketID = 1000;
    public const int ArcadeCharStartIndex = 1000;

    /// <summary>Where the store-review prompt keeps when it may come again.</summary>
    public const string ReviewLocalPrefsKey = "NEXT_SHOW_REVIEW";

    /// <summary>Reads the dates of the server's answers.</summary>
    public static CultureInfo DateTimeFomatter { get; set; } = CultureInfo.GetCultureInfo("en-US");

    public static DateTime UTCNow => CommonUtil.UTCNow;

    public static short CurWeekIdx => GameCustomDataService.CurWeekIdx;

    public static DateTime NextWeekDateTime => GameCustomDataService.NextWeekDateTime;

    public static DateTime NextClanWeekDataTime => GameCustomDataService.NextClanWeekDateTime;

    public static QuorinsLevelTable LevelTable => QuorinsLevelTable.Instance;

    /// <summary>How long a condition point takes to come back.</summary>
    public TimeSpan ConditionChargeTerm => GameCustomTable.Instance.GetApChargeTerm();

    /// <summary>Whole seconds.</summary>
    public float roundTime => Int(RoundTime);

    /// <summary>Four values, one for each step of the result's score.</summary>
    public float[] gameResultScoreAdjustmentHandler =>
    [
        Float(GameResultScoreAdjustmentHandler01), Float(GameResultScoreAdjustmentHandler02),
        Float(GameResultScoreAdjustmentHandler03), Float(GameResultScoreAdjustmentHandler04),
    ];

    public long ResetSkillPoint => (long)ConstantTable.Instance.Get(ResetSkillPoint_Cost);

    public string ResetSkillPointString => Int(ResetSkillPoint_Cost).ToString(CultureInfo.InvariantCulture);

    public int gloveLimitBreakTerm => Int(GloveLimitBreakTerm);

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

    public static string GetRankingIconName(int rank) => rank is 2 or 3 ? $"rank{rank}" : "rank1";

    public static string GetDivisionGradeIconName(int division_grade) => $"ZRH_LeagueGUI_ico_Emblem_{division_grade}";

    public int GetMatchResultGradeValue(MatchResultGrade grade) => grade switch
    {
        MatchResultGrade.S => Int(WinningPoint_ResultGradeS),
        MatchResultGrade.A => Int(WinningPoint_ResultGradeA),
        _ => Int(WinningPoint_ResultGradeB),
    };

    /// <summary>Health of a boxer in the tutorial; 1000 for one that the table doesn't know.</summary>
    public float GetTutorialNpcMaxHp(int npcId) =>
        Enum.TryParse<ConstantsType>($"TutorialNpc_Health_{npcId}", out var type) ? IntOr(type, 1000) : 1000;

    public int GetGearMaxLevel(int rarity) => Int(GearDefaultMaxLV) + (Int(GearUpgradeAddMaxLV) * (rarity - 1));

    public static int GetCostumeOptionLevelCount() => Int(StatLevelValue);

    /// <summary>Path of a UI template.</summary>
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

    /// <summary>Group matches. The first read counts for the whole run.</summary>
    public static class GroupMatch
    {
        static int? _matchCountMax, _rechargeCountMax, _rechargeProductId;
        static TimeSpan? _profileUpdateTerm, _rankingUpdateTerm;

        public static int MatchCountMax => _matchCountMax ??= Math.Max(0, Int(MaxGroupMatchPoint));

        public static int RechargeCountMax => _rechargeCountMax ??= Math.Max(0, Int(DailyGroupMatchReChargeChance));

        public static int RechargeProductId => _rechargeProductId ??= Int(GroupMatchRechargeProductId);

        public static TimeSpan ProfileUpdateTerm => _profileUpdateTerm ??= Seconds(GroupMatchProfileUpdateTerm);

        public static TimeSpan RankingUpdateTerm => _rankingUpdateTerm ??= Seconds(GroupMatchRankingUpdateTerm);

        static TimeSpan Seconds(ConstantsType type) => TimeSpan.FromSeconds(Math.Max(0, Int(type)));
    }
}
