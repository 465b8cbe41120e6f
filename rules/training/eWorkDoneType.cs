namespace Rules.Training;

/// <summary>What a finished piece of work gives.</summary>
public enum eWorkDoneType
{
    GOLD, DIAMOND, TRAINING_POINT,
}
