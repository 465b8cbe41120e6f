namespace Game.Resources;

/// <summary>Gives what was loaded for a path; null where nothing is.</summary>
public delegate void LoadAsyncEvent(string path, object? asset);

/// <summary>Loads assets by path: at once, or one after the other in the background. What was downloaded wins over what the program brought.</summary>
public sealed class ResourceManager : MonoSingleton<ResourceManager>, IMemoryHandler
{
    static AssetBundleTable? _assetBundleTable;

    readonly Queue<string> loadingQueues = new();
    readonly Dictionary<string, LoadAsyncEvent?> loadingCallbacks = [];
    Routine? loadingRoutine;
    bool doUnloadAsync;

    public override bool destroyOnLoad => false;

    /// <summary>The loader runs.</summary>
    public bool isLoadingAsync => loadingRoutine is { isDone: false };

    public static T? Load<T>(string pathName) where T : class => AssetLoader.Load<T>(pathName);

    public static SceneObject? LoadPrefab(string path) => Load<SceneObject>(path);

    public static Texture? LoadTexture(string path) => Load<Texture>(path);

    public static Clip? LoadAnimation(string pathname) => Load<Clip>(pathname);

    /// <summary>The picture as the player's language has it, else the one for all.</summary>
    public static Texture? LoadLocalizeTexture(string path) =>
        AssetLoader.Has<Texture>($"{path}({StringTable.Language})") ? LoadTexture($"{path}({StringTable.Language})") : LoadTexture(path);

    /// <summary>A timeline, from the bundle that the program brought for those of its kind.</summary>
    public static T? LoadSequenceAssetBundle<T>(string prefabname) where T : class =>
        Load<T>($"sequences/{NewAssetBundleManager.GetAssetBundleName(prefabname)}/{prefabname}");

    /// <summary>Looks which bundles the patch brought. Their assets are used when the build says so.</summary>
    public static void InitAssetBundleTable()
    {
        _assetBundleTable?.Unload();
        _assetBundleTable = new(AssetBundleTable.assetBundlesPath);
        AssetLoader.newer = Configuration.useAssetBundle ? _assetBundleTable.LoadAssetBundle : null;
    }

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

    public void UnloadUnusedAssets() => _assetBundleTable?.Unload();

    /// <summary>Forgets what nobody uses. While the loader runs that has to wait, or it would drop what is on its way.</summary>
    public void UnloadSafely(bool needCollectGC)
    {
        doUnloadAsync = needCollectGC && isLoadingAsync;
        if (needCollectGC && !isLoadingAsync)
            AssetLoader.UnloadUnused();
    }

    protected override void Created() => MemoryManager.Add(this);

    protected override void Destroyed()
    {
        base.Destroyed();
        MemoryManager.Remove(this);
        UnloadUnusedAssets();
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
