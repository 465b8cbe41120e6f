namespace Engine;

/// <summary>
/// A value on its way. The frame that starts it shows the first value; time counts from the next. It has its settings at any
/// time, and changes of them act at once.
/// </summary>
public sealed class Tween
{
    readonly Action<float> _set;
    readonly Action? _begin;
    bool _hasBegun;
    double _waited, _position;      // time since the start, endless once the delay is over; and time on the way

    /// <param name="set">Shows a share of the way, from 0 to 1; eases may leave these bounds.</param>
    /// <param name="begin">Runs when the delay is over, to look where the way begins.</param>
    internal Tween(object? target, float duration, Action<float> set, Action? begin = null) =>
        (this.target, this.duration, _set, _begin) = (target, duration, set, begin);

    /// <summary>What it moves. Once that is gone, so is the tween.</summary>
    public object? target { get; set; }
    public string id { get; set; } = "";

    /// <summary>Seconds before it begins.</summary>
    public float delay { get; set; }

    /// <summary>Seconds of one pass.</summary>
    public float duration { get; set; }

    /// <summary>Passes until the end; −1 goes on for ever.</summary>
    public int loops { get; set; } = 1;

    /// <summary>There and back: every second pass runs backwards, and there are at least two.</summary>
    public bool swing { get; set; }
    public KeyCurve ease { get; set; } = KeyCurve.linear;
    public bool realTime { get; set; }

    /// <summary>From <see cref="Play"/> through the delay to the end; not while it is paused.</summary>
    public bool isPlaying { get; internal set; }

    /// <summary>One each: a later one replaces it.</summary>
    public Action? onUpdate { get; set; }
    public Action? onComplete { get; set; }

    /// <summary>Runs from where it is to its first value.</summary>
    internal bool isBackwards { get; set; }

    /// <summary>The value that is being shown is the last one.</summary>
    internal bool isAtEnd { get; private set; }
    internal int startFrame { get; private set; }
    internal bool isKnown { get; set; }

    int passes => swing ? Math.Max(2, loops) : Math.Max(1, loops);
    double length => loops < 0 ? double.PositiveInfinity : passes * (double)Math.Max(0, duration);

    /// <summary>Goes on, or begins anew after the end.</summary>
    public void Play()
    {
        if (isPlaying)
            return;
        if (_hasBegun && (isBackwards ? _position <= 0 : _position >= length))
            _position = isBackwards ? length : 0;
        Start();
    }

    public void Pause() => isPlaying = false;

    /// <summary>Shows the first value and waits there.</summary>
    public void Rewind()
    {
        isPlaying = false;
        Reset(withDelay: true);
        if (_hasBegun)
            Show();
    }

    public void Restart(bool withDelay = true)
    {
        Reset(withDelay);
        isPlaying = false;
        Start();
    }

    /// <summary>Shows the end and calls back. One without an end stops where it is.</summary>
    public void Complete()
    {
        if (loops < 0)
        {
            Kill();
            return;
        }
        (_waited, _position) = (double.PositiveInfinity, isBackwards ? 0 : length);
        Finish();
    }

    /// <summary>Stops where it is, silently.</summary>
    public void Kill() => isPlaying = false;

    internal void Advance(float seconds)
    {
        if (isWaiting)
        {
            _waited += seconds;
            if (isWaiting)
                return;
            seconds = (float)(_waited - delay);
        }
        _waited = double.PositiveInfinity;

        _position += isBackwards ? -seconds : seconds;
        if (isBackwards ? _position <= 1e-5 : _position >= length - 1e-5)
        {
            _position = isBackwards ? 0 : length;
            Finish();
        }
        else
        {
            Show();
        }
    }

    /// <summary>Jumps to a share of the first pass.</summary>
    internal void MoveTo(float share) => (_waited, _position) = (double.PositiveInfinity, share * duration);

    bool isWaiting => _waited < delay - 1e-5;

    void Reset(bool withDelay) => (_waited, _position) = (withDelay ? 0 : double.PositiveInfinity, isBackwards ? length : 0);

    void Start()
    {
        (isPlaying, startFrame) = (true, Clock.frame);
        if (!isWaiting && duration <= 0)
        {
            _position = isBackwards ? 0 : length;
            Finish();
            return;
        }
        GameLoop.Part<TweenRunner>().Add(this);

        // One that goes on from the present value looks for it when its time comes.
        if (_begin == null || _hasBegun)
            Show();
    }

    void Finish()
    {
        isAtEnd = true;
        Show();
        isAtEnd = false;
        isPlaying = false;
        onComplete?.Invoke();
    }

    void Show()
    {
        if (!_hasBegun)
        {
            _hasBegun = true;
            _begin?.Invoke();
        }
        _set(ease.Evaluate(ShareNow()));
        onUpdate?.Invoke();
    }

    float ShareNow()
    {
        if (duration <= 0)
            return swing && loops >= 0 && passes % 2 == 0 ? 0 : 1;
        var pass = (long)Math.Floor(_position / duration);
        if (loops >= 0)
            pass = Math.Clamp(pass, 0, passes - 1);
        var share = (float)Math.Clamp(_position / duration - pass, 0, 1);
        return swing && pass % 2 != 0 ? 1 - share : share;
    }
}
