namespace Engine;

/// <summary>Shows one of several entries and, touched, all of them.</summary>
public class DropDownList : SceneComponent
{
    /// <summary>The list whose events run now.</summary>
    public static DropDownList? current { get; protected set; }

    /// <summary>Shows the value.</summary>
    public Widget? label;

    /// <summary>Hidden while the list is closed. Its <see cref="row"/> is copied for each entry.</summary>
    public Widget? list;
    public Widget? row;

    /// <summary>The list goes up from the button.</summary>
    public bool opensUp;

    /// <summary>Entries are keys of the string table.</summary>
    public bool isLocalized;
    public EventList onChange = new();

    public IReadOnlyList<string> items => throw new NotImplementedException();
    [Runtime] public string value { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>What was added with the value.</summary>
    public object? data => throw new NotImplementedException();
    public bool isOpen => throw new NotImplementedException();

    public void Clear() => throw new NotImplementedException();
    public void AddItem(string text, object? data = null) => throw new NotImplementedException();
    public void Open() => throw new NotImplementedException();
    public void Close() => throw new NotImplementedException();
}
