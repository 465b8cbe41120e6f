namespace Game.Features.Passes;

/// <summary>A level of a pass, whichever kind it is, with its two gifts: one for everybody, and one for whoever has a ticket.</summary>
public abstract class PassLevelRow : SceneComponent
{
    public UILabelHelper level = null!;
    public SceneObject reached = null!, ahead = null!;
    public Color reachedInk = Color.Hex("13201B"), aheadInk = Color.Hex("E7ECE4");
    public PassGift free = null!, paid = null!;

    protected void ShowReached(bool isReached)
    {
        (reached.active, ahead.active) = (isReached, !isReached);
        level.GetLabelAll(label => label.color = isReached ? reachedInk : aheadInk);
    }
}
