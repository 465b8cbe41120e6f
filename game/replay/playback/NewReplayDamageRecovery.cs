namespace Game.Replay.Playback;

public sealed class NewReplayDamageRecovery(Character boxer)
{
    ReplayRecoveryState _state;

    /// <summary>Points in a second of the round's clock.</summary>
    float _rate;

    public void UpdateState(ReplayRecoveryState state, float rate) => (_state, _rate) = (state, rate);

    public void Update(float seconds)
    {
        if (_state == ReplayRecoveryState.Active)
            boxer.ProcRecovery(0, Math.Max(0, _rate * seconds));
    }
}
