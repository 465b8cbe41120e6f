using System.Numerics;

namespace Engine;

/// <summary>Changes one value of its object from one end to the other.</summary>
public abstract class ValueTween<T> : TweenComponent where T : struct
{
    public T from, to;

    protected abstract T value { get; set; }
    protected abstract T Mix(T from, T to, float share);

    protected override void OnUpdate(float factor, bool isFinished) => value = Mix(from, to, factor);

    public override void SetStartToCurrentValue() => from = value;
    public override void SetEndToCurrentValue() => to = value;
}

public abstract class VectorTween : ValueTween<Vector3>
{
    protected sealed override Vector3 Mix(Vector3 from, Vector3 to, float share) => from + (to - from) * share;
}

public abstract class FloatTween : ValueTween<float>
{
    protected sealed override float Mix(float from, float to, float share) => from + (to - from) * share;
}

/// <summary>Moves the node to a local place.</summary>
public sealed class PositionTween : VectorTween
{
    protected override Vector3 value { get => transform.localPosition; set => transform.localPosition = value; }
}

public sealed class ScaleTween : VectorTween
{
    protected override Vector3 value { get => transform.localScale; set => transform.localScale = value; }
}

/// <summary>Turns the node by local angles.</summary>
public sealed class TurnTween : VectorTween
{
    protected override Vector3 value { get => transform.localAngles; set => transform.localAngles = value; }
}

/// <summary>Fades the widget or the panel.</summary>
public sealed class AlphaTween : FloatTween
{
    LayoutRect? _rect;

    protected override float value
    {
        get => (_rect ??= sceneObject.Get<LayoutRect>())?.alpha ?? 1;
        set => (_rect ??= sceneObject.Get<LayoutRect>())?.alpha = value;
    }
}

public sealed class ColorTween : ValueTween<Color>
{
    Widget? _widget;

    protected override Color value
    {
        get => (_widget ??= sceneObject.Get<Widget>())?.color ?? Color.white;
        set => (_widget ??= sceneObject.Get<Widget>())?.color = value;
    }

    protected override Color Mix(Color from, Color to, float share) => from * (1 - share) + to * share;
}

/// <summary>Width and height of the widget.</summary>
public sealed class SizeTween : ValueTween<Vector2>
{
    Widget? _widget;

    protected override Vector2 value
    {
        get => (_widget ??= sceneObject.Get<Widget>()) is { } widget ? new(widget.width, widget.height) : default;
        set
        {
            if ((_widget ??= sceneObject.Get<Widget>()) is not { } widget)
                return;
            widget.width = (int)MathF.Round(value.X);
            widget.height = (int)MathF.Round(value.Y);
        }
    }

    protected override Vector2 Mix(Vector2 from, Vector2 to, float share) => from + (to - from) * share;
}

/// <summary>How much of a picture is filled.</summary>
public sealed class FillTween : FloatTween
{
    PictureWidget? _picture;

    protected override float value
    {
        get => (_picture ??= sceneObject.Get<PictureWidget>())?.fillAmount ?? 1;
        set => (_picture ??= sceneObject.Get<PictureWidget>())?.fillAmount = value;
    }
}

/// <summary>Types the label's text, letter by letter.</summary>
public sealed class TextTween : TweenComponent
{
    string _whole = "", _shown = "";

    protected override void OnUpdate(float factor, bool isFinished)
    {
        if (sceneObject.Get<UILabel>() is not { } label)
            return;
        // Somebody gave the label another text: that one is typed from now on.
        if (label.text != _shown)
            _whole = label.text ?? "";
        var length = Math.Clamp((int)MathF.Round(factor * _whole.Length), 0, _whole.Length);
        label.text = _shown = _whole[..length];
    }
}
