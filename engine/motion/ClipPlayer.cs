using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Which clips give way to the one that begins.</summary>
public enum PlayMode { StopSameLayer = 0, StopAll = 4 }

/// <summary>Plays clips by name on its object and everything below.</summary>
public sealed class ClipPlayer : SceneComponent, IEnumerable<ClipState>
{
    readonly List<ClipState> _states = [];

    /// <summary>Those that don't rest, in the same order. A boxer has more than a hundred clips, and plays a few.</summary>
    readonly List<ClipState> _awake = [];
    int _added;
    readonly Dictionary<string, ClipState> _byName = new(StringComparer.OrdinalIgnoreCase);
    (string name, float seconds)? _next;
    readonly ClipMixer _mixer;
    List<Renderer> _renderers = [];
    int _renderersFrom = -1;

    /// <summary>Whoever comes after the clips of a frame would be drawn once as he was built, so his first clip poses him at once.</summary>
    bool _isPosed;

    public ClipPlayer() => _mixer = new(sceneObject);

    /// <summary>The one that plays when no name is given.</summary>
    public Clip? clip
    {
        get;
        set
        {
            field = value;
            if (value != null && GetClip(value.name) != value)
                AddClip(value, value.name);
        }
    }

    /// <summary>All clips, by their own names.</summary>
    public Clip[] clips
    {
        get => [.. _states.Select(s => s.clip)];
        set
        {
            foreach (var one in value)
                AddClip(one, one.name);
        }
    }

    public bool playAutomatically = true;

    /// <summary>Where no camera sees it, time runs on and nothing is posed.</summary>
    public bool onlyWhenSeen;

    /// <summary>Letter case does not matter.</summary>
    public ClipState? this[string name] => _byName.GetValueOrDefault(name);

    public bool isPlaying => _awake.Exists(static s => s.enabled);

    public bool IsPlaying(string name) => this[name] is { enabled: true };

    /// <summary>One that had the name before gives way.</summary>
    public void AddClip(Clip clip, string name)
    {
        RemoveClip(name);
        var state = new ClipState(this, clip, name, _added++);
        _states.Add(state);
        _byName[name] = state;
    }

    public void RemoveClip(string name)
    {
        if (!_byName.Remove(name, out var state))
            return;
        _states.Remove(state);
        _awake.Remove(state);
    }

    public Clip? GetClip(string name) => this[name]?.clip;

    /// <summary>At full weight from now on, in place of what was to come next. One that plays already goes on; <see cref="Rewind"/> makes it begin anew.</summary>
    public bool Play(string? name = null, PlayMode mode = PlayMode.StopSameLayer)
    {
        if (!Find(name, out var state))
            return false;
        ForgetNext(state.layer);
        foreach (var other in _awake)
            if (other != state && (mode == PlayMode.StopAll || other.layer == state.layer) && other.enabled)
                other.Stop();
        (state.enabled, state.weight, state.fade) = (true, 1, 0);
        _mixer.Hold(0);
        if (!_isPosed)
            Sample();
        return true;
    }

    /// <summary>The same, but the others go and this one comes little by little. Not where the picture changes.</summary>
    public void CrossFade(string name, float seconds = 0.3f, PlayMode mode = PlayMode.StopSameLayer)
    {
        if (seconds <= 0 || !_isPosed || Sight.isCut)
        {
            if (Play(name, mode) && Sight.isCut)
                Sample();
            return;
        }
        if (!Find(name, out var state))
            return;
        ForgetNext(state.layer);
        foreach (var other in _awake)
            if (other != state && (mode == PlayMode.StopAll || other.layer == state.layer) && other.enabled)
                other.fade = -1 / seconds;
        if (!state.enabled)
            (state.enabled, state.weight) = (true, 0);
        else if (state.startFrame == Clock.frame)
            _mixer.Hold(seconds);
        state.fade = 1 / seconds;
    }

    /// <summary>Everybody is in his new pose at once.</summary>
    internal static void EndAllFades()
    {
        foreach (var player in GameLoop.Part<ClipRunner>().players)
            player.EndFades();
    }

    /// <summary>Who is put somewhere else is in his new pose at once.</summary>
    public void EndFades()
    {
        foreach (var state in _awake)
            state.EndFade();
        _mixer.Hold(0);
        if (isPlaying)
            Sample();
    }

    /// <summary>Comes when the playing clips of its layer are over, unless another is played before.</summary>
    public void FadeNext(string name, float seconds = 0.3f) => _next = (name, seconds);

    public void Rewind(string name) => this[name]?.time = 0;

    public void Stop()
    {
        _next = null;
        foreach (var state in _states)
            state.Stop();
    }

    public void Stop(string name) => this[name]?.Stop();

    /// <summary>Poses the enabled states now.</summary>
    public void Sample()
    {
        foreach (var state in _awake)
            if (state.enabled)
                _mixer.Add(state);
        _mixer.Pose();
        _isPosed |= isPlaying;
    }

    public List<ClipState>.Enumerator GetEnumerator() => _states.GetEnumerator();
    IEnumerator<ClipState> IEnumerable<ClipState>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected override void Enabled()
    {
        GameLoop.Part<ClipRunner>().players.Add(this);
        if (playAutomatically && clip != null && !isPlaying)
            Play();
    }

    protected override void Disabled() => GameLoop.Part<ClipRunner>().players.Remove(this);

    /// <summary>One that was taken away may still be in somebody's hands.</summary>
    internal void Wake(ClipState state)
    {
        if (_awake.Contains(state) || this[state.name] != state)
            return;
        var place = _awake.Count;
        while (place > 0 && _awake[place - 1].place > state.place)
            place--;
        _awake.Insert(place, state);
    }

    internal void Advance(float seconds)
    {
        _awake.RemoveAll(static state => state.isAtRest);
        foreach (var state in _awake)
            state.Advance(seconds);
        _mixer.Advance(seconds);
        StartNext();
        if (!onlyWhenSeen || GameLoop.isHeadless || IsSeen())
            Sample();
        for (var i = 0; i < _awake.Count; i++)
            if (_awake[i].enabled)
                _awake[i].CallEvents(sceneObject);
    }

    bool IsSeen()
    {
        if (_renderersFrom != World.current.treeVersion)
            (_renderers, _renderersFrom) = (sceneObject.AllBelow<Renderer>(), World.current.treeVersion);
        foreach (var renderer in _renderers)
            if (renderer.isSeen)
                return true;
        return false;
    }

    void ForgetNext(int layer)
    {
        if (_next is { } next && this[next.name]?.layer == layer)
            _next = null;
    }

    void StartNext()
    {
        if (_next is not { } next)
            return;
        if (this[next.name] is { } state)
            foreach (var other in _awake)
                if (other.enabled && other.layer == state.layer && other != state && !other.isOver)
                    return;
        _next = null;
        CrossFade(next.name, next.seconds);
    }

    bool Find(string? name, [NotNullWhen(true)] out ClipState? state)
    {
        state = this[name ?? clip?.name ?? ""];
        if (state != null)
            _mixer.Renew(state);
        return state != null;
    }
}

/// <summary>Moves all clip players once a frame.</summary>
sealed class ClipRunner : FramePart
{
    public readonly List<ClipPlayer> players = [];

    public override FrameStep step => FrameStep.Clips;

    public override void Run()
    {
        // The events of a clip may end its own player or others.
        for (var i = 0; i < players.Count; i++)
            players[i].Advance(Clock.delta);
    }
}
