namespace Engine;

public enum BarDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

/// <summary>Shows a share from 0 to 1.</summary>
public class ProgressBar : SceneComponent
{
    /// <summary>The bar whose events run now.</summary>
    public static ProgressBar? current { get; protected set; }

    [Chief] public float value { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>0 or 1: any value. Else so many, both ends included.</summary>
    public int numberOfSteps { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public BarDirection fillDirection { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public float alpha { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Covers the share.</summary>
    public Widget? foreground;
    public Widget? background;

    /// <summary>Sits at the moving end.</summary>
    public Transform? thumb;

    public EventList onChange = new();
    [Runtime] public Action? onDragFinished;

    /// <summary>Shows the value now, not in the next frame.</summary>
    public virtual void ForceUpdate() => throw new NotImplementedException();
}

/// <summary>A bar that the player drags.</summary>
public class UISlider : ProgressBar;

/// <summary>Shows which part of a long content is in view, and moves it.</summary>
public class ScrollBar : UISlider
{
    /// <summary>The part that is in view, from 0 to 1.</summary>
    [Runtime] public float barSize { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}
