namespace Game.Features.Boxers.Costumes;

/// <summary>One colour to choose.</summary>
public sealed class UIColorPickItem : SceneComponent
{
    Action<UIColorPickItem> _onClick = static _ => { };

    public UISprite _color = null!;

    /// <summary>Lies round the chosen one.</summary>
    public SceneObject _outline = null!;

    /// <summary>0 gives a thing its own colour back.</summary>
    [Runtime] public int index { get; private set; }

    [Runtime] public Color color { get; private set; }

    public void Set(int colorIdx, Color tint, Action<UIColorPickItem> onClick)
    {
        (index, color, _onClick) = (colorIdx, tint, onClick);
        _color.color = tint;
    }

    public void SetColorPickItem(int selectedIndex) => _outline.active = selectedIndex == index;

    public void OnColorClick() => _onClick(this);
}
