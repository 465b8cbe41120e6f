namespace Game.Match.Hud;

/// <summary>Tells the player that the scene of a mega punch can be hurried, and lights up while he does it.</summary>
public sealed class UISkippableSequenceInfo : SceneComponent
{
    public SceneObject info = null!, usingMark = null!;

    public void SetInfoActive(bool active)
    {
        info.active = active;
        usingMark.active = false;
    }

    public void ToggleUsing(bool isUsing) => usingMark.active = isUsing;
}
