namespace Game.UI.Widgets.Layout;

/// <summary>The foot of a popup: the shown buttons side by side over the whole width. Those without a fixed width share what is left.</summary>
[Named("buttonrow")]
public sealed class ButtonRow : ChildLayout
{
    /// <summary>Units between two buttons.</summary>
    [Chief] public float gap = 16;

    /// <summary>Of the whole row.</summary>
    public float length = 384;

    /// <summary>Buttons that fill the row. While none of them shows, all do.</summary>
    public Widget[] growing = [];

    /// <summary>Widths of those that fill the row only while no other does.</summary>
    readonly Dictionary<Widget, int> _own = [];

    protected override void ResetPosition(List<Transform> children)
    {
        var buttons = children.ConvertAll(c => c.sceneObject.Get<Widget>()!);
        var filling = buttons.FindAll(growing.Contains) is { Count: > 0 } some ? some : buttons;
        foreach (var button in buttons.Except(filling))
            if (_own.Remove(button, out var width))
                Resize(button, width);
        var fixedOnes = buttons.Except(filling).Sum(b => b.width);
        var free = length - buttons.Sum(OverhangOf) - gap * (buttons.Count - 1) - fixedOnes;
        var share = (int)(free / Math.Max(1, filling.Count));

        var x = -length / 2;
        foreach (var button in buttons)
        {
            x += OverhangOf(button) / 2;
            if (filling.Contains(button))
            {
                if (growing.Length > 0 && !growing.Contains(button))
                    _own.TryAdd(button, button.width);
                Resize(button, share);
            }
            button.transform.localPosition = button.transform.localPosition with { X = x + button.width / 2f };
            x += button.width + OverhangOf(button) / 2 + gap;
        }
    }

    static void Resize(Widget button, int width)
    {
        button.width = width;
        foreach (var inside in button.sceneObject.AllBelow<LayoutRect>().Where(r => r.isAnchored))
            inside.ResetAndUpdateAnchors();
    }

    /// <summary>A leaning button reaches out of its rectangle.</summary>
    static float OverhangOf(Widget button) => button is PictureWidget { lean: var lean } ? Math.Abs(lean) * button.height : 0;
}
