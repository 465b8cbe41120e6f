namespace Game.Fight.Rules;

public sealed partial class SequenceManager
{
    readonly Dictionary<string, Timeline> playingList = [];

    /// <summary>Those that ended by themselves and are being put away, which is no stop from outside.</summary>
    readonly HashSet<Timeline> finishedList = [];
    readonly Dictionary<string, Action<Timeline?>> PlaybackFinished = new(StringComparer.OrdinalIgnoreCase);
    Queue<string> _seqQueue = [];

    public void Play(Timeline? sequence, Character? main, Character? sub) =>
        Play(sequence, main, sub, 0, DefaultPlaybackRate, PlayMode.StopSameLayer, null);

    /// <param name="skipTimeline">Seconds at which it begins.</param>
    public void Play(
        Timeline? sequence, Character? main, Character? sub, float skipTimeline, float playbackRate, PlayMode mode, Action<Timeline?>? onFinished)
    {
        if (sequence == null)
            return;

        Prepare(sequence, mode);
        Point(sequence, "Player", GameManager.player);
        Launch(sequence, main, sub, skipTimeline, playbackRate, onFinished);
        BoxerRecords.Add(NewReplayEventType.PlaySequence, main, sequence.sceneObject.name);
    }

    /// <returns>The name of what plays; empty when there is no such sequence.</returns>
    public string Play(
        string name, Character? main, Character? sub, float skipTimeline, float playbackRate, PlayMode mode, Action<Timeline?>? onFinished)
    {
        var sequence = GetSequence(name);
        Play(sequence, main, sub, skipTimeline, playbackRate, mode, onFinished);
        return NameOf(sequence);
    }

    public void Play(string name, Character hitter, Character target, Action<Timeline?>? onFinished) =>
        Play(FindSequence(name, hitter, hitter.curSide), hitter, target, PreviewSkipTime, DefaultPlaybackRate, PlayMode.StopAll, onFinished);

    /// <inheritdoc cref="Play(string, Character?, Character?, float, float, PlayMode, Action{Timeline?}?)"/>
    public string Play(AttackResult result) => PlayResult(FindSequence(result), result);

    public string PlayToClinchMiss(AttackResult result) =>
        PlayResult(GetClinchMissSequence(result), result);

    /// <summary>Plays once more what a record names.</summary>
    /// <param name="late">Seconds by which it should have begun already.</param>
    /// <returns>Whether there is such a scene; else nobody calls back.</returns>
    public bool PlayRecorded(string name, Character hitter, float late, Action onFinished)
    {
        // Seen from the other corner it may have no version of its own.
        if ((GetSequence(name) ?? GetSequence(name.Replace("_NPC", "", StringComparison.Ordinal).Replace("_PC", "", StringComparison.Ordinal))) is not { } sequence)
            return false;

        // What answers a punch leaves the others playing. A scene has the ring to itself.
        var isAnswer = sequence.tracks.SelectMany(track => track.events).All(part => part.fireTime >= PreviewSkipTime);
        Play(
            sequence, hitter, GameManager.GetOpponent(hitter), isAnswer ? PreviewSkipTime : Math.Max(0, late), DefaultPlaybackRate,
            isAnswer || !MovesGameCamera(sequence) ? PlayMode.StopSameLayer : PlayMode.StopAll, _ => onFinished());

        // What lies in its first moment happens however late it comes: the sound of a blow.
        if (isAnswer)
            sequence.Advance(Math.Max(0, late));
        return true;
    }

    /// <summary>Plays so fast that it ends after that many seconds.</summary>
    public void PlayToHit(string name, Character hitter, Character opponent, float seconds)
    {
        if (GetSequence(name) is { } sequence && sequence.duration > PreviewSkipTime)
            Play(sequence, hitter, opponent, PreviewSkipTime, (sequence.duration - PreviewSkipTime) / seconds, PlayMode.StopSameLayer, null);
    }

    /// <summary>For previews: the boxers of the sequence stay, and no replay hears of it.</summary>
    public string PlayToSkillPreview(
        string sequenceName, Character? main, Character? sub, float skipTimeline, float playbackRate, PlayMode mode, Action<Timeline?>? onFinished)
    {
        if (GetSequence(sequenceName) is not { } sequence)
            return "";

        Prepare(sequence, mode);
        Launch(sequence, main, sub, skipTimeline, playbackRate, onFinished);
        return NameOf(sequence);
    }

    /// <summary>Plays one after another. The end is told once, with the sequence after which the next one was missing.</summary>
    public void PlayQueue(
        IEnumerable<string> names, Character? main, Character? sub, float skipTimeline, float playbackRate, PlayMode mode,
        Action<Timeline?>? onPlayEnd, Action<Timeline?>? onFinished)
    {
        _seqQueue = new(names);
        PlayNext(null);

        void PlayNext(Timeline? finished)
        {
            if (!_seqQueue.TryDequeue(out var name))
            {
                onFinished?.Invoke(null);
                return;
            }

            if (GetSequence(name) is not { } next)
            {
                onFinished?.Invoke(finished);
                return;
            }

            ResetGameCamera(0);
            Play(next, main, sub, skipTimeline, playbackRate, mode, PlayNext);
            if (finished == null)
                return;

            // A replay plays the whole queue by the name of the intro.
            if (GameManager.enemy.OrNull() is { } walker)
                BoxerRecords.SetIntro(walker, name);
            onPlayEnd?.Invoke(finished);
        }
    }

