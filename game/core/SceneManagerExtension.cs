namespace Game.Core;

/// <summary>Loads scenes by name or by their place in the build.</summary>
public static class SceneManagerExtension
{
    public static Scene? LoadScene(string sceneName, LoadMode mode = LoadMode.Single) => Scenes.Load(sceneName, mode);

    public static Scene? LoadScene(int sceneBuildIndex, LoadMode mode = LoadMode.Single) => Scenes.Load(sceneBuildIndex, mode);

    public static SceneLoad? LoadSceneAsync(string sceneName, LoadMode mode = LoadMode.Single) => Scenes.LoadAsync(sceneName, mode);
}
