namespace Game.Features.Boxers.Roster;

/// <summary>What a boxer's stats are worth, by where they come from.</summary>
public partial class UIStatsPopup
{
    static readonly eClientStatTableType[] _lvUpDataTypes = [eClientStatTableType.LevelStat, eClientStatTableType.BioGearCollection];
    static readonly eClientStatTableType[] _characterStatDataTypes = [eClientStatTableType.Gym, eClientStatTableType.CostumeCollection];
    static readonly eClientStatTableType[] _GearStatTableTypes = [eClientStatTableType.Gear, eClientStatTableType.BioGear];

    /// <summary>All but critical hits and skill damage.</summary>
    static readonly StatType[] _counted =
    [
        StatType.POWER_JAB, StatType.POWER_HOOK, StatType.POWER_UPPERCUT, StatType.SPEED_JAB, StatType.SPEED_HOOK, StatType.SPEED_UPPERCUT,
        StatType.COMBINATION_JAB, StatType.COMBINATION_HOOK, StatType.COMBINATION_UPPERCUT, StatType.RESIST_JAB, StatType.RESIST_HOOK,
        StatType.RESIST_UPPERCUT, StatType.HEALTH, StatType.RECOVERY, StatType.SPEED_DOWN_JAB, StatType.SPEED_DOWN_HOOK,
        StatType.SPEED_DOWN_UPPERCUT, StatType.COMBINATION_DOWN_JAB, StatType.COMBINATION_DOWN_HOOK, StatType.COMBINATION_DOWN_UPPERCUT,
    ];

    /// <summary>What a boxer in the ring has of a stat. Some opponents have a health of their own.</summary>
    public static long GetStatOf(Character? boxer, StatType statType) => boxer switch
    {
        { characterData.Owner: AIPlayerData { HealthCustom: not null } } when statType == StatType.HEALTH => (long)boxer.maxHP,
        { statSystem: { } system } => GetUIStatValue(system, boxer.CharId, statType),
        _ => 0,
    };

    public static long GetPowerOf(Character? boxer) => _counted.Sum(type => GetStatOf(boxer, type));

    /// <summary>The battle point: one number for how strong a boxer is.</summary>
    public static long GetUITotalValue(UserStatSystemBase system, int charId) => GetUIStatValue(system, charId, _counted);

    public static long GetUIStatValue(UserStatSystemBase system, int charId, IEnumerable<StatType> statTypes) =>
        statTypes.Sum(type => GetUIStatValue(system, charId, type));

    public static long GetUIStatValue(UserStatSystemBase system, int charId, StatType statType)
    {
        var (level, growth, gear) = GetUIStatShares(system, charId, statType);
        return level + growth + gear;
    }

    /// <summary>What a stat would be at the top level, with all else as it is.</summary>
    public static long GetUIStatMost(UserStatSystemBase system, int charId, StatType statType)
    {
        var now = GetUIStatValue(system, charId, statType);
        var top = CommonLogicFunc.GetStatLevelToValue(statType, CommonLogicFunc.GetMaxStatLevel(statType), UserStatUtility.GetStatFactor(eClientStatTableType.LevelStat));
        return Math.Max(now, now - ProcTabFilterValue(system, [eClientStatTableType.LevelStat], charId, statType) + top);
    }

    /// <summary>What his level, his training and clothes, and his gear bring to a stat.</summary>
    public static (long level, long growth, long gear) GetUIStatShares(UserStatSystemBase system, int charId, StatType statType) =>
        (ProcTabFilterValue(system, _lvUpDataTypes, charId, statType), ProcTabFilterValue(system, _characterStatDataTypes, charId, statType),
            ProcTabFilterValue(system, _GearStatTableTypes, charId, statType));

    /// <summary>What some sources bring to the battle point.</summary>
    public static long GetUISourceValue(UserStatSystemBase system, int charId, params eClientStatTableType[] sources) =>
        _counted.Sum(type => ProcTabFilterValue(system, sources, charId, type));

    /// <summary>What some sources bring.</summary>
    public static long ProcTabFilterValue(UserStatSystemBase system, IEnumerable<eClientStatTableType> sources, int charId, StatType statType) =>
        sources.Sum(source => (long)CommonLogicFunc.GetStatLevelToValue(
            statType, LevelOf(system, charId, source, statType),
            source == eClientStatTableType.BioGearCollection ? 1 : UserStatUtility.GetStatFactor(source)));

    /// <summary>What a source adds to the level of a stat. Gear that slows the opponent holds its levels under the stat that it slows.</summary>
    public static int LevelOf(UserStatSystemBase system, int charId, eClientStatTableType source, StatType statType)
    {
        var slowed = statType switch
        {
            >= StatType.SPEED_DOWN_JAB and <= StatType.SPEED_DOWN_UPPERCUT => statType - 11,
            >= StatType.COMBINATION_DOWN_JAB and <= StatType.COMBINATION_DOWN_UPPERCUT => statType - 20,
            _ => (StatType?)null,
        };
        var level = system.GetLevel(charId, source, statType);
        return slowed is { } stat ? level + (int)system.GetValue(charId, source, GearOptionType.NPC_STAT_DOWN, (int)stat) : level;
    }
}
