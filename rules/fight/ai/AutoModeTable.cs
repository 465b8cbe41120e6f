namespace Rules.Fight.Ai;

/// <summary>Whether a boxer may fight by himself in a kind of match.</summary>
public sealed class AutoModeData
{
    public Match.MatchType matchType;
    public bool use;
    public bool show;
    public int condition;
    public string titleId = "";
    public string descId = "";
}

/// <summary>When a boxer may fight by himself against an opponent of the arcade.</summary>
public sealed class AutoModeArcadeData
{
    public int npc;
    public int condition;
}

/// <summary>Which matches can fight themselves.</summary>
[XmlOption(Invalid)]
public sealed class AutoModeContainer : TableContainer
{
    [Rows(null, "AutoMode")] public List<AutoModeData> items = [];
    [Rows(null, "AutoModeArcade")] public List<AutoModeArcadeData> arcades = [];
}

/// <summary>Which matches may fight themselves, by their kind, and which opponents of the arcade. What is not listed may not.</summary>
public sealed class AutoModeTable : BaseTable<Match.MatchType, AutoModeData, AutoModeContainer, AutoModeTable>
{
    public Dictionary<int, AutoModeArcadeData> arcadeData { get; } = [];

    public bool CheckUse(Match.MatchType type) => Get(type) is { use: true };

    public bool CheckUse(int npcId) => arcadeData.ContainsKey(npcId);

    public override void Release()
    {
        base.Release();
        arcadeData.Clear();
    }

    protected override bool Build(StringBuilder message, AutoModeContainer container, bool checkValidity)
    {
        foreach (var row in container.items)
            if (!Items.TryAdd(row.matchType, row))
                return Fail(message, $"MatchType :{row.matchType} is Duplicate!");
        foreach (var row in container.arcades)
            if (!arcadeData.TryAdd(row.npc, row))
                return Fail(message, $"NPC :{row.npc} is Duplicate!");
        return Succeed(message, Items.Count);
    }
}
