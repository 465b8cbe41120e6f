namespace Game.Features.Story.Telling;

/// <summary>A picture of a place: a touch goes on to the next one, and "Skip" or the back key end them all.</summary>
public sealed class CutScenePicture : SceneComponent, IBackable
{
    public void OnNext() => CutSceneManager.instance.Finish();

    public void OnSkip() => CutSceneManager.instance.Skip();

    /// <summary>The place behind it stays.</summary>
    public bool Back()
    {
        if (CutSceneManager.instance.TakesKeys)
            OnSkip();
        return true;
    }

    protected override void Created() => UIManager.instance.AddHead(this);

    protected override void Destroyed()
    {
        if (UIManager.available)
            UIManager.instance.Remove(this);
    }
}
