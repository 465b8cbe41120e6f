namespace Rules.Missions;

/// <summary>The stages of the training ground.</summary>
public sealed class TrainingStageContainer : TableContainer;
