namespace Engine;

/// <summary>A set of objects that is loaded and dropped together.</summary>
public sealed class Scene
{
    /// <summary>Where templates and gone objects are.</summary>
    internal static readonly Scene none = new("") { isLoaded = false };

    internal Scene(string name) => this.name = name;

    public string name { get; }
    public IReadOnlyList<SceneObject> roots => [.. rootPlaces.Select(t => t.sceneObject)];

    /// <summary>False once it was dropped.</summary>
    public bool isLoaded { get; internal set; } = true;
    public bool isValid => isLoaded;

    internal List<Transform> rootPlaces { get; } = [];
}

/// <summary>Single drops all other scenes, Add keeps them.</summary>
public enum LoadMode { Single, Add }

/// <summary>A scene on its way. A routine can wait for it.</summary>
public sealed class SceneLoad
{
    internal SceneLoad(string name, LoadMode mode) => (this.name, this.mode) = (name, mode);

    internal string name { get; }
    internal LoadMode mode { get; }

    public float progress { get; internal set; }
    public bool isDone => progress >= 1;
}

/// <summary>
/// Loads scenes, which are templates of the folder "scenes": the children of each are the scene's roots.
/// Build indexes count the lines of <c>content/scenes.yaml</c>.
/// </summary>
public static class Scenes
{
    /// <summary>Null: no such scene, and nothing happens.</summary>
    public static Scene? Load(string name, LoadMode mode = LoadMode.Single) =>
        SceneSet.Template(name) is { } template ? World.current.scenes.Load(template, mode) : null;

    public static Scene? Load(int buildIndex, LoadMode mode = LoadMode.Single) => NameOf(buildIndex) is { } name ? Load(name, mode) : null;

    /// <summary>The scene comes in a later frame, never in the call.</summary>
    public static SceneLoad? LoadAsync(string name, LoadMode mode = LoadMode.Single) =>
        SceneSet.Template(name) != null ? World.current.scenes.LoadLater(name, mode) : null;

    public static SceneLoad? LoadAsync(int buildIndex, LoadMode mode = LoadMode.Single) => NameOf(buildIndex) is { } name ? LoadAsync(name, mode) : null;

    public static void Unload(Scene scene) => World.current.scenes.Unload(scene);

    public static Scene? Find(string name) => loaded.FirstOrDefault(s => s.name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>New objects without a parent go here.</summary>
    public static Scene active { get => World.current.scenes.active; set => World.current.scenes.active = value; }
    public static IReadOnlyList<Scene> loaded => World.current.scenes.loaded;

    /// <summary>After <c>Created</c>, before the first frame.</summary>
    public static event Action<Scene, LoadMode>? onLoaded
    {
        add => World.current.scenes.onLoaded += value;
        remove => World.current.scenes.onLoaded -= value;
    }

    public static event Action<Scene>? onUnloaded
    {
        add => World.current.scenes.onUnloaded += value;
        remove => World.current.scenes.onUnloaded -= value;
    }

    public static event Action<Scene, Scene>? onActiveChanged
    {
        add => World.current.scenes.onActiveChanged += value;
        remove => World.current.scenes.onActiveChanged -= value;
    }

    static string? NameOf(int buildIndex) => AssetLoader.Load<DataValue>("scenes")?.list.ElementAtOrDefault(buildIndex)?.text;
}
