namespace Game.Features.Training;

/// <summary>How the partners of the training ground fight.</summary>
public sealed class TrainingStageAIData : NormalSingleton<TrainingStageAIData>
{
    Dictionary<int, TrainingStageAI> TrainingStageAIDic = [];

    public TrainingStageAI? GetData(int id) => TrainingStageAIDic.GetValueOrDefault(id);

    public void Init(Intent it) => ApplyDictionary();

    /// <summary>Takes them from the table.</summary>
    public void ApplyDictionary() => TrainingStageAIDic = TrainingStageTable.Instance.GetTrainingStageAIList().ToDictionary(mind => mind.AI_ID);
}
