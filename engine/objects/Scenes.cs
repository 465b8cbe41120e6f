namespace Engine;

/// <summary>A set of objects that is loaded and dropped together.</summary>
public sealed class Scene
{
    internal Scene(string name) => this.name = name;

    public string name { get; }
    public IReadOnlyList<SceneObject> roots => throw new NotImplementedException();
    public bool isLoaded => throw new NotImplementedException();

    /// <summary>False once it was dropped, and for the place where templates sleep.</summary>
    public bool isValid => throw new NotImplementedException();
}

/// <summary>Single drops all other scenes, Add keeps them.</summary>
public enum LoadMode { Single, Add }

/// <summary>A scene on its way. A routine can wait for it.</summary>
public sealed class SceneLoad
{
    internal SceneLoad() { }

    public float progress => throw new NotImplementedException();
    public bool isDone => throw new NotImplementedException();
}

/// <summary>
/// Loads scenes, which are templates of the folder "scenes": the children of each are the scene's roots.
/// Build indexes count the lines of <c>content/scenes.yaml</c>.
/// </summary>
public static class Scenes
{
    /// <summary>Null: no such scene, and nothing happens.</summary>
    public static Scene? Load(string name, LoadMode mode = LoadMode.Single) => throw new NotImplementedException();
    public static Scene? Load(int buildIndex, LoadMode mode = LoadMode.Single) => throw new NotImplementedException();
    public static SceneLoad? LoadAsync(string name, LoadMode mode = LoadMode.Single) => throw new NotImplementedException();
    public static SceneLoad? LoadAsync(int buildIndex, LoadMode mode = LoadMode.Single) => throw new NotImplementedException();
    public static void Unload(Scene scene) => throw new NotImplementedException();

    /// <summary>A loaded one.</summary>
    public static Scene? Find(string name) => throw new NotImplementedException();

    /// <summary>New objects without a parent go here.</summary>
    public static Scene active { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public static IReadOnlyList<Scene> loaded => throw new NotImplementedException();

    /// <summary>After <c>Created</c>, before the first frame.</summary>
    public static event Action<Scene, LoadMode>? onLoaded { add => throw new NotImplementedException(); remove => throw new NotImplementedException(); }
    public static event Action<Scene>? onUnloaded { add => throw new NotImplementedException(); remove => throw new NotImplementedException(); }
    public static event Action<Scene, Scene>? onActiveChanged { add => throw new NotImplementedException(); remove => throw new NotImplementedException(); }
}
