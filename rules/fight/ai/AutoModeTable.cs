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
