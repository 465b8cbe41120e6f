using SkiaSharp;

namespace ContentBuilder.Look;

/// <summary>Paper with the outline of one thing printed on it over and over, in white. Its edges fade out, so that it lies on any sheet.</summary>
static class WrappingPaper
{
    const int IconSide = 56, Step = 136, Edge = 24;
    const byte Ink = 60;

    public static readonly SKSizeI Size = new(1376, 1104);

    public static void Paint(SKCanvas canvas, SKColor[] ground, Picture icon)
    {
        using var paint = new SKPaint();
        using (paint.Shader = SKShader.CreateLinearGradient(default, new(0, Size.Height), ground, SKShaderTileMode.Clamp))
            canvas.DrawRect(0, 0, Size.Width, Size.Height, paint);

        using var print = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(SKColors.White.WithAlpha(Ink), SKBlendMode.SrcIn) };
        canvas.SaveLayer(print);
        for (var row = 0; row * Step / 2 < Size.Height + Step; row++)
            for (var x = row % 2 * Step / 2; x < Size.Width + Step; x += Step)
                Stamp(canvas, icon, x, row * Step / 2, turn: row % 2 == 0 ? 12 : -12);
        canvas.Restore();

        using var edges = new SKPaint { BlendMode = SKBlendMode.DstIn };
        using var soft = new SKPaint { MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Edge / 2f) };
        canvas.SaveLayer(edges);
        canvas.DrawRect(Edge, Edge, Size.Width - 2 * Edge, Size.Height - 2 * Edge, soft);
        canvas.Restore();
    }

    static void Stamp(SKCanvas canvas, Picture icon, float x, float y, float turn)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(IconSide / (float)icon.Size.Width);
        canvas.Translate(-icon.Size.Width / 2f, -icon.Size.Height / 2f);
        icon.Paint(canvas);
        canvas.Restore();
    }
}
