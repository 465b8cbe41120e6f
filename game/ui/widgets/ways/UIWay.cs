namespace Game.UI.Widgets.Ways;

/// <summary>One of several screens that belong together. The one that shows is lit and leads nowhere.</summary>
public sealed class UIWay : SceneComponent
{
    static readonly Color _lit = Color.Hex("E7ECE4"), _ink = Color.Hex("13201B");

    /// <summary>It is the screen that shows.</summary>
    public bool isOpen;
    public UICustomButton _button = null!;
    public UISprite _ground = null!, _picture = null!;
    public UILabel _caption = null!;

    protected override void Created()
    {
        if (!isOpen)
            return;

        // Who is there needs no mark that leads there.
        if (sceneObject.GetBelow<UIIndicatorBtn>(hiddenToo: true) is { } mark)
            mark.IndicateConditionFuc = static () => false;
        (_button.defaultColor, _button.hover, _button.pressed) = (_lit, _lit, _lit);
        (_ground.color, _picture.color, _caption.color) = (_lit, _ink, _ink);
    }
}
