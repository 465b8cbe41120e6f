namespace Velmora.SceneManagement;

/// <summary>The scenes of the game, with their backgrounds and their ways to look at them.</summary>
public sealed class GameSceneContainer
{
    [Rows("GameScenes")] public List<GameSceneData> scenes = [];
    [Rows("Backgrounds")] public List<BackgroundData> backgrounds = [];
    [Rows("CameraModes")] public List<CameraMode> cameraModes = [];
}
