namespace Game.UI;

/// <summary>
/// Carries data to something that is about to appear: a scene, a panel, a popup, a manager.
/// Keys are texts or members of an enumeration; <c>IS_BACK</c> and "IS_BACK" are the same key.
/// </summary>
public sealed class Intent
{
    public const string CHARACTER_ID = "CHARACTER_ID";

    readonly Dictionary<string, object?> _intentData = [];

    /// <summary>The value; none when the key is missing. Writing adds or replaces.</summary>
    public object? this[string key]
    {
        get => _intentData.GetValueOrDefault(key);
        set => _intentData[key] = value;
    }

    public object? this[Enum key]
    {
        get => this[key.ToString()];
        set => this[key.ToString()] = value;
    }

    public bool Contains(string key) => _intentData.ContainsKey(key);

    public bool Contains(Enum key) => Contains(key.ToString());

    /// <summary>Adds a new key; one that is there already is an error of the caller.</summary>
    public void AddIntentData(string key, object? value) => _intentData.Add(key, value);

    public void AddIntentData(Enum key, object? value) => AddIntentData(key.ToString(), value);

    /// <summary>The value when it is exactly a T, else the default: an int read as a long gives 0.</summary>
    public T? GetValue<T>(string key) => Holds<T>(key) ? (T?)_intentData[key] : default;

    public T? GetValue<T>(Enum key) => GetValue<T>(key.ToString());

    /// <summary>Replaces a value that is exactly a T; does nothing else.</summary>
    public void ChangeValue<T>(string key, T value)
    {
        if (Holds<T>(key))
            _intentData[key] = value;
    }

    public void ChangeValue<T>(Enum key, T value) => ChangeValue(key.ToString(), value);

    public void RemoveIntentData(string key) => _intentData.Remove(key);

    public void RemoveIntentData(Enum key) => RemoveIntentData(key.ToString());

    /// <summary>The boxer that a screen works on; without one the player's main boxer, or 0.</summary>
    public int TryGetCharacterId(bool isDefaultMainCharacter) =>
        this[CHARACTER_ID] is int id and not 0 ? id : isDefaultMainCharacter ? AccountDataManager.UserData?.MainCharacterID ?? 0 : 0;

    public void SetCharacterId(int id) => this[CHARACTER_ID] = id;

    bool Holds<T>(string key) => this[key]?.GetType() == typeof(T);
}
