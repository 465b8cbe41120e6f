using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Writes what would be heard into a WAV file, by the game's own time and without a device: for measures, and for ears later on. It is half as
/// loud as the game, so that it also holds what a loudspeaker would cut off.
/// </summary>
public sealed class SoundTape : ISoundOutput
{
    const int Rate = 32000, Channels = 2, Head = 44;
    const float Share = 0.5f;

    readonly Dictionary<int, Voice> voices = [];
    readonly BinaryWriter file;
    readonly double begun = Clock.realTime;
    float[] mixed = [];
    long written;
    int lastVoice;

    public SoundTape(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        file = new(File.Create(path));
        WriteHead();
    }

    public bool isAudible => true;

    public int Start(Recording recording, float volume, float at, bool loop)
    {
        voices.Add(++lastVoice, new() { recording = recording, volume = volume, at = at * recording.rate, loops = loop });
        return lastVoice;
    }

    public void SetVolume(int voice, float volume) => Change(voice, it => it.volume = volume);
    public void SetPaused(int voice, bool paused) => Change(voice, it => it.isPaused = paused);
    public void SetLoop(int voice, bool loop) => Change(voice, it => it.loops = loop);
    public void Stop(int voice) => voices.Remove(voice);

    public void Update()
    {
        var frames = (int)((long)((Clock.realTime - begun) * Rate) - written);
        if (frames <= 0)
            return;
        if (mixed.Length < frames * Channels)
            mixed = new float[frames * Channels];
        var now = mixed.AsSpan(0, frames * Channels);
        now.Clear();
        foreach (var voice in voices.Values)
            if (!voice.isPaused)
                Add(voice, now);
        foreach (var sample in now)
            file.Write((short)Math.Clamp(sample * Share, short.MinValue, short.MaxValue));
        written += frames;
    }

    public void Dispose()
    {
        file.Seek(0, SeekOrigin.Begin);
        WriteHead();
        file.Dispose();
    }

    void Change(int voice, Action<Voice> change)
    {
        if (voices.TryGetValue(voice, out var found))
            change(found);
    }

    static void Add(Voice voice, Span<float> mixed)
    {
        var recording = voice.recording;
        var samples = MemoryMarshal.Cast<byte, short>(recording.samples);
        for (var i = 0; i < mixed.Length; i += Channels, voice.at += (double)recording.rate / Rate)
        {
            if (voice.at >= recording.frames)
            {
                if (!voice.loops)
                    return;
                voice.at -= recording.frames;
            }
            var first = (int)voice.at * recording.channels;
            mixed[i] += samples[first] * voice.volume;
            mixed[i + 1] += samples[first + recording.channels - 1] * voice.volume;
        }
    }

    void WriteHead()
    {
        var bytes = (int)(written * Channels * sizeof(short));
        file.Write("RIFF"u8);
        file.Write(Head - 8 + bytes);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)Channels);
        file.Write(Rate);
        file.Write(Rate * Channels * sizeof(short));
        file.Write((short)(Channels * sizeof(short)));
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(bytes);
    }

    sealed class Voice
    {
        public required Recording recording;
        public float volume;

        /// <summary>The frame that comes next.</summary>
        public double at;
        public bool loops, isPaused;
    }
}
