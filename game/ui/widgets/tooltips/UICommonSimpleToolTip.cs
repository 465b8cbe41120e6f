namespace Velmora.UI;

/// <summary>One text above a thing. There is one at a time.</summary>
public sealed class UICommonSimpleToolTip : SceneComponent
{
    static readonly SingleTooltip<UICommonSimpleToolTip> _one = new("Prefabs/UI/Item/CommonSimpleToolTip");

    public UILabel _text = null!;
    public TooltipBox _bgBox = null!;

    /// <summary>Where it stands, seen from the thing.</summary>
    public Vector3 _pos = new(0, 60, 0);

    public static void Show(SceneObject anchor, string textKey, params object?[] prms)
    {
        if (_one.Open() is not { } tooltip)
            return;
        tooltip._text.text = StringTableExtension.ConvertString(textKey, prms);
        tooltip._bgBox.Place(anchor.transform.position + tooltip.transform.ToWorldVector(tooltip._pos with { Y = 0 }), tooltip._pos.Y);
    }

    public static void Hide() => _one.Close();
}
