namespace Rules.Training;

/// <summary>The regular missions of rich boxers.</summary>
public sealed class SuperRichRegularMissionContainer : TableContainer;
