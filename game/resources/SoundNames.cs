namespace Game.Resources;

/// <summary>For the checks of what plays a sound by name: a wrong name is only a silence.</summary>
static class SoundNames
{
    static HashSet<string> known => [.. AssetLoader.LoadAll<SceneObject>(SoundManager.ResourcePath).SelectMany(bank => bank.Get<SoundBank>()?.items.Keys ?? Enumerable.Empty<string>())];

    public static IEnumerable<string> Faults(params IEnumerable<string> names) =>
        names.Where(name => name.Length > 0 && !known.Contains(name)).Select(name => $"there is no sound '{name}'{Nearest.Hint(name, known)}");
}
