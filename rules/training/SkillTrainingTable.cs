namespace Rules.Training;

/// <summary>The lessons in which skills are trained.</summary>
public sealed class SkillTrainingContainer : TableContainer;
