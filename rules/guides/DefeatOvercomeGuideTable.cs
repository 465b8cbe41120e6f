namespace Rules.Guides;

/// <summary>Advice after a defeat.</summary>
public sealed class DefeatOvercomeGuideData
{
    public int DefeatOvercomeID;
    public int UseCheck;

    // Names of matches, and ids of what must hold, with commas.
    public string TargetGamemode = "";
    public string Set_TriggerIDs = "";
    public int Priority;
    public string GuideImg1 = "";
    public string StyleImg1 = "";
    public string MainGuideString1 = "";
    public string SubGuideString1 = "";
    public string SubGuideString2 = "";
    public string DestinationType = "";
    public string Destination = "";
    public string DestinationParam1 = "";
}

/// <summary>What must hold for it.</summary>
public sealed class DefeatOvercomeGuideTriggerData
{
    public int TriggerID;
    public string TriggerType = "";
    public string TriggerTypeParam1 = "";
}

/// <summary>What helps after a row of defeats.</summary>
[XmlOption(Client)]
public sealed class DefeatOvercomeGuideContainer : TableContainer
{
    [Rows("DefeatOvercomeListData")] public List<DefeatOvercomeGuideData> items = [];
    [Rows("TriggerListData")] public List<DefeatOvercomeGuideTriggerData> triggers = [];
}
