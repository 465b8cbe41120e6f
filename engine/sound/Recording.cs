using System.Buffers.Binary;

namespace Engine;

/// <summary>A recorded or synthesised sound: the bytes of a WAV file.</summary>
public sealed class Recording : IAsset<Recording>
{
    public Recording(string name, ReadOnlySpan<byte> file)
    {
        this.name = name;
        this.file = GC.AllocateUninitializedArray<byte>(file.Length, pinned: true);
        file.CopyTo(this.file);
        length = ReadLength(file) ?? throw new InvalidDataException($"The sound '{name}' is no WAV file");
    }

    public string name { get; }

    /// <summary>In seconds.</summary>
    public float length { get; }

    /// <summary>Never moves in memory: the sound device reads from it while it plays.</summary>
    internal byte[] file { get; }

    public static Recording Read(AssetFile file) => new(file.name, file.bytes.Span);

    static float? ReadLength(ReadOnlySpan<byte> file)
    {
        if (file.Length < 12 || !file[..4].SequenceEqual("RIFF"u8) || !file[8..12].SequenceEqual("WAVE"u8))
            return null;

        var bytesPerSecond = 0u;
        for (var at = 12L; at + 8 <= file.Length;)
        {
            var chunk = file[(int)at..];
            var size = BinaryPrimitives.ReadUInt32LittleEndian(chunk[4..]);
            if (chunk.StartsWith("fmt "u8) && chunk.Length >= 20)
                bytesPerSecond = BinaryPrimitives.ReadUInt32LittleEndian(chunk[16..]);
            else if (chunk.StartsWith("data"u8) && bytesPerSecond > 0)
                return Math.Min(size, chunk.Length - 8) / (float)bytesPerSecond;
            at += 8 + size + size % 2;
        }
        return null;
    }
}
