namespace Velmora.UI;

/// <summary>Runs a number up or down to a new value, in labels and on bars, with a sound while it runs.</summary>
public abstract class UIScoringBase : SceneComponent
{
    public List<TextWidget> labels = [];
    public List<ProgressBar> sliders = [];

    /// <summary>Key of a text with a place for the number; empty for the number alone.</summary>
    public string stringId = "";
    public string formatString = "n0";

    /// <summary>Runs on while the game stands.</summary>
    public bool realTime;

    /// <summary>Goes on as long as any counter runs; empty for silence.</summary>
    public string soundName = "";
}

/// <typeparam name="T">The kind of number.</typeparam>
public abstract class UIScoringBase<T> : UIScoringBase where T : struct, INumber<T>, IMinMaxValue<T>
{
    public delegate string TextFormatFunc(T current, T min, T max);
    public delegate void SlideAnimationFinishFunc();

    float duration, currentTime;
    bool isSoundPlayed, _isRunning;

    /// <summary>Writes the whole text in place of the settings.</summary>
    [Runtime] public TextFormatFunc? formatFunc { get; set; }

    /// <summary>After each count.</summary>
    [Runtime] public SlideAnimationFinishFunc? finishFunc { get; set; }

    [Runtime] public T valueFrom { get; set; }
    [Runtime] public T valueTo { get; set; }
    [Runtime] public T valueCurrent { get; set; }

    /// <summary>The ends of the bars.</summary>
    [Runtime] public T valueMin { get; set; }
    [Runtime] public T valueMax { get; set; } = T.MaxValue;

    public bool playing => _isRunning;

    public void Init() => Init(T.Zero, T.Zero, T.MaxValue);

    public void Init(T value) => Init(value, valueMin, valueMax);

    /// <summary>Shows a value at once. A count that runs ends first.</summary>
    public virtual void Init(T value, T min, T max)
    {
        Stop();
        valueCurrent = value;
        valueTo = value;
        valueMin = min;
        valueMax = max;
        Refresh();
    }

    public void Play(T to, float duration) => Play(valueCurrent, to, duration);

    /// <summary>A count that runs begins anew, without a word to who waits for its end.</summary>
    public void Play(T from, T to, float duration)
    {
        (valueFrom, valueTo, valueCurrent) = (from, to, from);
        (this.duration, currentTime, _isRunning) = (duration, 0, true);
        if (duration <= 0)
        {
            Stop();
            return;
        }

        if (soundName.Length > 0 && !isSoundPlayed && from != to)
        {
            SoundManager.PlayRollUp(soundName);
            isSoundPlayed = true;
        }
        Refresh();
    }

    /// <summary>Shows the end of a running count.</summary>
    public void Stop()
    {
        if (!_isRunning)
            return;
        _isRunning = false;
        valueCurrent = valueTo;
        Refresh();
        ReleaseSound();
        finishFunc?.Invoke();
    }

    public void UpdateLabels()
    {
        var text = GetValueString();
        foreach (var label in labels)
        {
            // Else its helper would write its own text again when the panel refreshes.
            if (label.OrNull()?.sceneObject.Get<UILabelHelper>() is { } helper)
                helper.Text = text;
            else
                label.OrNull()?.text = text;
        }
    }

    public void UpdateSliders()
    {
        foreach (var slider in sliders)
            slider.OrNull()?.value = GetSliderValue();
    }

    public float GetSliderValue() => valueMax == valueMin
        ? 0 : (float)Math.Clamp((double.CreateChecked(valueCurrent) - double.CreateChecked(valueMin)) / (double.CreateChecked(valueMax) - double.CreateChecked(valueMin)), 0, 1);

    protected abstract T CalcValue(T from, T to, float t);

    protected virtual string ConvertValueToString() => valueCurrent.ToString(formatString, CultureInfo.CurrentCulture);

    protected override void EachFrame()
    {
        if (!_isRunning)
            return;
        currentTime += realTime ? Clock.realDelta : Clock.delta;
        if (currentTime >= duration)
        {
            Stop();
            return;
        }
        valueCurrent = CalcValue(valueFrom, valueTo, currentTime / duration);
        Refresh();
    }

    protected override void Disabled() => ReleaseSound();

    void Refresh()
    {
        UpdateLabels();
        UpdateSliders();
    }

    void ReleaseSound()
    {
        if (isSoundPlayed)
            SoundManager.StopRollUp(soundName);
        isSoundPlayed = false;
    }

    string GetValueString()
    {
        if (formatFunc != null)
            return formatFunc(valueCurrent, valueMin, valueMax);
        var number = ConvertValueToString();
        return stringId.Length > 0 && StringTable.Instance.IsExist(stringId) ? StringTable.Instance.Format(stringId, number) ?? number : number;
    }
}
