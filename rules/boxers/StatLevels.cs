namespace Rules.Boxers;

/// <summary>How strong a boxer of the game's own is.</summary>
public abstract class StatLevels
{
    public int PowerJab;
    public int PowerHook;
    public int PowerUppercut;
    public int ResistJab;
    public int ResistHook;
    public int ResistUppercut;
    public int CombinationJab;
    public int CombinationHook;
    public int CombinationUppercut;
    public int SpeedJab;
    public int SpeedHook;
    public int SpeedUppercut;
    public int Health;
    public int Recovery;

    // What he takes from his opponent.
    public int SpeedDownJab;
    public int SpeedDownHook;
    public int SpeedDownUppercut;
    public int CombinationDownJab;
    public int CombinationDownHook;
    public int CombinationDownUppercut;

    StatData? _stat;

    /// <summary>The same as the game counts it.</summary>
    public StatData stat => _stat ??= MakeStat();

    StatData MakeStat()
    {
        var data = new StatData(0);
        Set(StatType.POWER_JAB, PowerJab, PowerHook, PowerUppercut);
        Set(StatType.RESIST_JAB, ResistJab, ResistHook, ResistUppercut);
        Set(StatType.SPEED_JAB, SpeedJab, SpeedHook, SpeedUppercut);
        Set(StatType.COMBINATION_JAB, CombinationJab, CombinationHook, CombinationUppercut);
        Set(StatType.HEALTH, Health);
        Set(StatType.RECOVERY, Recovery);
        Set(StatType.SPEED_DOWN_JAB, SpeedDownJab, SpeedDownHook, SpeedDownUppercut);
        Set(StatType.COMBINATION_DOWN_JAB, CombinationDownJab, CombinationDownHook, CombinationDownUppercut);
        return data;

        // Hook and uppercut stand behind the jab in every group.
        void Set(StatType first, params ReadOnlySpan<int> levels)
        {
            for (var i = 0; i < levels.Length; i++)
                data.UpdateStat(first + i, levels[i], 0);
        }
    }
}
