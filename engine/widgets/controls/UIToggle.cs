namespace Engine;

/// <summary>Is on or off. Of a group one is on.</summary>
[Named("toggle", styled = true)]
public class UIToggle : SceneComponent
{
    bool _value, _isSet;

    /// <summary>The toggle whose events run now.</summary>
    public static UIToggle? current { get; private set; }

    /// <summary>0: alone.</summary>
    public int group;
    public bool startsActive;

    /// <summary>The one that is on can be switched off, so that none of its group is.</summary>
    public bool canBeNone;

    /// <summary>Seen while it is on.</summary>
    public Widget? activeWidget;

    /// <summary>After every change, by code too.</summary>
    public EventList onChange = new();

    [Runtime]
    public bool value
    {
        get => _value;
        set
        {
            if (value || group == 0 || canBeNone || !_isSet)
                Set(value);
        }
    }

    /// <summary>The toggle of a group that is on.</summary>
    public static UIToggle? ActiveOf(int group) => Shown.Find(t => t.group == group && t._value);

    protected virtual void OnClick()
    {
        if (enabled)
            value = !value;
    }

    protected override void Enabled() => Shown.Add(this);
    protected override void Disabled() => Shown.Remove(this);

    protected override void Started()
    {
        // Code may have chosen another one of the group meanwhile.
        if (!_isSet)
            Set(startsActive && (group == 0 || ActiveOf(group) is null));
    }

    static List<UIToggle> Shown => World.current.toggles;

    void Set(bool value)
    {
        _isSet = true;
        if (activeWidget != null)
            activeWidget.alpha = value ? 1 : 0;
        if (_value == value)
        {
            sceneObject.Deliver<UIActivateObjects>(t => t.Set(value));
            return;
        }

        _value = value;
        if (value && group != 0)
            foreach (var other in Shown.FindAll(t => t.group == group && t._value && !ReferenceEquals(t, this)))
                other.Set(false);

        sceneObject.Deliver<UIActivateObjects>(t => t.Set(value));
        var before = current;
        current = this;
        onChange.Run();
        current = before;
        Send("OnActivated", value);
    }
}
