namespace Game.Replay.Playback;

/// <summary>
/// Leads a boxer along the places at which he was. Older records tell only of steps, pushes and clinches; between them he circles as he does
/// in a match. He always faces the other.
/// </summary>
public sealed class NewReplayWanderSystem(Character boxer) : WanderSystem(boxer)
{
    /// <summary>In a second. A scene or a fall may have left him beside his way, and he comes back to it without a jump.</summary>
    const float CatchUp = 60;

    NewReplayWanderSystem? _other;
    Vector3[]? _places;
    Vector3? _goal;
    float _since, _speed;
    bool _stays;

    public bool wandering { get; private set; } = true;

    protected override WanderSystem? Other => _other;

    /// <summary>A replay leaves the chance of matches alone.</summary>
    protected override RandomSource Chance => RandomSource.looks;

    protected override bool GoesOnAfterClinch => false;

    public void SetOpponentWanderSystem(NewReplayWanderSystem other) => _other = other;

    /// <param name="since">Time of the record at the first place.</param>
    /// <param name="isCorner">He is put there, looks into the ring and stays.</param>
    public void Follow(Vector3[] places, float since, bool isCorner)
    {
        _places = places;
        _since = since;
        _goal = null;
        _stays = isCorner;
        if (!isCorner || places.Length == 0)
            return;
        target.transform.position = places[0] with { Y = target.transform.position.Y };
        target.transform.LookAt(Vector3.Zero);
    }

    /// <summary>While the record waits he goes to where it will go on.</summary>
    public void GoTo(Vector3 place, float seconds) => (_goal, _speed) = (place, Vector3.Distance(place, target.transform.position) / Math.Max(seconds, 0.1f));

    public void SetMovingHold(bool hold)
    {
        Hold(hold);
        target.Facing();
    }

    public void SetWandering(bool on) => wandering = on;

    public void UpdateRealTime(float seconds, bool paused, bool isPlayingSequence)
    {
        if (target.opponent is not { } other || _stays || paused && isPlayingSequence)
            return;

        if (paused && _goal is { } goal)
            Walk(goal, _speed * seconds);
        else if (!paused && _places != null)
            GoAlong(_places, (NewReplayTime.totalTime - _since) / RingPlaces.Interval, CatchUp * seconds);
        else if (paused || _movingHold || !wandering && !forceMove)
            target.Facing();
        else
            Tread(Step(other, seconds));
    }

    /// <summary>Behind the last place he goes on for a moment: the match stopped on his way to the next one.</summary>
    void GoAlong(Vector3[] places, float step, float atMost)
    {
        if (step >= 0 && step < places.Length)
        {
            var from = Math.Min((int)step, Math.Max(0, places.Length - 2));
            Walk(Vector3.Lerp(places[from], places[Math.Min(from + 1, places.Length - 1)], step - from), atMost);
        }
        else
            target.Facing();
    }

    void Walk(Vector3 place, float atMost)
    {
        var way = Character.Level(place - target.transform.position);
        var length = Math.Min(way.Length(), atMost);
        if (length > 0)
            target.transform.position += Vector3.Normalize(way) * length;
        target.Facing();
        Tread(length);
    }
}
