using System.Numerics;

namespace Engine;

public enum BarDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

/// <summary>Shows a share from 0 to 1.</summary>
[Named("progress")]
public class ProgressBar : SceneComponent
{
    float _value;
    (int, int) _placedFor;

    /// <summary>The bar whose events run now.</summary>
    public static ProgressBar? current { get; private set; }

    [Chief]
    public float value
    {
        get => numberOfSteps > 1 ? MathF.Round(_value * (numberOfSteps - 1)) / (numberOfSteps - 1) : _value;
        set
        {
            var before = this.value;
            _value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (before == this.value || sceneObject.isTemplate)
                return;
            ForceUpdate();
            TellChange();
        }
    }

    /// <summary>0 or 1: any value. Else so many, both ends included.</summary>
    public int numberOfSteps;
    public BarDirection fillDirection;

    /// <summary>Covers the share.</summary>
    public Widget? foreground;
    public Widget? background;

    /// <summary>Sits at the moving end.</summary>
    public Transform? thumb;

    public EventList onChange = new();
    [Runtime] public Action? onDragFinished;

    /// <summary>Of its parts.</summary>
    [Runtime]
    public float alpha
    {
        get => (foreground ?? background)?.alpha ?? 1;
        set
        {
            foreach (var part in (ReadOnlySpan<Widget?>)[foreground, background, thumb?.sceneObject.Get<Widget>()])
                if (part != null)
                    part.alpha = value;
        }
    }

    /// <summary>Shows the value now.</summary>
    public virtual void ForceUpdate()
    {
        Cover(0, value);
        if (thumb != null && Track is { } track)
            PlaceThumb(thumb, track);
    }

    protected bool isUpright => fillDirection is BarDirection.BottomToTop or BarDirection.TopToBottom;

    /// <summary>It grows against the axis: to the left or down.</summary>
    protected bool isTurned => fillDirection is BarDirection.RightToLeft or BarDirection.TopToBottom;

    /// <summary>The whole length.</summary>
    protected Widget? Track => background ?? foreground ?? sceneObject.Get<Widget>();

    /// <summary>Lets the foreground cover a part of the length.</summary>
    protected void Cover(float from, float to)
    {
        if (foreground == null)
            return;
        if (foreground is PictureWidget { type: PictureType.Filled } picture)
        {
            if (picture.fillDirection is FillDirection.Horizontal or FillDirection.Vertical)
                (picture.fillDirection, picture.invert) = (isUpright ? FillDirection.Vertical : FillDirection.Horizontal, isTurned);
            picture.fillAmount = to;
            return;
        }

        if (isTurned)
            (from, to) = (1 - to, 1 - from);
        foreground.drawRegion = isUpright ? new(0, from, 1, to) : new(from, 0, to, 1);
        foreground.enabled = to - from > 0.001f;
    }

    protected override void Started() => ForceUpdate();

    protected override void LateFrame()
    {
        // The thumb comes along when a wider window makes the bar longer.
        if (thumb is not null && Track is { } track && _placedFor != (track.width, track.height))
            ForceUpdate();
    }

    void TellChange()
    {
        var before = current;
        current = this;
        onChange.Run();
        current = before;
    }

    void PlaceThumb(Transform thumb, Widget track)
    {
        _placedFor = (track.width, track.height);
        var corners = track.localCorners;
        var along = isTurned ? 1 - value : value;
        var (low, high) = (corners[0], corners[2]);
        var point = isUpright ? new Vector3((low.X + high.X) / 2, low.Y + (high.Y - low.Y) * along, 0) : new(low.X + (high.X - low.X) * along, (low.Y + high.Y) / 2, 0);
        if (thumb.parent is { } parent)
            thumb.localPosition = Vector3.Transform(point, Ways.Between(track.transform, parent)) with { Z = thumb.localPosition.Z };
    }
}
