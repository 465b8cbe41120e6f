namespace Engine;

/// <summary>Sound without a device.</summary>
public sealed class NoSound : ISoundOutput
{
    public bool isAudible => false;
    public int Start(Recording recording, float volume, float at, bool loop) => 0;
    public void SetVolume(int voice, float volume) { }
    public void SetPaused(int voice, bool paused) { }
    public void SetLoop(int voice, bool loop) { }
    public void Stop(int voice) { }
    public void Update() { }
    public void Dispose() { }
}
