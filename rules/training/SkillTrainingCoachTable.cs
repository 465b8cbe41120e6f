namespace Rules.Training;

/// <summary>The coaches who give those lessons.</summary>
public sealed class SkillTrainingCoachContainer : TableContainer;
