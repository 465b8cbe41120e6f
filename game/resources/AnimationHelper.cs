namespace Game.Resources;

/// <summary>Hears of a clip by its name.</summary>
public delegate void AnimEventFunc(string animName);

/// <summary>
/// Plays clips by name on the clip player beside it: it loads what is missing, holds the old pose while it fades out, remembers
/// the speeds of paused clips and tells when a clip has started, come round or ended.
/// </summary>
public sealed class AnimationHelper : SceneComponent, IPreload
{
    const float QueueFade = 0.3f;

    readonly HashSet<string> preserveTable = [], unavailables = [];
    readonly Dictionary<string, float> speeds = [];
    readonly Dictionary<string, string> loadings = [];
    readonly Dictionary<string, AnimEventFunc> onFinishedCallbacks = [];

    ClipPlayer? target;
    ClipState? anim;
    string _current = "";
    float? updateTime;

    /// <summary>Tells several of them below one object apart.</summary>
    public string helperId = "";

    /// <summary>Loads <see cref="preserves"/> when the object is created.</summary>
    public bool autoLoad;

    public string resourcePath = "";

    /// <summary>Clips that no clean-up removes.</summary>
    public string[]? preserves;

    public event AnimEventFunc? onStarted, onStopped, onLoop, onFinished;

    /// <summary>The clip that was played last.</summary>
    [Runtime]
    public string current
    {
        get => _current;
        private set
        {
            anim = target?[value];
            if (anim != null)
                (_current, updateTime) = (anim.name, anim.length);
        }
    }

    /// <summary>No clip is being loaded.</summary>
    public bool isDone => loadings.Count == 0;

    public bool isPlaying => anim is { enabled: true, normalizedTime: < 1 };

    [Runtime]
    public float animTime
    {
        get => anim?.time ?? 0;
        set => anim?.time = value;
    }

    public float animSpeed => anim?.speed ?? 0;

    public static ClipPlayer? Find(SceneObject? target, string? helperId) => FindAll(target, helperId)?.FirstOrDefault();

    public static ClipPlayer[]? FindAll(SceneObject? target, string? helperId) => target == null || string.IsNullOrEmpty(helperId)
        ? null
        : [.. target.AllBelow<AnimationHelper>().Where(h => h.helperId == helperId).Select(h => h.sceneObject.Get<ClipPlayer>()).OfType<ClipPlayer>()];

    public void SetHelperId(string id) => helperId = id;

    public bool IsPlaying(string name) => _current == name;

    public bool HasClip(string animName) => target?.GetClip(animName) != null;

    public bool IsExist(string animation) => HasClip(animation) || Load(animation);

    public void Preload(PreloadData? data)
    {
        Clear();
        Load(preserves);
        Load(data?.animations);
    }

    /// <summary>Removes the clips that are neither preserved nor played.</summary>
    public void Clear()
    {
        foreach (var name in target?.Select(state => state.name).Where(name => !preserveTable.Contains(name) && name != _current).ToArray() ?? [])
            target!.RemoveClip(name);
    }

    public void Play(string animName, bool forceApply = false) => Play(animName, 0, forceApply);

    /// <param name="forceApply">A clip that plays already goes on, and nobody hears of it.</param>
    public void Play(string animName, float fadeLength, bool forceApply = false)
    {
        if (!IsExist(animName))
            return;

        // After a stop nothing is current, though the name is still known.
        var (previous, wasCurrent) = (_current, anim != null);
        current = animName;
        if (forceApply && wasCurrent && _current == previous)
            return;

        Resume(animName);
        target!.Rewind(animName);
        if (fadeLength <= 0)
            target.Play(animName);
        else
        {
            if (previous != _current)
                Pause(previous);
            target.CrossFade(animName, fadeLength);
        }
        onStarted?.Invoke(_current);
    }

