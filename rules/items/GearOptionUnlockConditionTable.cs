namespace Rules.Items;

/// <summary>When an option slot opens.</summary>
public sealed class GearOptionUnlockConditionContainer : TableContainer;
