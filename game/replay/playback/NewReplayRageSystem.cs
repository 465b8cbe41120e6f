namespace Game.Replay.Playback;

public sealed class NewReplayRageSystem
{
    ReplayGaugeState _state;

    /// <summary>In a second.</summary>
    float _rate;

    /// <summary>0 to 1, as far as the record is true.</summary>
    public float gauge { get; private set; }

    public void UpdateState(ReplayGaugeState state, float rate, float gauge) => (_state, _rate, this.gauge) = (state, rate, gauge);

    public void Update(float seconds) => gauge += _state switch
    {
        ReplayGaugeState.Increase => _rate * seconds,
        ReplayGaugeState.Decrease => -_rate * seconds,
        _ => 0,
    };
}
