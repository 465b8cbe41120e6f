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
}
