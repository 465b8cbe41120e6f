namespace Rules.Missions;

/// <summary>The tutorials and their steps.</summary>
public sealed class TutorialContainer : TableContainer;
