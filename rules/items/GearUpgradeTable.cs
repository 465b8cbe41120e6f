namespace Rules.Items;

/// <summary>What each level of gear costs.</summary>
[XmlOption(Server | Optional)]
public sealed class GearUpgradeContainer : TableContainer;
