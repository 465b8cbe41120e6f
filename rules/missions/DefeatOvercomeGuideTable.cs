namespace Rules.Missions;

/// <summary>What helps after a row of defeats.</summary>
[XmlOption(Client)]
public sealed class DefeatOvercomeGuideContainer : TableContainer;
