namespace Game.UI.Framework;

/// <summary>A popup to open: now, later, or again. Features may keep one and fill it anew.</summary>
public sealed class PopupInfo(string? name, Intent? it = null, bool showbackground = true)
{
    string? _name = name;
    Intent? _it = it;
    bool _showBackground = showbackground;

    public string? Name => _name;
    public Intent? IntentData => _it;

    /// <summary>The screen behind the popup is dimmed.</summary>
    public bool ShowBackground => _showBackground;

    /// <summary>The popup lies above the input blocker while that is up.</summary>
    public bool NeedInput { get; set; }

    public void Set(string? name, Intent? it, bool showbackground) => (_name, _it, _showBackground) = (name, it, showbackground);

    public void Clear() => Set("", null, false);
}
