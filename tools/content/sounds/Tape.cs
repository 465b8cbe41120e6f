using static System.MathF;

namespace ContentBuilder.Sounds;

/// <summary>Samples on their way to a WAV file, one channel.</summary>
sealed class Tape(float seconds)
{
    public const int Rate = 32000;

    public float[] Samples { get; private set; } = new float[(int)(seconds * Rate)];

    /// <summary>Adds another tape; what lies beyond the end makes this one longer.</summary>
    public Tape Mix(Tape other, float at = 0, float level = 1)
    {
        var first = (int)(at * Rate);
        if (first + other.Samples.Length > Samples.Length)
            Samples = [.. Samples, .. new float[first + other.Samples.Length - Samples.Length]];
        for (var i = 0; i < other.Samples.Length; i++)
            Samples[first + i] += other.Samples[i] * level;
        return this;
    }

    /// <summary>The echo of a hall: comb filters that fade, then two all-passes that blur them.</summary>
    /// <param name="share">How much of it one hears, from 0 to 1.</param>
    public Tape InRoom(float share, float seconds = 1.6f)
    {
        if (share <= 0)
            return this;
        var dry = new Tape(Samples.Length / (float)Rate + seconds * 0.8f);
        Samples.CopyTo(dry.Samples, 0);
        var wet = new float[dry.Samples.Length];
        foreach (var delay in new[] { 0.0297f, 0.0371f, 0.0411f, 0.0437f })
            Comb(dry.Samples, wet, (int)(delay * Rate), Pow(0.001f, delay / seconds));
        foreach (var delay in new[] { 0.005f, 0.0017f })
            AllPass(wet, (int)(delay * Rate));
        for (var i = 0; i < wet.Length; i++)
            dry.Samples[i] = dry.Samples[i] * (1 - share * 0.5f) + wet[i] * share * 0.35f;
        Samples = dry.Samples;
        return this;
    }

    static void Comb(float[] from, float[] to, int delay, float back)
    {
        var line = new float[delay];
        var soft = 0f;
        for (var i = 0; i < from.Length; i++)
        {
            var old = line[i % delay];
            soft += (old - soft) * 0.55f;       // the air swallows high tones first
            line[i % delay] = from[i] + soft * back;
            to[i] += old;
        }
    }

    static void AllPass(float[] samples, int delay)
    {
        var line = new float[delay];
        for (var i = 0; i < samples.Length; i++)
        {
            var old = line[i % delay];
            line[i % delay] = samples[i] + old * 0.5f;
            samples[i] = old - line[i % delay] * 0.5f;
        }
    }

    /// <summary>Fades the last part into the beginning, so that the sound goes on for ever.</summary>
    public Tape Loop(float seconds)
    {
        var overlap = (int)(seconds * Rate);
        var kept = Samples.Length - overlap;
        for (var i = 0; i < overlap; i++)
        {
            var share = i / (float)overlap;
            Samples[i] = Samples[i] * Sqrt(share) + Samples[kept + i] * Sqrt(1 - share);
        }
        Samples = Samples[..kept];
        return this;
    }

    /// <summary>A WAV file whose loudest sample is at the level.</summary>
    public byte[] ToWave(float level)
    {
        var loudest = Max(0.0001f, Samples.Max(Abs));
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        var bytes = Samples.Length * 2;
        writer.Write("RIFF"u8);
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(Rate);
        writer.Write(Rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes);
        foreach (var sample in Samples)
            writer.Write((short)(Math.Clamp(sample / loudest * level, -1, 1) * 32767));
        return file.ToArray();
    }
}
