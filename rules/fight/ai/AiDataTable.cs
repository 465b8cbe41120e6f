/*
 * Turns the settings by which computer opponents fight into tables that can be asked quickly. The
 * container takes the rows of the XML, and Build sorts them into dictionaries and an ordered
 * array, adding the opponents' own rows last. These lookups are static and shared, so Release has
 * to empty them along with the rows of the base. A getter that finds nothing answers with null,
 * zero or the zero value of an enum; a few try a default row or table first.
 */
using MatchType = Rules.Match.MatchType;

namespace Rules.Fight.Ai;

[XmlOption(Server | Optional)]
[Root("AiDataTable")]
public sealed class AiDataContainer : TableContainer
{
    [Rows("AiDataList", "AiData")] public List<AiData> items = [];
    [Rows("AiFuzzyCases", "Case")] public List<AiFuzzyCase> fuzzyCases = [];
    [Rows("AlternativeModules")] public List<AiAlternativeData> alternatives = [];
    [Rows("AiHandlerList")] public List<AiHandlerData> handlers = [];
    [Rows("AiFreezeList")] public List<AiFreezeData> freezeList = [];
    [Rows("BossAiFreezeList")] public List<AiFreezeData> bossfreezeList = [];
    [Rows("AiGradeList")] public List<AiGradeData> gradeList = [];
    [Rows("DelayCases")] public List<DelayCaseData> delayCases = [];
    /// <summary>
    /// Either table may be absent, and AddDelays passes over null. Which matches a table serves
    /// stands in its own Matches, not in the number of its column.
    /// </summary>
    [Column("DelayTimeTable1")] public DelayTimeTable? delayTimeTable1;
    [Column("DelayTimeTable2")] public DelayTimeTable? delayTimeTable2;
    [Rows("AiEvadeChanceList")] public List<AiEvadeChanceData> evadeChances = [];
    [Rows("CancelChanceList")] public List<CancelChanceData> cancelChances = [];
    [Rows("SmartCancelHandler")] public List<SmartCancelHander> smartCancelHandler = [];
    [Rows("DownRecoveryTable")] public List<DownRecoveryData> downRecoveryTable = [];
    [Rows("BreakTimeTable")] public List<BreakTimeData> breakTimeTable = [];
}

/// <summary>How opponents fight: a row for each of them, and what all of them look up.</summary>
public sealed class AiTable : BaseTable<int, AiData, AiDataContainer, AiTable>
{
    /// <summary>
    /// Build adds to the readonly tables in place, so what they hold stays until Release clears it.
    /// </summary>
    static readonly Dictionary<int, AiFuzzyTable> fuzzyTables = [];
    static readonly Dictionary<(AiModuleType, MatchType), AiModuleType> alternativeModules = [];
    static readonly Dictionary<string, string> handlerTable = [];
    static readonly FreezeTable freezeTable = new(), bossFreezeTable = new();
    static readonly Dictionary<int, Dictionary<string, float>> evadeChances = [];
    static readonly Dictionary<(BoxerState, BoxerCommandType), DelayType> delayCases = [];
    static readonly Dictionary<MatchType, DelayTimeTable> delayTimeTables = [];

    /// <summary>
    /// Build replaces these whole instead of adding to them, which is why they are not readonly.
    /// </summary>
    static AiGradeData[] grades = [];
    static Dictionary<int, CancelChanceData> cancelChances = [];
    static Dictionary<string, float> smartCancelHandlers = [];
    static Dictionary<int, DownRecoveryData> downRecoveryTable = [];
    static Dictionary<int, BreakTimeData> breakTimeTable = [];

    public override string XmlFileName => "AiDataTable.xml";

    /// <summary>The row, else the one that stands for all unknown opponents.</summary>
    public AiData? GetAI(int id) => Get(id) ?? (HasHandlerValue("DefaultAiId") ? Get(GetHandlerValue<int>("DefaultAiId")) : null);

    /// <summary>
    /// GetHandlerValue gives 0 for a missing name as well as for a value of 0, and this tells the
    /// two apart. GetAI asks it first, so that without a default it does not go looking for row 0.
    /// </summary>
    public bool HasHandlerValue(string name) => handlerTable.ContainsKey(name);

    /// <summary>What is missing or is no such value counts as 0.</summary>
    public T GetHandlerValue<T>(string name) where T : struct, IParsable<T> =>
        T.TryParse(handlerTable.GetValueOrDefault(name), CultureInfo.InvariantCulture, out var value) ? value : default;

    /// <summary>
    /// A pair without a row yields Invalid, the zero of the enum, and then the module itself comes
    /// back. The lookup happens once: an alternative is not exchanged for its own alternative.
    /// </summary>
    public AiModuleType GetAlternativeModule(AiModuleType module, MatchType type) =>
        alternativeModules.GetValueOrDefault((module, type)) is not AiModuleType.Invalid and var other ? other : module;

    /// <summary>
    /// Null when no case with a valid module names the id. The table is then asked with text in the
    /// form of AiFuzzyCase.ToString: 1|0|2|0|1 means rage, no rage of the other, high damage, low
    /// evade, losing.
    /// </summary>
    public AiFuzzyTable? GetFuzzyTable(int fuzzyId) => fuzzyTables.GetValueOrDefault(fuzzyId);

