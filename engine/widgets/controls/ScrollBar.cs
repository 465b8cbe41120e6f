namespace Engine;

/// <summary>Shows which part of a long content is in view, and moves it.</summary>
[Named("scrollbar")]
public class ScrollBar : UISlider
{
    float _barSize = 1, _grip;
    int _thickness;

    /// <summary>The thumb never gets shorter than so many units.</summary>
    public int shortest = 40;

    /// <summary>So thick it is under the mouse; 0: as always.</summary>
    public int thicknessUnderMouse;

    /// <summary>The part that is in view, from 0 to 1.</summary>
    [Runtime]
    public float barSize
    {
        get => _barSize;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (_barSize == value)
                return;
            _barSize = value;
            ForceUpdate();
        }
    }

    public override void ForceUpdate()
    {
        var from = value * (1 - Length);
        Cover(from, from + Length);
    }

    protected override void OnPress(bool isPressed)
    {
        if (!enabled)
            return;
        if (!isPressed)
        {
            onDragFinished?.Invoke();
            return;
        }

        // The thumb is held where it was met; beside it, it comes with its middle under the finger.
        var start = value * (1 - Length);
        _grip = Touched() is { } share && share >= start && share <= start + Length ? share - start : Length / 2;
        OnDrag();
    }

    protected override void OnDrag()
    {
        if (enabled && Length < 1 && Touched() is { } share)
            value = (share - _grip) / (1 - Length);
    }

    void OnHover(bool isOver)
    {
        if (thicknessUnderMouse == 0)
            return;
        foreach (var part in (ReadOnlySpan<Widget?>)[foreground, background])
        {
            if (part == null)
                continue;
            if (_thickness == 0)
                _thickness = isUpright ? part.width : part.height;
            var thickness = isOver ? thicknessUnderMouse : _thickness;
            if (isUpright)
                part.width = thickness;
            else
                part.height = thickness;
        }
    }

    /// <summary>Of the thumb, as a share of the track.</summary>
    float Length
    {
        get
        {
            var track = Track is { } whole ? isUpright ? whole.height : whole.width : 0;
            return track > 0 ? Math.Clamp(_barSize, Math.Min(1, (float)shortest / track), 1) : _barSize;
        }
    }
}
