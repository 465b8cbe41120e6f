using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;

namespace Engine;

/// <summary>The Inter family, which lies inside another assembly that travels along as a resource. It is read where it lies.</summary>
static unsafe class InterFiles
{
    static readonly Dictionary<int, FontFile> opened = [];
    static readonly Dictionary<string, (nint start, int size)> files = FindAll();

    /// <summary>The letters of a weight: 500 for text, 600 for captions, 700 for names and numbers.</summary>
    public static FontFile Weight(int weight)
    {
        if (!opened.TryGetValue(weight, out var face))
        {
            var (start, size) = files[$"Inter-{weight switch { < 350 => "Light", < 450 => "Regular", < 550 => "Medium", < 650 => "SemiBold", _ => "Bold" }}.ttf"];
            opened.Add(weight, face = FontFile.Read(start, size, "tnum"));     // digits of one width
        }
        return face;
    }

    static Dictionary<string, (nint, int)> FindAll()
    {
        // Resources stay mapped as long as the program runs.
        var assembly = (UnmanagedMemoryStream)typeof(InterFiles).Assembly.GetManifestResourceStream("inter.dll")!;
        using var file = new PEReader(assembly.PositionPointer, (int)assembly.Length);
        var names = file.GetMetadataReader();
        var resource = names.ManifestResources.Select(names.GetManifestResource).First(r => names.GetString(r.Name) == "!AvaloniaResources");
        var block = file.GetSectionData(file.PEHeaders.CorHeader!.ResourcesDirectory.RelativeVirtualAddress).Pointer + resource.Offset;
        var size = *(int*)block;
        var first = block + sizeof(int);

        // An index (its length, a version, the number of files, then each with path, place and size), then the files.
        using var index = new BinaryReader(new UnmanagedMemoryStream(first, size));
        var start = first + sizeof(int) + index.ReadInt32();
        index.ReadInt32();
        var found = new Dictionary<string, (nint, int)>();
        for (var left = index.ReadInt32(); left > 0; left--)
        {
            var name = Path.GetFileName(index.ReadString());
            found[name] = ((nint)(start + index.ReadInt32()), index.ReadInt32());
        }
        return found;
    }
}
