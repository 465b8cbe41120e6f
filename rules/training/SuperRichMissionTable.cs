namespace Rules.Training;

/// <summary>The missions of rich boxers.</summary>
public sealed class SuperRichMissionContainer : TableContainer;
