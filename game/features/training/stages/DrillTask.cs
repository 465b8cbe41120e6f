namespace Game.Features.Training.Stages;

/// <summary>One task of a drill, and the keys of the moves that it wants.</summary>
public sealed class DrillTask : SceneComponent
{
    public UILabel what = null!;
    public DrillMove[] moves = [];

    /// <param name="phase">None leaves the place empty.</param>
    public void Show(int number, TrainingStagePhaseData? phase)
    {
        sceneObject.active = phase != null;
        if (phase == null)
            return;

        what.text = $"{number}. {StringTable.Instance.Format(phase.MissionDescString, phase.MissionCompValueList[^1])}";
        foreach (var (i, move) in moves.Index())
            move.Show(phase.ButtonList.ElementAtOrDefault(i));
    }
}
