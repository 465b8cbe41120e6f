namespace Velmora.UI;

/// <summary>One text above a thing. There is one at a time.</summary>
public sealed class UICommonSimpleToolTip : SceneComponent
{
    const string Template = "Prefabs/UI/Item/CommonSimpleToolTip";

    static UICommonSimpleToolTip? _instance;

    public UILabel _text = null!;
    public TooltipBox _bgBox = null!;

    /// <summary>Where it stands, seen from the thing.</summary>
    public Vector3 _pos = new(0, 60, 0);

    public static void Show(SceneObject anchor, string textKey, params object?[] prms)
    {
        if (_instance == null)
            _instance = UITooltipDepthPanel.Attach<UICommonSimpleToolTip>(Template);
        if (_instance == null)
            return;
        _instance._text.text = StringTableExtension.ConvertString(textKey, prms);
        _instance.sceneObject.active = true;
        _instance._bgBox.Place(anchor.transform.position + _instance.transform.ToWorldVector(_instance._pos with { Y = 0 }), _instance._pos.Y);
    }

    public static void Hide() => _instance.OrNull()?.sceneObject.active = false;

    protected override void Disabled() => sceneObject.Destroy();

    protected override void Destroyed() => _instance = _instance == this ? null : _instance;
}
