using System.Numerics;

namespace Engine;

/// <summary>Shows one of several entries and, touched, all of them.</summary>
[Named("dropdown")]
public class DropDownList : SceneComponent
{
    const int MostRows = 8, Gap = 4;

    readonly List<(string text, object? data)> _entries = [];
    readonly List<SceneObject> _rows = [];
    int _chosen = -1;

    /// <summary>The list whose events run now.</summary>
    public static DropDownList? current { get; private set; }

    /// <summary>Turns a key of the string table into a text; the game sets it.</summary>
    public static Func<string, string>? localize { get; set; }

    /// <summary>Shows the value.</summary>
    public TextWidget? label;

    /// <summary>Hidden while the list is closed.</summary>
    public Widget? list;

    /// <summary>Lies in the list and is copied for each entry. When more than eight don't fit, its parent scrolls them.</summary>
    public Widget? row;

    /// <summary>The list goes up from the button.</summary>
    public bool opensUp;

    /// <summary>Entries are keys of the string table.</summary>
    public bool isLocalized;
    public EventList onChange = new();

    public IReadOnlyList<string> items => _entries.ConvertAll(e => e.text);

    /// <summary>A text that is no entry is shown all the same.</summary>
    [Runtime]
    public string value
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            _chosen = _entries.FindIndex(e => e.text == value);
            if (label != null)
                label.text = Shown(value);
            var before = current;
            current = this;
            onChange.Run();
            current = before;
        }
    } = "";

    /// <summary>What was added with the value.</summary>
    public object? data => _chosen >= 0 ? _entries[_chosen].data : null;
    public bool isOpen { get; private set; }

    /// <summary>The one that is open. A touch beside it closes it, so there is never a second one.</summary>
    public static DropDownList? opened => SceneObject.FindAll<DropDownList>().Find(static list => list.isOpen);

    public void Clear()
    {
        Close();
        _entries.Clear();
        _chosen = -1;
    }

    public void AddItem(string text, object? data = null)
    {
        if (_chosen < 0 && text == value)
            _chosen = _entries.Count;
        _entries.Add((text, data));
    }

    public void Open()
    {
        if (isOpen || list == null || row == null || _entries.Count == 0)
            return;
        isOpen = true;
        list.sceneObject.active = true;
        row.sceneObject.active = false;
        for (var i = 0; i < _entries.Count; i++)
            _rows.Add(MakeRow(i));
        PlaceList(list, row);
        TouchDispatcher.onPress += CloseBesideList;
    }

    public void Close()
    {
        if (!isOpen)
            return;
        isOpen = false;
        TouchDispatcher.onPress -= CloseBesideList;
        foreach (var one in _rows)
            one.Destroy();
        _rows.Clear();
        if (list != null)
            list.sceneObject.active = false;
    }

    protected override void Created()
    {
        if (list != null)
            list.sceneObject.active = false;
    }

    protected override void Disabled() => Close();

    void OnClick()
    {
        if (isOpen)
            Close();
        else if (enabled)
            Open();
    }

    SceneObject MakeRow(int index)
    {
        var copy = row!.sceneObject.Copy(row.transform.parent, $"row{index}");
        copy.transform.localPosition = new(row.transform.localPosition.X, (Math.Min(_entries.Count, MostRows) / 2f - index - 0.5f) * row.height, 0);
        copy.active = true;
        if (copy.GetBelow<TextWidget>() is { } text)
            text.text = Shown(_entries[index].text);
        if (copy.Get<UIToggle>() is { } mark)
            mark.startsActive = index == _chosen;
        copy.GetOrAddComponent<TouchEvents>().onClick.Add(() => Choose(index));
        return copy;
    }

    void Choose(int index)
    {
        Close();
        value = _entries[index].text;
    }

    void PlaceList(Widget list, Widget row)
    {
        var height = Math.Min(_entries.Count, MostRows) * row.height;
        list.height = height + Gap * 2;
        if (sceneObject.Get<Widget>() is { } button)
        {
            var (own, other) = (button.area, list.area);
            void Place(bool above) => list.transform.localPosition = list.transform.localPosition with { Y = above ? own.W + Gap - other.Y : own.Y - Gap - other.W };

            // Where the screen ends below it, it goes up too.
            Place(opensUp);
            if (!opensUp && sceneObject.GetAbove<ScreenRoot>() is { } screen && screen.transform.ToLocal(list.worldCorners[0]).Y < -screen.height / 2)
                Place(above: true);
        }
        if (row.transform.parent?.sceneObject.Get<ScrollView>() is { panel: { } view } scroll)
        {
            view.baseClipRegion = new(0, 0, row.width, height);
            scroll.ResetPosition();
        }
    }

    void CloseBesideList(SceneObject? touched, bool isPressed)
    {
        if (!isPressed)
            return;
        for (var node = touched.OrNull()?.transform; node is not null; node = node.parent)
            if (ReferenceEquals(node, transform) || ReferenceEquals(node, list?.transform))
                return;
        Close();
    }

    string Shown(string text) => isLocalized && localize != null ? localize(text) : text;
}
