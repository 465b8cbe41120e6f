namespace Rules.Guides;

/// <summary>The help of a screen.</summary>
public sealed class HelpPrefab_Data
{
    public string PanelName = "";
    public string PrefabName = "";
    public int PrefabStylingType;
    public string TitleName = "";
    [Column("HelpTabID")] public List<int> HelpTabIDList = [];
    public int DefaultTabID;
}

/// <summary>A page of help. Titles, texts and pictures belong together by their places.</summary>
public sealed class HelpTab_Data
{
    public int HelpTabID;
    [Column("TabStylingType")] public int TabSTylingType;
    public string TabName = "";
    [Column("DescTitle01")] public List<string> DescTitle01List = [];
    [Column("Desc01")] public List<string> Desc01List = [];
    [Column("Img01")] public List<string> Img01List = [];
    [Column("AtlasName01")] public List<string> AtlasName01List = [];
    public bool Scroll;
}

/// <summary>The pages of the help.</summary>
[XmlOption(Client)]
public sealed class HelpContainer : TableContainer
{
    [Rows("HelpPrefabData")] public List<HelpPrefab_Data> HelpPrefabDataList = [];
    [Rows("HelpTabData")] public List<HelpTab_Data> HelpTabDataList = [];
}

/// <summary>Which screens have a help.</summary>
public sealed class HelpTable : BaseTable<string, HelpPrefab_Data, HelpContainer, HelpTable>
{
    readonly Dictionary<int, HelpTab_Data> _tabs = [];

    public HelpPrefab_Data? GetHelpPrefabData(string panelName) => Get(panelName);

    public HelpTab_Data? GetTabData(int tabId) => _tabs.GetValueOrDefault(tabId);

    public override void Release()
    {
        _tabs.Clear();
        base.Release();
    }

    protected override bool Build(StringBuilder message, HelpContainer container, bool checkValidity)
    {
        foreach (var tab in container.HelpTabDataList)
            _tabs[tab.HelpTabID] = tab;
        return AddRows(message, container.HelpPrefabDataList, row => row.PanelName);
    }
}
