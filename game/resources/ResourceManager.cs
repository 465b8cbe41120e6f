namespace Game.Resources;

/// <summary>Gives what was loaded for a path; null where nothing is.</summary>
public delegate void LoadAsyncEvent(string path, object? asset);

/// <summary>Loads assets by path: at once, or one after the other in the background.</summary>
public sealed partial class ResourceManager : MonoSingleton<ResourceManager>
{
    readonly Queue<string> loadingQueues = new();
    readonly Dictionary<string, LoadAsyncEvent?> loadingCallbacks = [];
    Routine? loadingRoutine;

    public override bool destroyOnLoad => false;

    /// <summary>The loader runs.</summary>
    public bool isLoadingAsync => loadingRoutine is { isDone: false };

    public override void OnReset()
    {
    }

    public static T? Load<T>(string pathName, string? name = null) where T : class => AssetLoader.Load<T>(pathName);

    public static SceneObject? LoadPrefab(string path, string? name = null) => Load<SceneObject>(path, name);

    public static Texture? LoadTexture(string path) => Load<Texture>(path);

    public static Clip? LoadAnimation(string pathname) => Load<Clip>(pathname);

    /// <summary>Requests are served in their order; who asks for a path that waits already joins it.</summary>
    public static void LoadAsync(string path, LoadAsyncEvent? callback)
    {
        var manager = instance;
        if (manager.loadingCallbacks.TryGetValue(path, out var others))
            manager.loadingCallbacks[path] = others + callback;
        else
        {
            manager.loadingCallbacks[path] = callback;
            manager.loadingQueues.Enqueue(path);
        }
        if (!manager.isLoadingAsync)
            manager.loadingRoutine = manager.StartRoutine(manager.LoadQueued());
    }

    IEnumerator LoadQueued()
    {
        while (loadingQueues.TryDequeue(out var path))
        {
            yield return null;
            var asset = AssetLoader.LoadAny(path);
            loadingCallbacks.Remove(path, out var callback);
            callback?.Invoke(path, asset);
        }
    }
}
