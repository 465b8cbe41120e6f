namespace Rules.Items;

/// <summary>The recipes of omega gear.</summary>
public sealed class OmegaLaboratoryContainer : TableContainer;
