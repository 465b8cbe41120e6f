namespace Game.UI.Widgets.Counters;

/// <summary>
/// A value that takes several bars of one length, filled or drained one after the other. Two bars stand for all of them: one for what is
/// there, and one for what would come.
/// </summary>
public sealed class UINewMultipleScoringSlider : SceneComponent
{
    int _initIndex, _maxIndex;
    Routine? _slide;
    Action? _finished;

    /// <summary>Bars that there are.</summary>
    public int MAX_COUNT = 35;

    public UIScoringNaturalNumber reserveSlider = null!, resultSlider = null!;

    /// <summary>Shows in the last bar.</summary>
    public SceneObject? maxSprite;

    [Runtime] public long currentValue { get; private set; }

    /// <summary>No bar shows more.</summary>
    [Runtime] public long totalAvailableValue { get; private set; }

    /// <summary>What a bar holds.</summary>
    [Runtime] public long valueMax { get; private set; }

    /// <summary>The bar that moves.</summary>
    [Runtime] public int sliderIndex { get; private set => field = Math.Clamp(value, 0, MAX_COUNT - 1); }

    /// <param name="max">What a bar holds.</param>
    /// <param name="maxIndex">The bar that ends all.</param>
    /// <param name="availableValue">-1 for as much as fits into all bars.</param>
    public void Init(long cur, long max, int maxIndex, long availableValue = -1)
    {
        StopRoutine(_slide);
        (currentValue, valueMax, _maxIndex) = (cur, max, maxIndex);
        totalAvailableValue = availableValue < 0 ? max * MAX_COUNT : availableValue;
        sliderIndex = _initIndex = CalcSliderIndex(cur);
        var part = Math.Clamp(cur - (max * sliderIndex), 0, max);
        reserveSlider.Init(part, 0, max);
        resultSlider.Init(part, 0, max);
        ShowPlace();
    }

    /// <param name="duration">Of each bar on the way.</param>
    /// <param name="result">Moves the bar of what is there.</param>
    public void Play(long to, float duration, bool result, Action? finished = null)
    {
        (currentValue, _finished) = (to, finished);
        var end = Math.Min(to, totalAvailableValue);
        var targetIndex = CalcSliderIndex(end);
        RestartRoutine(ref _slide, Sliding(targetIndex, end - (valueMax * targetIndex), duration, result));
    }

    /// <summary>The bar in which a value ends.</summary>
    public int CalcSliderIndex(long value) => valueMax <= 0 ? 0 : (int)Math.Clamp(value / valueMax, 0, MAX_COUNT - 1);

    IEnumerator Sliding(int targetIndex, long targetValue, float duration, bool result)
    {
        var slider = result ? resultSlider : reserveSlider;
        while (true)
        {
            var way = Math.Sign(targetIndex - sliderIndex);
            slider.Play(way < 0 ? 0 : way > 0 ? valueMax : targetValue, duration);
            while (slider.playing)
                yield return null;
            if (way == 0)
                break;

            sliderIndex += way;
            reserveSlider.Init(way < 0 ? valueMax : 0, 0, valueMax);
            ShowPlace();
        }
        _finished?.Invoke();
    }

    /// <summary>What is there shows only in its own bar.</summary>
    void ShowPlace()
    {
        resultSlider.sceneObject.active = sliderIndex == _initIndex;
        maxSprite?.active = sliderIndex == _maxIndex;
    }
}
