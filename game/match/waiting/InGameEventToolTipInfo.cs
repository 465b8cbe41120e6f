namespace Game.Match.Waiting;

/// <summary>An event that helps in the match, and how long it still runs: a line of the tooltip.</summary>
public sealed class InGameEventToolTipInfo : SceneComponent
{
    public UILabelHelper labelTitle = null!;
    public UIRemainTime labelRemainTime = null!;

    public void Set(IGToolTipInfo? info)
    {
        sceneObject.active = info != null;
        if (info == null)
            return;

        labelTitle.SetTextWithId(info.textIdx, [info.winScale]);
        labelRemainTime.Set(info.time);
    }

    protected override void Created() => labelRemainTime.Finished += () => sceneObject.active = false;
}
