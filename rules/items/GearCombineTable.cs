namespace Rules.Items;

/// <summary>What becomes of two pieces of gear.</summary>
[XmlOption(Server)]
public sealed class GearCombineContainer : TableContainer;
