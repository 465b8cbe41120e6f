namespace Engine;

/// <summary>Assets that travel together in one file, such as those of a cut-scene.</summary>
public sealed class AssetPack : IDisposable
{
    AssetPack() { }

    public string[] names => throw new NotImplementedException();

    /// <summary>The asset for whose sake the pack exists.</summary>
    public object? main => throw new NotImplementedException();

    /// <summary>A zip file or a folder; null if it is missing or damaged.</summary>
    public static AssetPack? Open(string file) => throw new NotImplementedException();

    public T? Load<T>(string name) where T : class => throw new NotImplementedException();

    public void Dispose() => throw new NotImplementedException();
}
