namespace Game.Features.Training.Stages;

/// <summary>A move, with its keys for both sides.</summary>
public sealed class DrillMove : SceneComponent
{
    public KeyHint left = null!, right = null!;
    public UILabel caption = null!;

    /// <param name="button">As in <c>input.yaml</c>; none hides it.</param>
    public void Show(string? button)
    {
        sceneObject.active = button != null;
        if (button == null)
            return;

        // The guard has no sides: its second key does the same.
        var isGuard = button == "Block";
        left.Show(button, 0);
        right.Show(button, 1);
        right.sceneObject.active &= !isGuard;
        caption.SetTextWithId(isGuard ? "InGameRound_Button_Guard" : $"InGameRound_Button_{button}");
    }
}
