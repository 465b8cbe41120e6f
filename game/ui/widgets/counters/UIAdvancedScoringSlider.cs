namespace Game.UI.Widgets.Counters;

/// <summary>Counts an amount up on a bar, over several levels if it reaches so far.</summary>
public sealed class UIAdvancedScoringSlider : SceneComponent
{
    float _start, _added, _counted;
    List<float> _ends = [];
    int _firstLevel, _maxLevel;
    Routine? _slide;

    /// <summary>Seconds for the whole amount.</summary>
    public float duration = 2;

    /// <summary>The level that shows rises with the bar.</summary>
    public bool isChangeCurLv = true;

    public ProgressBar Slider = null!;

    /// <summary>In place of the bar once there is no further level.</summary>
    public SceneObject? maxSprite;
    public UILabelHelper? label_curLv, label_totalLv, label_curValue, label_maxLv, label_maxValue, label_addValue;

    /// <summary>From which level to which.</summary>
    [Runtime] public Action<int, int>? OnIndexChanged { get; set; }

    [Runtime] public Action? OnFinished { get; set; }

    [Runtime] public float value { get => Slider.value; set => Slider.value = value; }

    [Runtime] public bool isSliding { get; private set; }

    [Runtime] public int curLv { get; private set; }

    /// <summary>Levels gained so far.</summary>
    [Runtime] public int curIndex { get; private set; }

    float Needed => Math.Max(_ends.ElementAtOrDefault(curIndex), 1);

    /// <summary>What counts for the level that shows.</summary>
    float Current => Math.Max(0, _start + _counted - _ends.Take(curIndex).Sum());

    /// <param name="endValue">What each level needs, from the present one on.</param>
    public void Init(float curValue, float addValue, List<float> endValue, int curLv, int maxLv, Action? onfinished = null, Action<int, int>? onindexchanged = null)
    {
        StopRoutine(_slide);
        _start = curValue;
        _added = addValue;
        _counted = 0;
        _ends = endValue;
        _maxLevel = maxLv;
        (this.curLv, curIndex, isSliding) = (Math.Clamp(curLv, 0, maxLv), 0, false);
        _firstLevel = this.curLv;
        (OnFinished, OnIndexChanged) = (onfinished, onindexchanged);
        maxSprite?.active = false;
        Slider.sceneObject.active = true;
        Refresh();
    }

    public void Play()
    {
        isSliding = true;
        _slide = StartRoutine(Slide());
    }

    /// <summary>Shows what the whole amount brings.</summary>
    public void ForceEnd()
    {
        if (!isSliding)
            return;

        StopRoutine(_slide);
        while (Count(_added))
        {
        }
        Finish();
    }

    IEnumerator Slide()
    {
        while (Count(_added * Clock.smoothDelta / Math.Max(duration, 0.01f)))
        {
            Refresh();
            yield return WaitFor.FrameEnd;
        }
        Finish();
    }

    /// <summary>One step on the bar, which ends at the end of a level. False: all was counted, or no further level is known.</summary>
    bool Count(float step)
    {
        var free = Needed - Current;
        if (Math.Min(step, _added - _counted) < free)
        {
            _counted = Math.Min(_counted + step, _added);
            return _counted < _added;
        }

        _counted += free;
        if (curIndex == _ends.Count - 1)
            return false;

        OnIndexChanged?.Invoke(_firstLevel + curIndex, _firstLevel + ++curIndex);
        if (isChangeCurLv)
            curLv++;
        return true;
    }

    void Finish()
    {
        isSliding = false;
        Refresh();
        OnFinished?.Invoke();
    }

    void Refresh()
    {
        label_addValue.DoRefreshWithId(MathF.Round(_counted));
        label_curLv.DoRefreshWithId(curLv);
        label_curValue.DoRefreshWithId(MathF.Round(Current));
        label_totalLv.DoRefreshWithId(curIndex);
        label_maxLv.DoRefreshWithId(_maxLevel);
        label_maxValue.DoRefreshWithId(Needed);
        Slider.value = Current / Needed;
    }
}
