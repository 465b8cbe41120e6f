using Engine;

namespace Desktop;

/// <summary>The game itself.</summary>
public sealed class GameStage : IStage
{
    public string Name => "game";
    public bool NeedsServer => true;

    public void Open()
    {
        Scenes.Load("CI");

        // The server takes a moment to start. What comes next is read meanwhile.
        foreach (var template in new[] { "scenes/Authenticate", "scenes/main", "prefabs/ui/panel/MainPanel" })
            AssetLoader.Load<SceneObject>(template);
    }
}
