namespace Velmora.SceneManagement;

/// <summary>Brings the scene that stands behind a screen, and further ones over it.</summary>
public sealed class BackgroundManager : SceneComponent, IGameSceneHandler, ILoadable
{
    readonly List<Scene> additiveScenes = [];

    bool _isLoaded = true;
    bool isAdditiveSceneLoaded = true;
    int _waitingAdditions;

    /// <summary>A background, or a scene over it, is ready.</summary>
    public event Action<Scene, LoadMode>? onLoaded;

    /// <summary>It is about to go.</summary>
    public event Action<Scene>? onUnloaded;

    public bool isLoaded => _isLoaded && isAdditiveSceneLoaded && _waitingAdditions == 0;

    public Scene? current { get; private set; }

    /// <summary>The scene that holds the boxers and the panels.</summary>
    public Scene? main { get; private set; }

    public static bool IsSuperRichScene(string? sceneName) => sceneName?.Contains("superrich") ?? false;

    public void Change(GameSceneData scene) => Change(scene.backgroundName);

    /// <summary>Further names after commas come over the first.</summary>
    public void Change(string? backgroundName)
    {
        var names = (backgroundName ?? "").Split(',', StringSplitOptions.TrimEntries);
        if (!ShouldChange(names[0]))
            return;

        StartRoutine(Load(names[0]));
        if (names.Length > 1)
            Add(names[1..]);
    }

    public bool ShouldChange(string? backgroundName) =>
        XmlUtil.IsValidString(backgroundName) && (current is not { isValid: true } || current.name != backgroundName);

    public void Add(params IReadOnlyList<string> names) => StartRoutine(LoadAdditiveScene(names));

    protected override void Created()
    {
        main = Scenes.loaded.Count == 1 ? Scenes.active : Scenes.Find("main");
        Scenes.onLoaded += OnEngineSceneLoaded;
    }

    protected override void Destroyed() => Scenes.onLoaded -= OnEngineSceneLoaded;

    void OnEngineSceneLoaded(Scene scene, LoadMode mode)
    {
        if (mode == LoadMode.Single)
            main = scene;
    }

    IEnumerator Load(string name)
    {
        _isLoaded = false;
        while (!isAdditiveSceneLoaded)
            yield return WaitFor.FrameEnd;

        // The old camera shows the old background until the new one is whole.
        var (last, camera) = (current, CameraUtil.MainCamera);
        if (Scenes.Find(name) == null)
            yield return Scenes.LoadAsync(name, LoadMode.Add);

        if (Scenes.Find(name) is not { } scene)
        {
            Log.Error($"There is no background '{name}'; the last one stays");
            _isLoaded = true;
            yield break;
        }

        CameraUtil.DeactiveMainCameras(camera);
        Scenes.active = current = scene;
        additiveScenes.Remove(scene);
        Unload(last);
        if (IsSuperRichScene(name))
        {
            foreach (var other in Scenes.loaded.Where(other => other != scene && IsSuperRichScene(other.name)).ToList())
                Scenes.Unload(other);
        }

        foreach (var additive in additiveScenes)
            Unload(additive);
        additiveScenes.Clear();

        // The screen is dark now, so nobody sees how long it takes.
        MemoryManager.UnloadAll(deep: true);
        _isLoaded = true;
        onLoaded?.Invoke(scene, LoadMode.Add);
    }

    /// <summary>A new background ends it, since the scenes belong to the old one.</summary>
    IEnumerator LoadAdditiveScene(IReadOnlyList<string> names)
    {
        _waitingAdditions++;
        while (!_isLoaded || !isAdditiveSceneLoaded)
            yield return null;

        _waitingAdditions--;
        isAdditiveSceneLoaded = false;
        foreach (var name in names)
        {
            if (Scenes.Find(name) == null)
                yield return Scenes.LoadAsync(name, LoadMode.Add);

            if (Scenes.Find(name) is not { } scene)
            {
                Log.Error($"There is no scene '{name}'");
                continue;
            }

            additiveScenes.Add(scene);
            if (!_isLoaded)
                break;
            onLoaded?.Invoke(scene, LoadMode.Add);
        }
        isAdditiveSceneLoaded = true;
    }

    void Unload(Scene? scene)
    {
        if (scene is not { isValid: true })
            return;

        onUnloaded?.Invoke(scene);
        Scenes.Unload(scene);
    }
}
