using System.Numerics;

namespace Engine;

/// <summary>A small picture in an atlas. Sizes are units; the texture may be finer.</summary>
/// <param name="place">Left, bottom, right and top in the texture, from 0 to 1.</param>
/// <param name="border">Left, bottom, right and top edge that a sliced picture keeps.</param>
public sealed record AtlasEntry(string name, int width, int height, Vector4 border, Vector4 place);

/// <summary>Many small pictures in one texture.</summary>
public sealed class Atlas : IAsset<Atlas>
{
    public Atlas(Texture texture, IEnumerable<AtlasEntry> entries) => throw new NotImplementedException();

    public Texture texture => throw new NotImplementedException();
    public IReadOnlyCollection<AtlasEntry> entries => throw new NotImplementedException();

    public bool Has(string name) => Get(name) != null;
    public AtlasEntry? Get(string name) => throw new NotImplementedException();

    /// <summary>The atlas that has a picture of this name.</summary>
    public static Atlas? Find(string name) => throw new NotImplementedException();

    public static Atlas Read(AssetFile file) => throw new NotImplementedException();

    /// <summary>Writes what <see cref="Read"/> reads.</summary>
    public void Write(BinaryWriter writer) => throw new NotImplementedException();
}
