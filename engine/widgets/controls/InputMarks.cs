using System.Numerics;

namespace Engine;

/// <summary>The caret and the ground of the selected part, on the label of an input.</summary>
sealed class InputMarks
{
    const float BlinkTime = 0.5f, GroundAlpha = 0.3f;
    const int CaretWidth = 2;

    readonly TextWidget _label;
    readonly UITexture _caret, _ground;
    double _shownAt;

    public InputMarks(TextWidget label, Color color)
    {
        _label = label;
        _ground = Make("Selection", color with { a = color.a * GroundAlpha }, label.depth);
        _caret = Make("Caret", color, label.depth + 1);
    }

    public void Show(LineRuler ruler, string shown, int selectionStart, int selectionEnd, int caret)
    {
        _shownAt = Clock.realTime;
        var (from, to) = (ruler.PlaceOf(shown, selectionStart), ruler.PlaceOf(shown, selectionEnd));
        Place(_ground, from, (int)MathF.Ceiling(to - from));
        _ground.sceneObject.active = to > from;
        Place(_caret, ruler.PlaceOf(shown, caret) - CaretWidth / 2, CaretWidth);
        _caret.sceneObject.active = true;
    }

    /// <summary>The foot of a place in the shown text, on the screen.</summary>
    public Vector2 PixelOf(LineRuler ruler, string shown, int character)
    {
        var foot = _label.transform.ToWorld(new(ruler.PlaceOf(shown, character), _label.area.Y, 0));
        return (_label.panel is { } panel ? UiCamera.ForLayer(panel.layer) : null)?.camera.WorldToScreen(foot) is { } place ? new(place.X, place.Y) : default;
    }

    public void Hide() => _caret.sceneObject.active = _ground.sceneObject.active = false;

    /// <summary>The caret is seen right after each change.</summary>
    public void Blink() => _caret.alpha = (Clock.realTime - _shownAt) / BlinkTime % 2 < 1 ? 1 : 0;

    UITexture Make(string name, Color color, int depth)
    {
        var mark = new SceneObject(name, _label.transform).Add<UITexture>();
        mark.mainTexture = Texture.white;
        mark.color = color;
        mark.pivot = Pivot.Left;
        mark.depth = depth;
        return mark;
    }

    void Place(UITexture mark, float left, int width)
    {
        var area = _label.area;
        mark.transform.localPosition = new(left, (area.Y + area.W) / 2, 0);
        (mark.width, mark.height) = (width, (int)(_label.fontSize * 1.3f));
    }
}
