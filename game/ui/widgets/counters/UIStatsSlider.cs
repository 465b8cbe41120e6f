namespace Game.UI.Widgets.Counters;

/// <summary>How many of something, as a slider of whole steps: dragged, clicked, or moved by whoever presses plus and minus beside it.</summary>
public sealed class UIStatsSlider : SceneComponent
{
    UISlider? _slider;

    /// <summary>Says the step, and how many there are.</summary>
    public UILabel? _statsValue;

    /// <summary>From 1 on.</summary>
    [Runtime] public int currentSliderValue { get; private set; }

    /// <summary>The player has moved it.</summary>
    [Runtime] public Action<int>? onSliderChange { get; set; }

    public void InitSliderValue(int slideValue, int steps)
    {
        _slider ??= sceneObject.Get<UISlider>()!;
        currentSliderValue = slideValue;
        _slider.enabled = steps > 1;
        _slider.numberOfSteps = steps;
        _slider.value = steps > 1 ? (slideValue - 1f) / (steps - 1) : 1;
        _slider.ForceUpdate();
        _statsValue?.text = $"{slideValue} / {steps}";
    }

    public void OnSliderChange()
    {
        if (_slider is not { numberOfSteps: > 1 } slider || 1 + (int)MathF.Round(slider.value * (slider.numberOfSteps - 1)) is var step && step == currentSliderValue)
            return;
        currentSliderValue = step;
        onSliderChange?.Invoke(step);
    }
}
