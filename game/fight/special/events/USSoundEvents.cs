namespace Game.Fight.Special.Events;

/// <summary>What a sound event acts on.</summary>
public enum eSoundEventTarget
{
    /// <summary>One sound, or one category.</summary>
    Audio = 0,
    Music = 1,
    All = 2,
}

public abstract class USSoundEventBase : TimelineEvent
{
    public eSoundEventTarget audioType;
}

public sealed class USSoundPlayEvent : USSoundEventBase, IChecked
{
    [Chief] public string audioID = "";
    public float volume = 1;
    public bool skipOnPlaying, stopOnExit;

    /// <summary>Seconds; −1: as the sound itself says.</summary>
    public float fadeoutLength = -1;

    IEnumerable<string> IChecked.Faults() => SoundNames.Faults(audioID);

    public override void Fire()
    {
        if (skipOnPlaying && Sounds.IsPlaying(audioID))
            return;
        if (audioType == eSoundEventTarget.Music)
            Sounds.PlayMusic(audioID, volume);
        else if (audioType == eSoundEventTarget.Audio)
            Sounds.Play(audioID, volume);
    }

    public override void Stopped()
    {
        if (!(timeline.isLooping && timeline.isPlaying))
            StopSound();
    }

    public override void Undo() => Stopped();

    protected override void Destroyed() => StopSound();

    void StopSound()
    {
        if (stopOnExit)
            Sounds.Stop(audioID, fadeoutLength);
    }
}

public sealed class USSoundStopEvent : USSoundEventBase
{
    [Chief] public string audioID = "";
    public float fadeoutLength;

    public override void Fire()
    {
        switch (audioType)
        {
            case eSoundEventTarget.Audio:
                Sounds.Stop(audioID, fadeoutLength);
                break;
            case eSoundEventTarget.Music:
                Sounds.StopMusic(fadeoutLength);
                break;
            case eSoundEventTarget.All:
                Sounds.StopAll(fadeoutLength);
                break;
        }
    }
}

public sealed class USSoundPauseEvent : USSoundEventBase
{
    [Chief] public string categoryName = "";

    /// <summary>False: goes on.</summary>
    public bool pause;

    public override void Fire()
    {
        if (audioType == eSoundEventTarget.All)
            (pause ? (Action)Sounds.PauseAll : Sounds.ResumeAll)();
        else
            (pause ? (Action<string>)Sounds.Pause : Sounds.Resume)(audioType == eSoundEventTarget.Music ? "BGM" : categoryName);
    }
}
