namespace Game.Resources;

/// <summary>For the checks of what plays a sound by name: a wrong name is only a silence.</summary>
static class SoundNames
{
    static HashSet<string> known => [.. items.Select(item => item.Key)];

    static IEnumerable<KeyValuePair<string, SoundItem>> items =>
        AssetLoader.LoadAll<SceneObject>(SoundManager.ResourcePath).SelectMany(bank => bank.Get<SoundBank>()?.items ?? []);

    public static IEnumerable<string> Faults(params IEnumerable<string> names) =>
        names.Where(name => name.Length > 0 && !known.Contains(name)).Select(name => $"there is no sound '{name}'{Nearest.Hint(name, known)}");

    /// <summary>It goes on until somebody stops it.</summary>
    public static bool IsLoop(string name) => items.Any(item => item.Key == name && item.Value.loops);
}
