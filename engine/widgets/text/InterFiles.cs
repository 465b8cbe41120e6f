using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;

namespace Engine;

/// <summary>The Inter family, which lies inside another assembly that travels along as a resource.</summary>
static class InterFiles
{
    static readonly Dictionary<int, FontFile> opened = [];
    static readonly Lazy<Dictionary<string, byte[]>> files = new(ReadAll);

    /// <summary>The letters of a weight: 500 for text, 600 for captions, 700 for names and numbers.</summary>
    public static FontFile Weight(int weight)
    {
        var name = weight switch { < 350 => "Light", < 450 => "Regular", < 550 => "Medium", < 650 => "SemiBold", _ => "Bold" };
        if (!opened.TryGetValue(weight, out var face))
            opened.Add(weight, face = FontFile.Read(files.Value[$"Inter-{name}.ttf"], "tnum"));     // digits of one width
        return face;
    }

    static Dictionary<string, byte[]> ReadAll()
    {
        using var assembly = typeof(InterFiles).Assembly.GetManifestResourceStream("inter.dll")!;
        using var file = new PEReader(assembly);
        var names = file.GetMetadataReader();
        var resource = names.ManifestResources.Select(names.GetManifestResource).First(r => names.GetString(r.Name) == "!AvaloniaResources");
        var section = file.GetSectionData(file.PEHeaders.CorHeader!.ResourcesDirectory.RelativeVirtualAddress);
        var block = section.GetReader((int)resource.Offset, section.Length - (int)resource.Offset);
        var bytes = block.ReadBytes(block.ReadInt32());

        // An index (its length, a version, the number of files, then each with path, place and size), then the files.
        using var index = new BinaryReader(new MemoryStream(bytes));
        var start = 4 + index.ReadInt32();
        index.ReadInt32();
        var found = new Dictionary<string, byte[]>();
        for (var left = index.ReadInt32(); left > 0; left--)
        {
            var name = Path.GetFileName(index.ReadString());
            var (at, size) = (start + index.ReadInt32(), index.ReadInt32());
            found[name] = bytes[at..(at + size)];
        }
        return found;
    }
}
