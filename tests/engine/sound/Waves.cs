namespace Engine.Tests;

/// <summary>Recordings for tests.</summary>
static class Waves
{
    public const int Rate = 48000;

    /// <summary>One even tone, without a silent sample.</summary>
    public static Recording Tone(string name, float seconds)
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        var frames = (int)(Rate * seconds);
        writer.Write("RIFF"u8);
        writer.Write(36 + 2 * frames);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(Rate);
        writer.Write(2 * Rate);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(2 * frames);
        for (var i = 0; i < frames; i++)
            writer.Write((short)(i / 60 % 2 == 0 ? 8000 : -8000));
        return Recording.Read(new(name, file.ToArray()));
    }
}
