namespace Velmora.Util;

/// <summary>Fixed values of the build, in the file named like the class.</summary>
public abstract class Settings : SettingsAsset
{
    protected virtual void Init()
    {
    }

    internal void Start() => Init();
}

/// <summary>The one record of its kind, loaded on first use; a missing file gives a blank record.</summary>
public abstract class Settings<T> : Settings where T : Settings<T>, new()
{
    static T? _instance;

    public static string ResourcesName => typeof(T).Name;

    public static T Instance => _instance ?? GetOrCreateInstance();

    static T GetOrCreateInstance()
    {
        _instance = AssetLoader.Load<T>(ResourcesName) ?? new T();
        _instance.Start();
        return _instance;
    }
}
