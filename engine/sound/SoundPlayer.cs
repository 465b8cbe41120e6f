namespace Engine;

/// <summary>What sounds at present.</summary>
sealed class SoundPlayer : FramePart
{
    public readonly List<SoundBank> banks = [];
    public readonly List<PlayingSound> playing = [];
    public PlayingSound? music, ambience;
    public bool musicEnabled = true, muted;
    public float volume = 1;
    public Action<string, PlayingSound?, bool>? onAsked;

    public override FrameStep step => FrameStep.CleanUp;

    public override void Run()
    {
        foreach (var sound in playing)
            sound.Step(Clock.realDelta, sound.isMusic || !muted ? volume : 0);
        for (var i = playing.Count - 1; i >= 0; i--)
        {
            var sound = playing[i];
            if (sound.isPlaying)
                continue;
            playing.RemoveAt(i);
            sound.item.idle.Push(sound);
        }
        if (music?.isPlaying == false)
            music = null;
        if (ambience?.isPlaying == false)
            ambience = null;
        Backend.sound.Update();
    }

    public override void Dispose()
    {
        foreach (var sound in playing)
            sound.End();
        playing.Clear();
        base.Dispose();
    }

    public SoundItem? Find(string id)
    {
        for (var i = banks.Count - 1; i >= 0; i--)
            if (banks[i].items.TryGetValue(id, out var item))
                return item;
        return null;
    }

    public PlayingSound? Play(string id, float volume, float delay, float start, bool loop)
    {
        if (Find(id) is not { clips.Length: > 0 } item)
        {
            // No name is a silence that somebody meant.
            if (id.Length > 0)
                onAsked?.Invoke(id, null, false);
            return null;
        }

        var sound = FindSame(item, Clock.realTime + Math.Max(0, delay));
        var begins = sound == null;
        if (sound == null)
        {
            if (!item.idle.TryPop(out sound))
                sound = new(item);
            sound.Begin(volume, delay, start > 0 || !item.goesOn ? start : item.leftAt, loop || item.loops);
            playing.Add(sound);
        }
        else
            sound.volume = Math.Max(sound.volume, volume);
        sound.Step(0, sound.isMusic || !muted ? this.volume : 0);
        onAsked?.Invoke(id, sound, begins);
        return sound;
    }

    /// <summary>Every blow sounds, so looking for it makes nothing new.</summary>
    PlayingSound? FindSame(SoundItem item, double time)
    {
        foreach (var sound in playing)
            if (sound.IsSame(item, time))
                return sound;
        return null;
    }
}
