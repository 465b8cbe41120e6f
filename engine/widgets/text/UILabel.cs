namespace Engine;

/// <summary>A text in one colour, or in two that run from the top of its letters to their bottom.</summary>
[Named("label", styled = true)]
public class UILabel : TextWidget
{
    public bool applyGradient { get; set { field = value; MarkAsChanged(); } }
    public Color gradientTop { get; set { field = value; MarkAsChanged(); } } = Color.white;
    public Color gradientBottom { get; set { field = value; MarkAsChanged(); } } = new(0.7f, 0.7f, 0.7f);

    protected override void GlyphColors(float t0, float t1, Color tint, Span<Color> four)
    {
        base.GlyphColors(t0, t1, tint, four);
        if (applyGradient)
        {
            four[0] = tint * gradientBottom;
            four[1] = tint * gradientTop;
            four[2] = tint * gradientTop;
            four[3] = tint * gradientBottom;
        }
    }
}
