namespace Rules.Training;

/// <summary>What a boxer is busy with.</summary>
public enum eTaskType
{
    REST, WORK_ON_STAT_UP, WORK_ON_STAT_UP_COMPLETED,
}
