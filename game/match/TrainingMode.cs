namespace Game.Match;

/// <summary>A mode in which punches are trained: nobody is hurt, and the clock stops when the lesson does.</summary>
public abstract class TrainingMode(GameType modeId) : GameMode(modeId)
{
    /// <summary>The lesson holds its round.</summary>
    [Runtime] public bool trainingStageRoundPause { get; set; }
}