    /// <summary>Plays it when the present clips are over. It does not become the current one.</summary>
    public void PlayQueue(string animName)
    {
        if (!IsExist(animName))
            return;
        Resume(animName);
        target!.FadeNext(animName, QueueFade);
        onStarted?.Invoke(_current);
    }

    public void Pause() => Pause(_current);

    public void Resume() => Resume(_current);

    /// <summary>Plays the current clip again when something else took its place.</summary>
    public void Restore()
    {
        if (target != null && _current.Length > 0 && !target.IsPlaying(_current))
            target.Play(_current);
    }

    public void Stop()
    {
        target?.Stop();
        onStopped?.Invoke(_current);
        anim = null;
    }

    public void Stop(string? name)
    {
        if (string.IsNullOrEmpty(name) || target == null)
            return;
        target.Stop(name);
        if (name == _current)
            anim = null;
    }

    /// <summary>A paused clip takes the speed when it goes on.</summary>
    public void SetSpeed(string animation, float speed)
    {
        if (!IsExist(animation))
            return;
        if (speeds.ContainsKey(animation))
            speeds[animation] = speed;
        else
            target?[animation]?.speed = speed;
    }

    public float GetSpeed(string animation) => speeds.TryGetValue(animation, out var saved) ? saved : target?[animation]?.speed ?? 1;

    /// <summary>A key that is taken keeps its first callback.</summary>
    public void AddOnFinishedCallback(string key, AnimEventFunc func) => onFinishedCallbacks.TryAdd(key, func);

    public void RemoveOnFinishedCallback(string key) => onFinishedCallbacks.Remove(key);

    protected override void Created()
    {
        target = sceneObject.Get<ClipPlayer>();
        preserveTable.UnionWith(target?.Select(state => state.name) ?? []);
        preserveTable.UnionWith(preserves ?? []);
        if (autoLoad)
            Load(preserves);
    }

    protected override void EachFrame()
    {
        if (anim == null || updateTime is not { } due)
            return;

        var hasEnded = anim.wrapMode == WrapMode.Default ? !anim.enabled && anim.time == 0 : anim.time >= due;
        if (!hasEnded)
            return;
        if (anim.wrapMode == WrapMode.Loop)
        {
            updateTime = due + anim.length;
            onLoop?.Invoke(_current);
            return;
        }

        updateTime = null;
        onFinished?.Invoke(_current);
        foreach (var callback in onFinishedCallbacks.Values)
            callback(_current);
    }

    void Pause(string name)
    {
        if (target?[name] is not { } state)
            return;
        speeds.TryAdd(name, state.speed);
        state.speed = 0;
    }

    void Resume(string name)
    {
        if (speeds.Remove(name, out var speed))
            target?[name]?.speed = speed;
    }

    bool Load(string name)
    {
        if (HasClip(name))
            return true;
        if (target == null || PathOf(name) is not { Length: > 0 } path || unavailables.Contains(name))
            return false;
        if (ResourceManager.LoadAnimation(path) is not { } clip)
        {
            unavailables.Add(name);
            return false;
        }
        target.AddClip(clip, name);
        return true;
    }

    void Load(IEnumerable<string>? names)
    {
        foreach (var name in names ?? [])
            if (Configuration.useLoadAsync)
                LoadLater(name);
            else
                Load(name);
    }

    void LoadLater(string name)
    {
        if (!XmlUtil.IsValidValue(name) || unavailables.Contains(name) || HasClip(name) || PathOf(name) is not { Length: > 0 } path || !loadings.TryAdd(path, name))
            return;
        ResourceManager.LoadAsync(path, (loaded, asset) =>
        {
            if (!loadings.Remove(loaded, out var clipName))
                return;
            if (asset is not Clip clip)
                unavailables.Add(clipName);
            else if (target != null && !HasClip(clipName))
                target.AddClip(clip, clipName);
        });
    }

    string PathOf(string name) => resourcePath.Length == 0 || name.Length == 0 ? "" : $"{resourcePath.TrimEnd('/')}/{name}";
}
