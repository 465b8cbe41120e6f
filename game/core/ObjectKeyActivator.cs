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

        _instances.FindAll(one => one._key == key).SafeSetActives(isOn);
    }
}
