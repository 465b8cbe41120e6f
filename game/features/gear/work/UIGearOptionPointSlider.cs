namespace Game.Features.Gear.Work;

/// <summary>How far the player is from choosing an option, or its grade. New points run in, and what the next draw earns stands behind them.</summary>
public sealed class UIGearOptionPointSlider : SceneComponent
{
    const float ScrollTime = 0.8f;

    float _lastValue = -1;
    Tween? _runs;

    public UILabelHelper _myAmountLabel = null!, _addAmountLabel = null!;
    public ProgressBar _slider = null!, _scoringBackgroundSlider = null!;

    /// <summary>Seen once there are enough.</summary>
    public SceneObject _uiToggle = null!;

    /// <param name="locks">More locks earn more points.</param>
    public void Show(int rarity, bool isOptionValue, int locks)
    {
        var price = GearOptionChangeTable.Instance.GetOptionSelectData(rarity);
        sceneObject.active = price != null;
        if (price == null)
            return;

        var (points, needed) = (UIGearOptionChangeSelectPopup.PointsOf(isOptionValue), UIGearOptionChangeSelectPopup.NeededPoints(price, isOptionValue));
        var add = GearOptionChangeTable.Instance.CalcOptionSelectPoint(price, locks, isOptionValue);
        _myAmountLabel.DoRefresh([points, needed]);
        _addAmountLabel.DoRefresh([add]);
        SetSliderBgValue((points + add) / (float)needed);
        SetSliderValue(points / (float)needed, isImmediately: _lastValue < 0);
    }

    /// <summary>As a share of what a choice takes.</summary>
    public void SetSliderValue(float value, bool isImmediately)
    {
        _runs?.Kill();
        _uiToggle.active = value >= 1;
        if (isImmediately)
            _slider.value = value;
        else
            _runs = Tweens.Float(_slider.value, Math.Min(1, value), ScrollTime, share => _slider.value = share);
        _lastValue = value;
    }

    /// <summary>What it will be.</summary>
    public void SetSliderBgValue(float value) => _scoringBackgroundSlider.value = value;

    protected override void Disabled()
    {
        _runs?.Kill();
        _lastValue = -1;
    }
}
