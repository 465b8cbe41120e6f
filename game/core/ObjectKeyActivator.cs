namespace Game.Core;

/// <summary>Shows its object while a key is on. Whoever turns the key doesn't know the object, nor whether it exists yet.</summary>
public class ObjectKeyActivator : SceneComponent
{
    static readonly HashSet<string> _activeKeys = [];
    static readonly List<ObjectKeyActivator> _instances = [];

    public string _key = "";

    public static void SetActiveKey(string key) => Turn(key, isOn: true);

    public static void SetDeactiveKey(string key) => Turn(key, isOn: false);

    protected override void Created()
    {
        _instances.Add(this);
        sceneObject.active = _activeKeys.Contains(_key);
    }

    protected override void Destroyed() => _instances.Remove(this);

    static void Turn(string key, bool isOn)
    {
        if (!(isOn ? _activeKeys.Add(key) : _activeKeys.Remove(key)))
            return;

        foreach (var one in _instances.FindAll(one => one._key == key))
            one.sceneObject.active = isOn;
    }
}

/// <summary>The keys that the game itself turns.</summary>
public sealed class ObjectGameKeyActivator : ObjectKeyActivator
{
    public enum eKey
    {
        SHOW_OMEGA_FUSION = 0, SHOW_SEASON_SET,
    }

    public static void SetActiveKey(eKey key) => SetActiveKey($"{key}");

    public static void SetDeactiveKey(eKey key) => SetDeactiveKey($"{key}");
}
