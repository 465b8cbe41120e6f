namespace Velmora.UI;

/// <summary>Covers a button until it can be used again. It follows the clock of the round.</summary>
public sealed class UICoolDown : SceneComponent
{
    float _leftTime, _startCooldownTime;

    /// <summary>Its text has a place for the seconds.</summary>
    public UILabelHelper _cooldownLabel = null!;
    public PictureWidget _cooldownSprite = null!;
    public SceneObject _targetObject = null!;
    public PushButton _targetBtn = null!;

    public void SetCooldown(float sec)
    {
        (_leftTime, _startCooldownTime) = (sec, sec);
        Cover(withNumber: true);
        ShowTime();
    }

    /// <summary>For as long as somebody says so.</summary>
    public void SetDisabled()
    {
        _leftTime = 0;
        Cover(withNumber: false);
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
        _leftTime -= GameTime.deltaRoundTime;
        if (_leftTime > 0)
            ShowTime();
        else
            ResetTimer();
    }

    void Cover(bool withNumber)
    {
        _targetBtn.isEnabled = false;
        _targetObject.active = true;
        _cooldownSprite.fillAmount = 1;
        _cooldownLabel.sceneObject.active = withNumber;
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
