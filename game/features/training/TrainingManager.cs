namespace Game.Features.Training;

/// <summary>Coaches and what they teach.</summary>
public sealed class TrainingManager : MonoSingleton<TrainingManager>
{
    public List<CoachStatus> coaches { get; private set; } = [];

    public override void Init(Intent it)
    {
        coaches = it.GetValue<List<CoachStatus>>("COACHES") ?? [];
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
