namespace Game.Features.Story.Telling;

/// <summary>A picture of a place: a touch goes on to the next one, and "Skip" ends them all.</summary>
public sealed class CutScenePicture : SceneComponent
{
    public void OnNext() => CutSceneManager.instance.Finish();

    public void OnSkip() => CutSceneManager.instance.Skip();
}
