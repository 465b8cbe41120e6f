namespace Game.Replay.Playback;

/// <summary>What happens to the bars of a boxer on the canvas, and how the player's taps lift him.</summary>
public sealed class NewReplayDownRecoverySystem(Character boxer)
{
    /// <summary>Seconds in which the shown points reach those of the record.</summary>
    const float INTERVAL = 0.85f;

    /// <summary>Seconds in which the bars run to their new values.</summary>
    const float RollSeconds = 1.5f;

    ReplayDownState _state;
    float _rate, _points, _shown, _sincePoint;
    bool _isControlled;

    /// <summary>The pose that the taps lift.</summary>
    public string sequenceName { get; } = GameManager.IsPlayer(boxer) ? SequenceManager.DownRecoverySample_PC : SequenceManager.DownRecoverySample_NPC;

    public void UpdateState(ReplayDownState state, float rate) => (_state, _rate) = (state, rate);

    /// <param name="point">0 to 1: how near he is to standing.</param>
    public void OnRecoveryPointChange(float point) => (_points, _isControlled, _sincePoint) = (point, true, 0);

    public void OnControlRecoveryFinish()
    {
        (_isControlled, _shown) = (false, 0);
        LetGo();
    }

    /// <summary>Holds him in the pose of his fall, until points lift him.</summary>
    public void Hold(string downAnimName) => SequenceManager.instance.HoldInFall(sequenceName, downAnimName);

    /// <summary>The film that holds him would hold him for ever.</summary>
    public void LetGo()
    {
        if (SequenceManager.instance.IsPlaying(sequenceName))
            SequenceManager.instance.Stop();
    }

    public void UpdateRealTime(float seconds)
    {
        MoveBars(seconds);
        if (!_isControlled)
            return;

        _sincePoint = Math.Min(_sincePoint + seconds, INTERVAL);
        _shown += (_points - _shown) * Math.Clamp(_sincePoint / INTERVAL, 0, 1);
        if (SequenceManager.instance.IsPlaying(sequenceName))
            SequenceManager.instance.SetPlaybackTime(_shown);
    }

    void MoveBars(float seconds)
    {
        switch (_state)
        {
            case ReplayDownState.Increase:
                boxer.ProcRecovery(0, _rate / RollSeconds * seconds);
                if (boxer.curDP >= boxer.curHP)
                    _state = ReplayDownState.Idle;
                break;
            case ReplayDownState.Decrease:
                Lose(_rate / RollSeconds * seconds);
                break;
            case ReplayDownState.Deduction:
                Lose(Constants.DownRecovery.RecoveryTimeScale / Constants.instance.HpDeducationActiveTime * seconds * _rate);
                break;
        }
    }

    void Lose(float health)
    {
        boxer.ProcRecovery(-health, 0);
        if (boxer.curHP <= 0)
            _state = ReplayDownState.Idle;
    }
}
