namespace Game.Replay.Playback;

/// <summary>
/// Moves a boxer as the record tells: its steps, its pushes, the way into a clinch and out of it. Where the record is silent he
/// circles as he does in a match, and always faces the other.
/// </summary>
/// <remarks>Distances of the pair are squared, since the constants are.</remarks>
public sealed class NewReplayWanderSystem(Character boxer)
{
    public enum eState
    {
        STOP, MOVE_FRONT, MOVE_BACK, MOVE_RANDOMLY, MOVE, CLINCH_MOVE, CLINCH_MOVE_END, HIT_MOVE_BACK, HIT_MOVE_FRONT,
    }

    const float MoveDirChangeInterval = 3, MaxSpeed = 10, ClinchSpeed = 40;

    readonly Character? _opponent = GameManager.GetOpponent(boxer);
    NewReplayWanderSystem? _other;
    Vector3 _moveDir, _hitMoveInitPos;
    float _moveSpeed, _hitMoveDist, _nextUpdateTime;
    bool _movingHold;

    public eState curState { get; private set; }

    /// <summary>He touches the ropes.</summary>
    public bool isCollision { get; private set; }

    public CollisionDirection collisionDir { get; private set; }

    /// <summary>0 to 4.</summary>
    public int collisionCount { get; private set; }

    public bool wandering { get; private set; } = true;

    bool forceMove => curState >= eState.MOVE;

    static float minDistance => Constants.instance.DistanceBoxersMin;

    static float maxDistance => Constants.instance.DistanceBoxersMax;

    public void SetOpponentWanderSystem(NewReplayWanderSystem other) => _other = other;

    public void Move(Vector3 dir, float speed, float duration)
    {
        _nextUpdateTime = Clock.time + duration;
        if (isCollision && (collisionDir == CollisionDirection.Left && boxer.curSide == SideType.Left
            || collisionDir == CollisionDirection.Right && boxer.curSide == SideType.Right))
            Stop();
        else if (!CheckRestrictMoving(dir))
            (curState, _moveDir, _moveSpeed) = (eState.MOVE, Unit(dir) with { Y = 0 }, speed);
    }

    public void HitMove(bool isHitter, float hitMoveDist)
    {
        if (collisionCount > 0 && collisionDir == CollisionDirection.Back)
            return;

        curState = isHitter ? eState.HIT_MOVE_FRONT : eState.HIT_MOVE_BACK;
        (_hitMoveInitPos, _hitMoveDist) = (boxer.transform.position, hitMoveDist);
    }

    public void StartClinchMove() => curState = eState.CLINCH_MOVE;

    public void StopClinchMove()
    {
        Stop();
        curState = eState.CLINCH_MOVE_END;
    }

    public void Stop() =>
        (curState, _moveDir, _hitMoveInitPos, _moveSpeed, _hitMoveDist, _movingHold) = (eState.STOP, default, default, 0, 0, false);

    public void SetMovingHold(bool hold)
    {
        _movingHold = hold;
        boxer.Facing();
    }

    public void SetWandering(bool on) => wandering = on;

    /// <summary>The other boxer is no wall.</summary>
    public void OnCollisionEnter(Collision collision)
    {
        if (IsBoxer(collision))
            return;

        Stop();
        _other?.Stop();
        collisionDir = WanderSystem.DirectionOf(boxer.transform.forward, collision.transform.forward);
        (isCollision, collisionCount) = (true, Math.Min(collisionCount + 1, 4));
    }

    public void OnCollisionExit(Collision collision)
    {
        if (!IsBoxer(collision))
            (isCollision, collisionDir, collisionCount) = (false, CollisionDirection.Invalid, Math.Max(collisionCount - 1, 0));
    }

    public void UpdateRealTime(float seconds, bool paused, bool isPlayingSequence)
    {
        if (_opponent is not { } other || paused && isPlayingSequence)
            return;
        if (paused || _movingHold || !wandering && !forceMove)
        {
            boxer.Facing();
            return;
        }

        var way = Character.Level(other.transform.position - boxer.transform.position);
        var distance = way.LengthSquared();
        if (curState == eState.CLINCH_MOVE && distance <= Constants.instance.DistanceClinchState)
        {
            _movingHold = true;
            return;
        }
        if (curState == eState.CLINCH_MOVE_END && distance >= maxDistance - 100)
        {
            Stop();
            return;
        }

        Choose(Unit(way), distance);
        if (curState is eState.HIT_MOVE_BACK or eState.HIT_MOVE_FRONT
            && (Vector3.Distance(_hitMoveInitPos, boxer.transform.position) >= _hitMoveDist || distance < minDistance && curState == eState.HIT_MOVE_FRONT))
        {
            Stop();
            return;
        }

        // The last bit into the arms of the other goes slowly.
        var step = _moveDir * _moveSpeed * seconds;
        if (curState == eState.CLINCH_MOVE && (way - step).LengthSquared() <= Constants.instance.DistanceClinchState)
            step *= 0.1f;
        boxer.transform.position += step;
        boxer.Facing();
    }

    void Choose(Vector3 to, float distance)
    {
        switch (curState)
        {
            case eState.CLINCH_MOVE_END or eState.HIT_MOVE_BACK:
                (_moveDir, _moveSpeed) = (-to, MaxSpeed);
                break;
            case eState.HIT_MOVE_FRONT:
                (_moveDir, _moveSpeed) = (to, MaxSpeed);
                break;
            case eState.CLINCH_MOVE:
                (_moveDir, _moveSpeed) = (to, Math.Min(distance, ClinchSpeed));
                break;
            case var _ when distance < minDistance:
                Approach(-to, eState.MOVE_BACK);
                break;
            case var _ when distance > maxDistance || collisionCount > 1 || collisionDir == CollisionDirection.Back:
                Approach(to, eState.MOVE_FRONT);
                break;
            case var _ when Clock.time >= _nextUpdateTime:
                MoveRandomly();
                break;
        }
    }

    void Approach(Vector3 dir, eState state)
    {
        if (curState == state || state == eState.MOVE_BACK && collisionCount > 0 && collisionDir == CollisionDirection.Back)
            return;

        if (forceMove)
            _moveDir = Unit(_moveDir + dir) with { Y = 0 };
        else
            (_moveDir, curState, _moveSpeed) = (dir, state, AnySpeed());
    }

    void MoveRandomly()
    {
        _moveDir = new(RandomSource.looks.Range(-1f, 1f), 0, RandomSource.looks.Range(-1f, 1f));
        _nextUpdateTime = Clock.time + MoveDirChangeInterval;
        if (isCollision && WanderSystem.DirectionOf(boxer.transform.forward, Unit(_moveDir)) == collisionDir)
            Stop();
        else if (!CheckRestrictMoving(_moveDir))
            (curState, _moveSpeed) = (eState.MOVE_RANDOMLY, AnySpeed());
    }

    /// <summary>The way that would push the other into the ropes.</summary>
    bool CheckRestrictMoving(Vector3 dir)
    {
        if (_opponent is not { } other || _other is not { isCollision: true } wander
            || WanderSystem.DirectionOf(other.transform.forward, Unit(dir)) != wander.collisionDir)
            return false;

        Stop();
        return true;
    }

    static bool IsBoxer(Collision collision) => collision.transform.sceneObject.Get<Character>() != null;

    static float AnySpeed() => RandomSource.looks.Range(0f, 1f) * MaxSpeed;

    static Vector3 Unit(Vector3 way) => way.Length() > 1e-5f ? Vector3.Normalize(way) : Vector3.Zero;
}
