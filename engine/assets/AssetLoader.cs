namespace Engine;

/// <summary>Finds what the content builder built. Paths have no extension, and letter case does not matter.</summary>
public static class AssetLoader
{
    /// <summary>Paths that were asked for and not found, with their type. Tests want this empty.</summary>
    public static IReadOnlyCollection<string> misses => throw new NotImplementedException();

    /// <summary>A template (<c>SceneObject</c>), a text (<c>string</c>), settings, or any <see cref="IAsset{T}"/>; null if there is none.</summary>
    public static T? Load<T>(string path) where T : class => throw new NotImplementedException();

    /// <summary>Everything of one type in a folder and below it, or the one asset of that name.</summary>
    public static List<T> LoadAll<T>(string path) where T : class => throw new NotImplementedException();

    /// <summary><paramref name="done"/> comes in a later frame, never in the call.</summary>
    public static void LoadAsync<T>(string path, Action<T?> done) where T : class => throw new NotImplementedException();

    /// <summary>Forgets the assets to which nobody refers any more.</summary>
    public static void UnloadUnused() => throw new NotImplementedException();
}
