namespace Engine;

/// <summary>Plays recordings. How long they play is counted by <see cref="Sounds"/>, so a missing device changes nothing.</summary>
public interface ISoundOutput : IDisposable
{
    /// <summary>False without a sound device.</summary>
    bool isAudible { get; }

    /// <summary>Starts a recording at a place in seconds and answers the number by which it is steered; 0 if nothing plays.</summary>
    int Start(Recording recording, float volume, float at, bool loop);

    void SetVolume(int voice, float volume);
    void SetPaused(int voice, bool paused);
    void SetLoop(int voice, bool loop);
    void Stop(int voice);

    /// <summary>Feeds the device; called once a frame.</summary>
    void Update();
}
