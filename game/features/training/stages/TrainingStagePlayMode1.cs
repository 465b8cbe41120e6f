namespace Game.Features.Training.Stages;

/// <summary>Counters, heavy punches, and dodging what comes back: as long as it takes.</summary>
[Mode(GameType.TrainingStagePlayMode1)]
public sealed class TrainingStagePlayMode1() : TrainingStageMode(GameType.TrainingStagePlayMode1, hook: 0.15f, upper: 0.2f)
{
    protected override bool CanDefend => stageIndex > 0;

    public override void OnPauseTrainingMode()
    {
        base.OnPauseTrainingMode();
        StopActing();
    }

    /// <summary>Nobody is taken by surprise: it is counted again.</summary>
    public override void OnResumeTrainingMode() => CountAgain();

    protected override bool useRoundTime => false;
}
