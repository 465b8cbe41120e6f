namespace Game.UI.Widgets.Counters;

/// <summary>Keeps a bar at something of the player, or at what it is told. It jumps there when it appears, and glides whenever that changes.</summary>
public sealed class UISliderUpdater : SceneComponent
{
    public enum eSliderUpdate
    {
        /// <summary>Of the boxer in the ring.</summary>
        HP,
        DP,

        /// <summary>The player's energy.</summary>
        CONDITION,

        /// <summary>What <see cref="RefreshSlider(float, float, float)"/> tells it.</summary>
        MANUAL,
    }

    float _targetSliderValue, _oldSliderValue, _procTime;
    bool _update, _instantUpdate;

    public eSliderUpdate _updateType;

    /// <summary>Seconds; 0 jumps.</summary>
    public float _animationTime;

    /// <summary>Asks in every frame, not only when it appears.</summary>
    public bool _realTimeRefresh;
    public ProgressBar _slider = null!;

    float Source => _updateType switch
    {
        eSliderUpdate.HP => GameManager.player?.normalizeHP ?? 0,
        eSliderUpdate.DP => GameManager.player?.normalizeDP ?? 0,
        eSliderUpdate.CONDITION => Math.Min(1, AccountDataManager.ConfigData?.CurrentStaminaRatio ?? 0),
        _ => _targetSliderValue,
    };

    /// <summary>Looks again at what it follows.</summary>
    public void RefreshSlider() => _update = true;

    /// <param name="animateTime">Seconds; a bar that only now appears jumps all the same.</param>
    public void RefreshSlider(float curValue, float maxValue, float animateTime)
    {
        _animationTime = animateTime;
        GlideTo(maxValue > 0 ? curValue / maxValue : 0);
    }

    protected override void Enabled() => (_update, _instantUpdate) = (true, true);

    protected override void LateFrame()
    {
        if (_update && Source is var source && source != _targetSliderValue)
            GlideTo(source);
        _update = _realTimeRefresh;

        _procTime = _instantUpdate || _animationTime <= 0 ? 1 : Math.Min(1, _procTime + (Clock.delta / _animationTime));
        _slider.value = _oldSliderValue + ((_targetSliderValue - _oldSliderValue) * _procTime);
        _instantUpdate = false;
    }

    void GlideTo(float target) => (_targetSliderValue, _oldSliderValue, _procTime) = (target, _slider.value, 0);
}
