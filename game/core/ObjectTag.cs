namespace Game.Core;

/// <summary>Lets others find its object by a key. The first of a key keeps it.</summary>
public class ObjectTag : SceneComponent
{
    static readonly Dictionary<string, ObjectTag> _instances = [];

    public string _key = "";

    /// <summary>None while no scene has it.</summary>
    public static SceneObject? GetTag(string key) => _instances.GetValueOrDefault(key)?.sceneObject;

    protected override void Created() => _instances.TryAdd(_key, this);

    protected override void Destroyed()
    {
        if (_instances.GetValueOrDefault(_key) == this)
            _instances.Remove(_key);
    }
}
