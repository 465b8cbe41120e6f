namespace Game.Resources;

/// <summary>Gives what was loaded for a path; null where nothing is.</summary>
public delegate void LoadAsyncEvent(string path, object? asset);

/// <summary>Loads assets by path: at once, or one after the other in the background.</summary>
public sealed partial class ResourceManager : MonoSingleton<ResourceManager>
{
    readonly Queue<string> loadingQueues = new();
    readonly Dictionary<string, LoadAsyncEvent?> loadingCallbacks = [];
    Routine? loadingRoutine;
    bool doUnloadAsync;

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

    /// <summary>Forgets what nobody uses. While the loader runs that has to wait, or it would drop what is on its way.</summary>
    public void UnloadSafely(bool needCollectGC)
    {
        doUnloadAsync = needCollectGC && isLoadingAsync;
        if (needCollectGC && !isLoadingAsync)
            AssetLoader.UnloadUnused();
    }

    IEnumerator LoadQueued()
    {
        do
        {
            while (loadingQueues.TryDequeue(out var path))
            {
                yield return null;
                var asset = AssetLoader.LoadAny(path);
                loadingCallbacks.Remove(path, out var callback);
                foreach (var asker in Delegate.EnumerateInvocationList(callback))
                    Tell(asker, path, asset);
            }

            if (!doUnloadAsync)
                yield break;
            yield return WaitFor.FrameEnd;
        }
        while (loadingQueues.Count > 0);

        doUnloadAsync = false;
        AssetLoader.UnloadUnused();
    }

    /// <summary>Who fails takes nobody's picture away.</summary>
    static void Tell(LoadAsyncEvent asker, string path, object? asset)
    {
        try
        {
            asker(path, asset);
        }
        catch (Exception fault)
        {
            Log.Error($"Whoever asked for {path}", fault);
        }
    }
}
