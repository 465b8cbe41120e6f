using MatchType = Rules.Match.MatchType;

namespace Rules.Fight.Ai;

/// <summary>A moment of the fight, and what to do in it.</summary>
public sealed class AiFuzzyCase
{
    public int FuzzyId;
    public AiFuzzyValueBool Rage, RageOpponent;
    public AiFuzzyValueStep3 Damage, Evade;
    public AiFuzzySituation Situation;
    public AiModuleType Module;

    public override string ToString() => $"{(int)Rage}|{(int)RageOpponent}|{(int)Damage}|{(int)Evade}|{(int)Situation}";
}

/// <summary>The modules of one way to fight, by case.</summary>
public sealed class AiFuzzyTable
{
    readonly List<AiFuzzyCase> cases = [];
    readonly Dictionary<string, AiModuleType> moduleByCases = [];

    public void Add(AiFuzzyCase c)
    {
        cases.Add(c);
        moduleByCases[c.ToString()] = c.Module;
    }

    public AiModuleType GetModule(string strCases) => moduleByCases.GetValueOrDefault(strCases);

    public override string ToString() => string.Join('\n', cases);
}

/// <summary>What he does instead when something happens to him or to the other. The smaller priority wins.</summary>
public sealed class AiFreezeData
{
    [Column("Priority")] public int priority;

    /// <summary>A freeze's name, or the main ability of a buff.</summary>
    [Column("Type")] public string type = "";
    [Column("Target")] public BuffTarget target;
    [Column("Module")] public AiModuleType module;

    /// <summary>Goes on when what stood above it is over.</summary>
    [Column("Restore")] public bool runOnRestore;

    public override string ToString() => $"{type} ({target}) = {module}";
}

public sealed class FreezeTable
{
    readonly Dictionary<string, AiFreezeData> table = new(StringComparer.OrdinalIgnoreCase);

    public void Set(IEnumerable<AiFreezeData>? items)
    {
        foreach (var row in items ?? [])
            if (row.module != AiModuleType.Invalid && row.type.Length > 0)
                table[MakeKey(row.type, row.target)] = row;
    }

    public AiFreezeData? Get(string type, BuffTarget target) => type.Length == 0 ? null : table.GetValueOrDefault(MakeKey(type, target));

    public void Clear() => table.Clear();

    static string MakeKey(string type, BuffTarget target) => $"{type}{target}";
}

/// <summary>Which opponents suit a player with so many trophies.</summary>
public sealed class AiGradeData
{
    [Column("Trophy")] public long trophy;
    [Column("Min")] public int min;
    [Column("Max")] public int max;
}

/// <summary>When a delay of which kind applies.</summary>
public sealed class DelayCaseData
{
    public BoxerState State;
    public BoxerCommandType Command;
    public DelayType DelayType;
}

/// <summary>Seconds that pass before a command.</summary>
public sealed class DelayTimeData
{
    public int ID;
    public DelayType DelayType;
    [Column("Min")] public float min;
    [Column("Max")] public float max;
}

public sealed class DelayTimeTable
{
    readonly SortedList<int, DelayTimeData?[]> delayTimeTable = [];

    [Rows("Matches")] public List<MatchType> Matches = [];
    [Rows("DelayTimes")] public List<DelayTimeData> DelayTimes = [];

    public void Init()
    {
        foreach (var row in DelayTimes)
        {
            if (!delayTimeTable.TryGetValue(row.ID, out var slots))
                delayTimeTable[row.ID] = slots = new DelayTimeData?[(int)DelayType.Count];
            slots[(int)row.DelayType] = row;
        }
        DelayTimes = [];
    }

    /// <summary>The row of the id, else of the next larger one, else the last.</summary>
    public DelayTimeData?[]? Find(int id) => Lookup.AtOrAbove(delayTimeTable.Keys, id) is >= 0 and var place ? delayTimeTable.Values[place] : null;
}

static class Lookup
{
    /// <summary>The place of the key, else of the next larger one, else the last; −1 without keys.</summary>
    public static int AtOrAbove<T>(IList<T> keys, T key) where T : IComparable<T>
    {
        for (var i = 0; i < keys.Count; i++)
            if (keys[i].CompareTo(key) >= 0)
                return i;
        return keys.Count - 1;
    }
}

public sealed class AiAlternativeData
{
    public AiModuleType Module;
    public MatchType MatchType;
    public AiModuleType Alternative;
}

/// <summary>A number with a name.</summary>
public sealed class AiHandlerData
{
    public string Name = "", Value = "";
}

public sealed class AiEvadeChanceData
{
    public int ID;

    /// <summary>"Jab_L", "Jab" for both hands, or "Clinch".</summary>
    public string AttackID = "";
    public float Chance;
}

public sealed class SmartCancelHander
{
    public string Handler = "";
    public float Value;
}

/// <summary>How often and how late he gets up.</summary>
public sealed class DownRecoveryData
{
    public int ID, CountMin, CountMax;
    public float TimeMin, TimeMax, TimePenalty, ReduceHp;
}

/// <summary>What he does with a break. Percentages.</summary>
public sealed class BreakTimeData
{
    [Column("ID")] public int id;
    [Column("HP")] public int weightHP;
    [Column("Rage")] public int weightRage;
    [Column("NextRound")] public int weightNextRound;
    [Column("Case2")] public float case2;
    [Column("Case3")] public float case3;
    [Column("Case4")] public float case4;
    [Column("Case6")] public int case6;
    [Column("WeightCondition1")] public float retroFit1_Value;
    [Column("WeightValue1")] public int retroFit1_Growth;
    [Column("Retrofit3_Value")] public float retroFit3_Value;
    [Column("Retrofit3_Growth")] public int retroFit3_Growth;
}
