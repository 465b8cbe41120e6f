namespace Game.Fight.Effects;

// EffectObject.Creating.cs   where effects come from, and how many end at once

/// <summary>
/// An effect: everything that moves, glows or sounds below one node, played together and returned to its pool when it is over.
/// </summary>
public sealed partial class EffectObject : SceneComponent, IPreload
{
    int _index;
    Action<int>? _onDestroyCallBack;
    float _PlaybackSpeed = 1;
    ClipPlayer[] animations = [];
    Particles[] particles = [];
    TrailRenderer[] trails = [];
    EffectElement[] elements = [];
    UIPlaySoundToolkit[] sounds = [];
    Dictionary<TrailRenderer, Transform>? trailParents;
    readonly Dictionary<ClipState, float> animSpeeds = [];
    SpawnPool? spawnPool;
    bool playOnEnable, destroyOnDisable, initialized;
    float longest, endsAt = float.PositiveInfinity;

    /// <summary>Seconds, for an effect whose parts tell none.</summary>
    public float _ManualDuration;

    /// <summary>Ends when a boxer goes down.</summary>
    public bool _DeaspawnOnDown;

    [Runtime] public bool isPlaying { get; private set; }

    /// <summary>Has no end of its own.</summary>
    [Runtime] public bool isLoop { get; private set; }

    [Runtime] public bool isDone { get; private set; }

    /// <summary>Factor on the speed of all parts.</summary>
    [Runtime]
    public float playbackSpeed
    {
        get => _PlaybackSpeed;
        set
        {
            _PlaybackSpeed = value;
            foreach (var state in animations.SelectMany(a => a))
            {
                animSpeeds.TryAdd(state, state.speed);
                state.speed = value * animSpeeds[state];
            }
            foreach (var part in particles)
                part.simulationSpeed = value;
        }
    }

    public bool IsSpawned(string poolName) => spawnPool != null && spawnPool.poolName == poolName;

    public void Init(SceneObject go)
    {
        (_index, _onDestroyCallBack) = (0, null);
        foreach (var element in elements)
            element.Init(go);
        if (go.layer == Layers.Number("NEW_UI"))
            sceneObject.Broadcast("ParentHasChanged");
    }

    /// <summary>Below a hidden object it waits until it is shown.</summary>
    public void Play()
    {
        foreach (var element in elements)
            element.Play();
        PlayParts();
    }

    /// <summary>What flies flies on; nothing new comes.</summary>
    public void StopParticle()
    {
        if (!isPlaying)
            return;
        foreach (var part in particles)
            part.Stop();
        isPlaying = false;
    }

    /// <summary>Returns to the pool, or is gone.</summary>
    public void Destroy()
    {
        if (!usings.Contains(this))
            return;
        Stop();
        if (spawnPool is { } pool)
            pool.Despawn(transform, pool.group);
        else
            sceneObject.Destroy();
        _onDestroyCallBack?.Invoke(_index);
    }

    public float GetDuration()
    {
        Collect();
        return longest > 0 ? longest : _ManualDuration;
    }

    public void ClearTrails()
    {
        foreach (var trail in trails)
            if (spawnPool != null)
                trail.transform.SetParent(trailParents?.GetValueOrDefault(trail), keepWorld: false);
            else
            {
                trail.transform.SetParent(null, keepWorld: true);
                (trail.destroyWhenEmpty, trail.time) = (true, 0);
            }
    }

    public void Preload(PreloadData? data)
    {
        isDone = false;
        StartRoutine(PreloadAsync(data));
    }

    protected override void Created()
    {
        Collect();
        usings.Add(this);
    }

    protected override void Enabled()
    {
        if (playOnEnable)
        {
            playOnEnable = false;
            Play();
            return;
        }
        if (!isPlaying)
            return;
        foreach (var animation in animations)
            animation.Play();
        foreach (var part in particles)
            if (part.loop)
                part.Play();
    }

    protected override void EachFrame()
    {
        if (Clock.time < endsAt)
            return;
        destroyOnDisable = false;
        Destroy();
    }

    protected override void Disabled()
    {
        endsAt = float.PositiveInfinity;
        if (!destroyOnDisable)
            return;
        destroyOnDisable = false;
        Destroy();
    }

    protected override void Destroyed() => usings.Remove(this);

    void OnSpawned(SpawnPool pool)
    {
        usings.Add(this);
        spawnPool = pool;
    }

    void OnDespawned(SpawnPool pool)
    {
        StopRoutines();

        // Also what it has hung on a boxer comes back.
        Stop();
        foreach (var part in particles)
            part.Stop();
        foreach (var animation in animations)
            animation.Stop();
        usings.Remove(this);
        (isPlaying, playOnEnable, destroyOnDisable) = (false, false, false);
    }

    void PlayParts()
    {
        if (isPlaying)
            return;
        if (!sceneObject.isShown)
        {
            playOnEnable = true;
            return;
        }

        foreach (var part in particles)
            part.Play();
        foreach (var animation in animations)
            animation.Play();
        isPlaying = true;
        if (!isLoop)
        {
            destroyOnDisable = true;
            endsAt = Clock.time + GetDuration();
        }
        foreach (var sound in sounds)
            if (sound.trigger == UIPlaySoundToolkit.Trigger.Custom)
                sound.Execute();
    }

    void Stop()
    {
        // Also after StopParticle something hangs on a boxer still.
        foreach (var element in elements)
            element.Stop();
        if (!isPlaying)
            return;
        foreach (var part in particles)
            part.Stop();
        ClearTrails();
        isPlaying = false;
    }

    IEnumerator PreloadAsync(PreloadData? data)
    {
        PlayParts();
        foreach (var element in elements)
        {
            element.Preload(data);
            while (!element.isDone)
                yield return null;
        }
        isDone = true;
        if (spawnPool is { } pool)
            pool.Despawn(transform, pool.group);
    }

    /// <summary>Once for each instance; it outlives the returns to the pool. Nothing may play before it is asked to.</summary>
    void Collect()
    {
        if (initialized)
            return;
        initialized = true;
        animations = [.. sceneObject.AllBelow<ClipPlayer>(hiddenToo: true)];
        particles = [.. sceneObject.AllBelow<Particles>(hiddenToo: true)];
        trails = [.. sceneObject.AllBelow<TrailRenderer>(hiddenToo: true)];
        elements = [.. sceneObject.AllBelow<EffectElement>(hiddenToo: true)];
        sounds = [.. sceneObject.AllBelow<UIPlaySoundToolkit>(hiddenToo: true)];
        if (trails.Length > 0)
            trailParents = trails.Where(t => t.transform.parent != null).ToDictionary(t => t, t => t.transform.parent!);

        longest = animations.Select(a => a.clip?.length ?? 0)
            .Concat(particles.Select(p => p.duration + p.maxStartDelay + p.maxStartLifetime))
            .DefaultIfEmpty().Max();
        isLoop = animations.Any(a => a.clip?.wrapMode == WrapMode.Loop) || particles.Any(p => p.loop);
        foreach (var animation in animations)
        {
            animation.playAutomatically = false;
            animation.Stop();
        }
        foreach (var part in particles)
        {
            part.playOnCreate = false;
            part.Stop();
        }
    }
}
