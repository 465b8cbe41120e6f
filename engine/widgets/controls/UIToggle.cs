namespace Engine;

/// <summary>Is on or off. Of a group one is on.</summary>
public class UIToggle : SceneComponent
{
    /// <summary>The toggle whose events run now.</summary>
    public static UIToggle? current { get; protected set; }

    /// <summary>0: alone.</summary>
    public int group;
    public bool startsActive;

    /// <summary>A click on the one that is on switches it off.</summary>
    public bool canBeNone;

    /// <summary>Seen while it is on.</summary>
    public Widget? activeWidget;

    /// <summary>After every change, by code too.</summary>
    public EventList onChange = new();

    [Runtime] public bool value { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>The toggle of a group that is on.</summary>
    public static UIToggle? ActiveOf(int group) => throw new NotImplementedException();
}

/// <summary>Shows some objects while the toggle beside it is on, and others while it is off.</summary>
public sealed class ToggledObjects : SceneComponent
{
    public List<SceneObject> shown = [], hidden = [];
}
