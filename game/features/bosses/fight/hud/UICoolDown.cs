namespace Velmora.UI;

/// <summary>Covers a button until it can be used again. It follows the clock of the round.</summary>
public sealed class UICoolDown : SceneComponent
{
    float _leftTime, _startCooldownTime;

    /// <summary>What that clock said at the last look.</summary>
    float _seen;

    /// <summary>Its text has a place for the seconds.</summary>
    public UILabelHelper _cooldownLabel = null!;
    public PictureWidget _cooldownSprite = null!;
    public SceneObject _targetObject = null!;
    public PushButton _targetBtn = null!;

    public void SetCooldown(float sec)
    {
        (_leftTime, _startCooldownTime, _seen) = (sec, sec, GameTime.totalRoundTime);
        (_targetBtn.isEnabled, _targetObject.active) = (false, true);
        ShowTime();
    }

    public void ResetTimer()
    {
        (_leftTime, _startCooldownTime) = (0, 0);
        _targetBtn.isEnabled = true;
        _targetObject.active = false;
    }

    protected override void Created()
    {
        if (_leftTime <= 0)
            _targetObject.active = false;
    }

    protected override void EachFrame()
    {
        if (_leftTime <= 0)
            return;

        // It went on while the button was hidden. In another match it is over.
        var now = GameTime.totalRoundTime;
        _leftTime = now < _seen ? 0 : _leftTime - (now - _seen);
        _seen = now;
        if (_leftTime > 0)
            ShowTime();
        else
            ResetTimer();
    }

    void ShowTime()
    {
        _cooldownSprite.fillAmount = _leftTime / _startCooldownTime;
        _cooldownLabel.DoRefresh([(int)_leftTime]);
    }
}

/// <summary>Turns for as long as something is awaited.</summary>
public sealed class UICircularProgress : SceneComponent
{
    /// <summary>Degrees in a second.</summary>
    public float rotate_speed = 10;

    protected override void EachFixedStep() => transform.Turn(new(0, 0, rotate_speed * Clock.fixedStep));
}
