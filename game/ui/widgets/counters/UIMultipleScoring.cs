namespace Game.UI.Widgets.Counters;

/// <summary>A value that takes several bars of one length. They fill or drain one after the other.</summary>
public abstract class UIMultipleScoring : SceneComponent
{
    Routine? _slide;

    [Runtime] public long currentValue { get; protected set; }

    /// <summary>No bar shows more.</summary>
    [Runtime] public long totalAvailableValue { get; protected set; }

    /// <summary>What a bar holds.</summary>
    [Runtime] public long valueMax { get; protected set; }

    /// <summary>The bar that moves.</summary>
    [Runtime] public int sliderIndex { get; protected set => field = Math.Clamp(value, 0, Math.Max(0, sliderCount - 1)); }

    public abstract int sliderCount { get; }

    /// <summary>The bar in which a value ends.</summary>
    public int CalcSliderIndex(long value) => valueMax <= 0 ? 0 : (int)Math.Clamp(value / valueMax, 0, Math.Max(0, sliderCount - 1));

    /// <summary>To a part of another bar, over all that lie between. Each takes the whole time.</summary>
    /// <param name="onNextBar">Told 1 upwards and -1 downwards.</param>
    protected void Slide(int target, long rest, float duration, Func<UIScoringNaturalNumber> bar, Action<int>? onNextBar = null, Action? onEnd = null)
    {
        StopSlide();
        _slide = StartRoutine(Run());

        IEnumerator Run()
        {
            while (true)
            {
                var (moving, way) = (bar(), Math.Sign(target - sliderIndex));
                moving.Play(way < 0 ? 0 : way > 0 ? valueMax : rest, duration);
                while (moving.playing)
                    yield return null;
                if (way == 0)
                    break;
                sliderIndex += way;
                onNextBar?.Invoke(way);
            }
            onEnd?.Invoke();
        }
    }

    protected void StopSlide() => StopRoutine(_slide);
}