    public IReadOnlyDictionary<string, float>? GetEvadeChances(int evadeId) => evadeChances.GetValueOrDefault(evadeId);

    public CancelChanceData? GetCancelChance(int cancelId) => cancelChances.GetValueOrDefault(cancelId);

    public float GetSmartCancelHandlerValue(string name) => smartCancelHandlers.GetValueOrDefault(name);

    /// <summary>
    /// The case of the type does not matter, the target is part of the key, and an empty type gives
    /// null.
    /// </summary>
    public AiFreezeData? GetFreezeData(string type, BuffTarget target) => freezeTable.Get(type, target);

    public AiFreezeData? GetBossFreezeData(string type, BuffTarget target) => bossFreezeTable.Get(type, target);

    /// <summary>A row covers what lies above the one before it, up to its own trophies.</summary>
    public AiGradeData? GetGradeData(long trophy) => Array.Find(grades, grade => grade.trophy >= trophy) ?? grades.LastOrDefault();

    /// <summary>
    /// Only the table falls back to ANY, not the id: a match with a table of its own stays in it.
    /// With rows 10 and 20 there, id 15 gets row 20, and so does 99. The array is indexed by
    /// DelayType and holds null where no row was given.
    /// </summary>
    public static DelayTimeData?[]? GetDelayTimeData(MatchType match, int id) =>
        (delayTimeTables.GetValueOrDefault(match) ?? delayTimeTables.GetValueOrDefault(MatchType.ANY))?.Find(id);

    public static DelayType GetDelayType(BoxerState state, BoxerCommandType command) => delayCases.GetValueOrDefault((state, command));

    public static DownRecoveryData? GetDownRecoveryData(int id) => downRecoveryTable.GetValueOrDefault(id);

    public static BreakTimeData? GetBreakTimeData(int id) => breakTimeTable.GetValueOrDefault(id);

    public override void Release()
    {
        base.Release();
        fuzzyTables.Clear();
        alternativeModules.Clear();
        handlerTable.Clear();
        freezeTable.Clear();
        bossFreezeTable.Clear();
        evadeChances.Clear();
        delayCases.Clear();
        delayTimeTables.Clear();
        grades = [];
        cancelChances = [];
        smartCancelHandlers = [];
        downRecoveryTable = [];
        breakTimeTable = [];
    }

    protected override bool Build(StringBuilder message, AiDataContainer container, bool checkValidity)
    {
        // A case without a module can be left out because GetModule answers Invalid for unknown
        // cases anyway. Of two rows for the same case the later one wins.
        foreach (var one in container.fuzzyCases.Where(c => c.Module != AiModuleType.Invalid))
            fuzzyTables.GetOrAdd(one.FuzzyId).Add(one);
        // Assigned by key, so a later row for the same pair replaces the earlier one. Handlers and
        // delay cases behave alike.
        foreach (var row in container.alternatives)
            alternativeModules[(row.Module, row.MatchType)] = row.Alternative;
        foreach (var row in container.handlers)
            handlerTable[row.Name] = row.Value;
        freezeTable.Set(container.freezeList);
        bossFreezeTable.Set(container.bossfreezeList);
        // GetGradeData takes the first row that reaches the trophies, which is only right in
        // ascending order. With rows at 100 and 500, 100 trophies get the first, 101 the second,
        // and 900 the last.
        grades = [.. container.gradeList.OrderBy(grade => grade.trophy)];
        foreach (var row in container.delayCases)
            delayCases[(row.State, row.Command)] = row.DelayType;
        foreach (var row in container.evadeChances)
        {
            var chances = evadeChances.GetOrAdd(row.ID);
            if (!chances.TryAdd(row.AttackID, row.Chance))
                return Fail(message, $"evade chance {row.ID} names {row.AttackID} twice");
        }
        // Add and ToDictionary throw an ArgumentException on a repeated key. Catching it makes a
        // duplicate end as a failed Build with a message.
        try
        {
            AddDelays(container.delayTimeTable1);
            AddDelays(container.delayTimeTable2);
            cancelChances = container.cancelChances.ToDictionary(row => row.ID);
            smartCancelHandlers = container.smartCancelHandler.ToDictionary(row => row.Handler, row => row.Value);
            downRecoveryTable = container.downRecoveryTable.ToDictionary(row => row.ID);
            breakTimeTable = container.breakTimeTable.ToDictionary(row => row.id);
        }
        catch (ArgumentException e)
        {
            return Fail(message, e.Message);
        }
        return AddRows(message, container.items, row => row.ID);
    }

    /// <summary>One that holds for any match is the default, whatever else it names.</summary>
    static void AddDelays(DelayTimeTable? table)
    {
        if (table == null)
            return;
        // Moves the rows into the slots that Find reads, so it has to come before any lookup.
        table.Init();
        // A table that lists ANY is stored under ANY alone; its other matches reach it by the
        // fallback in GetDelayTimeData, unless another table claims them. A second ANY table
        // replaces the first, while a match named by two other tables makes Add throw.
        if (table.Matches.Contains(MatchType.ANY))
            delayTimeTables[MatchType.ANY] = table;
        else
            foreach (var match in table.Matches)
                delayTimeTables.Add(match, table);
    }
}
