namespace Game.App.Contents;

/// <summary>Parts of the game that the server has closed. What it says nothing of is open.</summary>
public sealed class DisableObjectManager : MonoSingleton<DisableObjectManager>
{
    static readonly Dictionary<string, IntentKey<bool>> _keys = FeatureSwitches.Keys.ToDictionary(key => key, key => new IntentKey<bool>(key));

    readonly HashSet<string> _closed = [];

    public bool IsKeyActive(string key) => !_closed.Contains(key);

    /// <summary>Whether the player may go there.</summary>
    public bool CheckActivateState(string sceneName) => FeatureSwitches.KeyOf(sceneName) is not { } key || IsKeyActive(key);

    public override void Init(Intent it)
    {
        _closed.Clear();
        _closed.UnionWith(_keys.Where(pair => it.Contains(pair.Value) && !it.Get(pair.Value)).Select(pair => pair.Key));
    }

    public override void OnReset() => _closed.Clear();
}
