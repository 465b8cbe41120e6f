namespace Engine;

/// <summary>One clip of a <see cref="ClipPlayer"/> and how it plays at present.</summary>
public sealed class ClipState
{
    readonly ClipPlayer _player;
    float _time, _head;         // the head is the time up to which events were called
    bool _enabled, _isFresh = true;

    internal ClipState(ClipPlayer player, Clip clip, string name, int place) => (_player, this.clip, this.name, this.place, wrapMode) = (player, clip, name, place, clip.wrapMode);

    public string name { get; }
    public Clip clip { get; }
    public float length => clip.length;

    /// <summary>It plays, or holds its last pose.</summary>
    public bool enabled
    {
        get => _enabled;
        set
        {
            if (value && !_enabled)
            {
                (_head, _isFresh, startFrame) = (_time, true, Clock.frame);
                _player.Wake(this);
            }
            _enabled = value;
        }
    }

    /// <summary>In seconds. Looping and holding clips count on beyond the length.</summary>
    public float time
    {
        get => _time;
        set => (_time, _head, _isFresh, startFrame) = (value, value, true, Clock.frame);
    }

    /// <summary>1 is the end of the first pass.</summary>
    public float normalizedTime { get => length > 0 ? time / length : 0; set => time = value * length; }

    /// <summary>1 is as recorded; 0 stands; below 0 it runs backwards.</summary>
    public float speed { get; set; } = 1;

    /// <summary>How much of the pose comes from this clip.</summary>
    public float weight { get; set; } = 1;

    /// <summary>Higher ones win, as far as their weight reaches.</summary>
    public int layer { get; set; }

    /// <summary>That of the clip, until somebody sets another one.</summary>
    public WrapMode wrapMode { get; set; }

    internal WrapMode mode => wrapMode == WrapMode.Default ? clip.wrapMode : wrapMode;

    /// <summary>It plays once, and that is over.</summary>
    internal bool isOver => mode is WrapMode.Default or WrapMode.Once && (speed < 0 ? time <= 0 : time >= length);

    /// <summary>Change of the weight in a second while it fades; 0: it stays.</summary>
    internal float fade { get; set; }
    internal int startFrame { get; private set; }

    /// <summary>It neither plays nor fades.</summary>
    internal bool isAtRest => !_enabled && fade == 0;

    /// <summary>Those that came before have a lower one.</summary>
    internal int place { get; }

    /// <summary>The slot of the player that each track moves; −1: nothing.</summary>
    internal int[]? slots { get; set; }

    /// <summary>The version of the tree in which they were last looked at.</summary>
    internal int slotsFrom { get; set; }

    internal void Stop() => (enabled, time, weight, fade) = (false, 0, 1, 0);

    /// <summary>The moment of the clip that is shown.</summary>
    internal float shownTime
    {
        get
        {
            if (length <= 0)
                return 0;
            switch (mode)
            {
                case WrapMode.Loop:
                    return _time - MathF.Floor(_time / length) * length;
                case WrapMode.PingPong:
                    var there = _time - MathF.Floor(_time / (2 * length)) * 2 * length;
                    return there <= length ? there : 2 * length - there;
                default:
                    return Math.Clamp(_time, 0, length);
            }
        }
    }

    /// <summary>Moves on. A clip that plays once stays for a frame at its end, so that everyone can see it there.</summary>
    internal void Advance(float seconds)
    {
        if (fade != 0)
            Fade(seconds);
        if (!_enabled || startFrame == Clock.frame || speed == 0)
            return;
        if (isOver)
        {
            Stop();
            return;
        }

        _time += seconds * speed;
        if (mode is WrapMode.Default or WrapMode.Once)
            _time = _time > length - 1e-5f && speed > 0 ? length : Math.Max(0, _time);
    }

    internal void EndFade()
    {
        if (fade < 0)
            Stop();
        else if (fade > 0)
            (weight, fade) = (1, 0);
    }

    void Fade(float seconds)
    {
        weight += fade * seconds;
        if (weight <= 0 && fade < 0)
            Stop();
        else if (weight >= 1)
            (weight, fade) = (1, 0);
    }

    /// <summary>Calls what lies between the last call and now, also over several passes.</summary>
    internal void CallEvents(SceneObject target)
    {
        var (from, isFirst) = (_head, _isFresh);
        (_head, _isFresh) = (_time, false);
        if (clip.events.Count == 0 || !isFirst && from == _time)
            return;

        var (low, high) = (Math.Min(from, _time), Math.Max(from, _time));
        var repeats = mode is WrapMode.Loop or WrapMode.PingPong && length > 0;
        var (first, last) = repeats ? ((int)MathF.Floor(low / length), (int)MathF.Floor(high / length)) : (0, 0);
        for (var pass = first; pass <= last; pass++)
        {
            foreach (var call in clip.events)
            {
                var at = pass * length + (mode == WrapMode.PingPong && pass % 2 != 0 ? length - call.time : call.time);
                if (_time >= from ? at <= high && (at > low || isFirst && at == low) : at >= low && at < high)
                    target.Send(call.method, call.argument.Length > 0 ? call.argument : null);
            }
        }
    }
}
