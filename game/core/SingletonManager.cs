namespace Game.Core;

/// <summary>Holds the templates from which managers are made, and removes the duplicates that scenes bring along.</summary>
public sealed class SingletonManager : SceneComponent
{
    static SingletonManager? _instance;

    readonly Dictionary<Type, SceneObject> _cachedObjects = [];

    /// <summary>Folder of the templates.</summary>
    public string _resourcePath = "Singletons";

    public static SingletonManager? Instance => _instance.OrNull();

    /// <summary>The template of a manager; none when it is made bare.</summary>
    public static SceneObject? Template(Type manager) => Instance?._cachedObjects.GetValueOrDefault(manager);

    protected override void Created()
    {
        if (Instance != null)
        {
            sceneObject.Destroy();
            return;
        }

        _instance = this;
        sceneObject.KeepThroughLoads();
        foreach (var template in AssetLoader.LoadAll<SceneObject>(_resourcePath))
        {
            if (template.Get<MonoSingleton>() is { } manager && _cachedObjects.TryAdd(manager.GetType(), template))
                KeepOldest(manager.GetType());
        }
    }

    static void KeepOldest(Type manager)
    {
        var live = SceneObject.FindAll<MonoSingleton>().Where(m => m.GetType() == manager).ToList();
        foreach (var unstamped in live.Where(m => !m.IsValidCreateTime()))
            unstamped.SetCreateTime();

        if (live is [var only] && only.transform.parent is { } parent && parent.sceneObject.Get<MonoSingleton>() == null)
            only.transform.SetParent(null, keepWorld: true);

        foreach (var duplicate in live.OrderBy(m => m.CreateTime).Skip(1))
            duplicate.sceneObject.Destroy();
    }
}
