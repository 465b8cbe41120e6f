namespace Game.UI.Widgets.Counters;

/// <summary>Two bars stand for many: one for what is there, and one for what would come.</summary>
public sealed class UINewMultipleScoringSlider : UIMultipleScoring
{
    int _initIndex, _maxIndex;
    Action? _finished;

    /// <summary>Bars that there are.</summary>
    public int MAX_COUNT = 35;

    public UIScoringNaturalNumber reserveSlider = null!, resultSlider = null!;

    /// <summary>Shows in the last bar.</summary>
    public SceneObject? maxSprite;

    public override int sliderCount => MAX_COUNT;

    /// <param name="max">What a bar holds.</param>
    /// <param name="maxIndex">The bar that ends all.</param>
    /// <param name="availableValue">-1 for as much as fits into all bars.</param>
    public void Init(long cur, long max, int maxIndex, long availableValue = -1)
    {
        StopSlide();
        (currentValue, valueMax, _maxIndex) = (cur, max, maxIndex);
        totalAvailableValue = availableValue < 0 ? max * MAX_COUNT : availableValue;
        sliderIndex = _initIndex = CalcSliderIndex(cur);
        var part = Math.Clamp(cur - (max * sliderIndex), 0, max);
        reserveSlider.Init(part, 0, max);
        resultSlider.Init(part, 0, max);
        ShowPlace();
    }

    /// <param name="result">Moves the bar of what is there.</param>
    public void Play(long to, float duration, bool result, Action? finished = null)
    {
        (currentValue, _finished) = (to, finished);
        var end = Math.Min(to, totalAvailableValue);
        var target = CalcSliderIndex(end);
        Slide(target, end - (valueMax * target), duration, () => result ? resultSlider : reserveSlider, way =>
        {
            reserveSlider.Init(way < 0 ? valueMax : 0, 0, valueMax);
            ShowPlace();
        }, finished);
    }

    /// <summary>Shows the end at once.</summary>
    public void EndImmediate(bool result)
    {
        StopSlide();
        (result ? resultSlider : reserveSlider).Stop();
        _finished?.Invoke();
    }

    /// <summary>What is there shows only in its own bar.</summary>
    void ShowPlace()
    {
        resultSlider.sceneObject.active = sliderIndex == _initIndex;
        maxSprite?.active = sliderIndex == _maxIndex;
    }
}
