/*
 * Plays a sound by its id at Fire and, if stopOnExit is set, stops it when the timeline stops, is
 * undone or the event is destroyed.
 */
namespace Game.Fight.Special.Events;

public sealed class USSoundPlayEvent : TimelineEvent, IChecked
{
    [Chief] public string audioID = "";
    public float volume = 1;
    public bool skipOnPlaying, stopOnExit;

    /// <summary>Seconds; −1: as the sound itself says.</summary>
    public float fadeoutLength = -1;

    /// <summary>
    /// A looping sound without stopOnExit is reported first, since StopSound would leave it
    /// running.
    /// </summary>
    IEnumerable<string> IChecked.Faults() => !stopOnExit && SoundNames.IsLoop(audioID) ? [$"'{audioID}' would never end without stopOnExit"] : SoundNames.Faults(audioID);

    public override void Fire()
    {
        if (skipOnPlaying && Sounds.IsPlaying(audioID))
            return;
        Sounds.Play(audioID, volume);
    }

    public override void Stopped()
    {
        // While a looping timeline still plays, the sound goes on.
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
