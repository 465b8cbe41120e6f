using Engine;

namespace Desktop;

/// <summary>Loads its page when it is first shown, so that the stage opens at once however many pages it has.</summary>
public sealed class LatePage : SceneComponent
{
    public string page = "";

    protected override void Started() => AssetLoader.Load<SceneObject>($"gallery/{page}")!.Copy(sceneObject.transform, "Page");
}