    public void Stop()
    {
        var playing = playingList.Values.ToList();
        playingList.Clear();
        playing.ForEach(PutAway);
    }

    public void Stop(string layer)
    {
        StopLayer(layer);
        BoxerRecords.Add(NewReplayEventType.StopSequenceLayer, layer);
    }

    public void Pause()
    {
        paused = true;
        foreach (var sequence in playingList.Values)
            sequence.Pause();
    }

    public void Resume()
    {
        paused = false;
        foreach (var sequence in playingList.Values.ToList())
            sequence.Play();
    }

    /// <summary>Goes on from that second; who is further already stays there.</summary>
    public void Skip(float time)
    {
        foreach (var sequence in playingList.Values.Where(sequence => sequence.runningTime <= time).ToList())
            sequence.SkipTo(time);
    }

    /// <param name="fraction">Of the whole length.</param>
    public void SetPlaybackTime(float fraction)
    {
        foreach (var sequence in playingList.Values.ToList())
            sequence.runningTime = sequence.duration * fraction;
    }

    /// <param name="layer">Empty for all.</param>
    public void SetPlaybackRate(float rate, string layer = "")
    {
        foreach (var sequence in playingList.Values.Where(sequence => layer.Length == 0 || sequence.sceneObject.tag == layer))
            sequence.playbackRate = rate;
    }

    static string NameOf(Timeline? sequence) => sequence?.sceneObject.name ?? "";

    string PlayResult(Timeline? sequence, AttackResult result)
    {
        Play(sequence, result.hitter, result.target, PreviewSkipTime, DefaultPlaybackRate, PlayMode.StopSameLayer, null);
        return NameOf(sequence);
    }

    void Prepare(Timeline sequence, PlayMode mode)
    {
        if (mode == PlayMode.StopAll)
            Stop();
        else
            StopLayer(sequence.sceneObject.tag);

        sequence.sceneObject.active = true;
        if (sequence.runningTime > 0)
            sequence.Stop();
    }

    void Launch(Timeline sequence, Character? main, Character? sub, float from, float rate, Action<Timeline?>? onFinished)
    {
        if (IsShare(sequence.sceneObject.name))
        {
            Point(sequence, "Player", main);
            Point(sequence, "Enemy", sub);
        }

        foreach (var spark in sequence.tracks.SelectMany(track => track.events).OfType<USSpawnHitEffectEvent>())
            spark.SetTargets(main, sub);

        sequence.playbackRate = rate;
        sequence.SkipTo(from);
        if (onFinished == null)
            PlaybackFinished.Remove(sequence.sceneObject.name);
        else
            PlaybackFinished[sequence.sceneObject.name] = onFinished;

        sequence.onFinished = OnPlaybackFinished;
        playingList[sequence.sceneObject.tag] = sequence;
        finishedList.Remove(sequence);
        sequence.Play();
        if (!MovesGameCamera(sequence))
            return;

        // Somebody gathers his rage, and his face fills the picture: no call stays before it.
        if (sequence.sceneObject.tag == LayerNameMegaPunch)
            PoolExtension.DespawnAll(PoolExtension.PoolName.RoundEffect);

        GameCamera.instance.ClearResetData();
        GameCamera.instance.isFollowing = false;
    }

    static void Point(Timeline sequence, string name, Character? boxer)
    {
        if (boxer != null)
            USSequencerUtils.SetAffectedObject(sequence, name, boxer.sceneObject);
    }

    void StopLayer(string layer)
    {
        if (playingList.Remove(layer, out var playing))
            PutAway(playing);
    }

    static void PutAway(Timeline sequence)
    {
        if (sequence.isLooping)
            sequence.Pause();

        sequence.Stop();
        sequence.sceneObject.active = false;
    }

    void OnPlaybackFinished(Timeline sequence)
    {
        var name = sequence.sceneObject.name;
        if (!sequence.isLooping)
        {
            finishedList.Add(sequence);
            if (playingList.GetValueOrDefault(sequence.sceneObject.tag) == sequence)
                playingList.Remove(sequence.sceneObject.tag);

            PutAway(sequence);
        }

        if (PlaybackFinished.Remove(name, out var tell))
            tell(sequence);

        ResetGameCamera(name.StartsWith("Down_", StringComparison.OrdinalIgnoreCase) ? _CameraResetTimeOnDown : _CameraResetTime);
    }

    void OnPlaybackStopped(Timeline sequence)
    {
        if (!finishedList.Remove(sequence) && MovesGameCamera(sequence))
            ResetGameCamera(sequence.sceneObject.tag == LayerNameMiss ? 0 : _CameraResetTime);
    }
}
