namespace Engine;

/// <summary>Where one built asset lies.</summary>
/// <param name="Type">Name of the class that reads it.</param>
/// <param name="Path">Resource path without extension.</param>
/// <param name="File">Built file below the pack's folder.</param>
public readonly record struct AssetEntry(string Type, string Path, string File, int Offset, int Length);

/// <summary>The list of all assets of a pack, stored beside them as the file "index".</summary>
public static class AssetIndex
{
    public const string FileName = "index";
    const int Format = 1;

    public static void Write(Stream stream, IReadOnlyCollection<AssetEntry> entries)
    {
        using var writer = new BinaryWriter(stream, System.Text.Encoding.UTF8, leaveOpen: true);
        var names = entries.SelectMany(e => new[] { e.Type, e.File }).Distinct().Select((name, i) => (name, i)).ToDictionary();
        writer.Write7BitEncodedInt(Format);
        writer.Write7BitEncodedInt(names.Count);
        foreach (var name in names.Keys)
            writer.Write(name);
        writer.Write7BitEncodedInt(entries.Count);
        foreach (var entry in entries)
        {
            writer.Write7BitEncodedInt(names[entry.Type]);
            writer.Write(entry.Path);
            writer.Write7BitEncodedInt(names[entry.File]);
            writer.Write7BitEncodedInt(entry.Offset);
            writer.Write7BitEncodedInt(entry.Length);
        }
    }

    /// <summary>Empty if the bytes are of another version.</summary>
    public static AssetEntry[] Read(ReadOnlySpan<byte> bytes)
    {
        var reader = new DataReader(bytes);
        if (reader.Number() != Format)
            return [];

        var names = new string[reader.Number()];
        for (var i = 0; i < names.Length; i++)
            names[i] = reader.Text();
        var entries = new AssetEntry[reader.Number()];
        for (var i = 0; i < entries.Length; i++)
            entries[i] = new(names[reader.Number()], reader.Text(), names[reader.Number()], reader.Number(), reader.Number());
        return entries;
    }
}
