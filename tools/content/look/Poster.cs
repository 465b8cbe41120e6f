using SkiaSharp;

namespace ContentBuilder.Look;

/// <summary>What an event is about, with beams of light behind it and the ropes of the ring in front.</summary>
static class Poster
{
    const int IconSide = 380, Beams = 9;

    public static readonly SKSizeI Size = new(1264, 640);

    public static void Paint(SKCanvas canvas, SKColor[] ground, Picture icon)
    {
        var middle = new SKPoint(Size.Width / 2f, Size.Height * 0.46f);
        using var paint = new SKPaint { IsAntialias = true };
        using (paint.Shader = SKShader.CreateLinearGradient(default, new(0, Size.Height), ground, SKShaderTileMode.Clamp))
            canvas.DrawRect(0, 0, Size.Width, Size.Height, paint);
        paint.Shader = null;

        paint.Color = SKColors.White.WithAlpha(18);
        for (var beam = 0; beam < Beams; beam++)
        {
            var (left, right) = (Around(beam - 0.25f), Around(beam + 0.25f));
            using var light = SKPath.ParseSvgPathData(FormattableString.Invariant($"M{middle.X} {middle.Y} {left.X} {left.Y} {right.X} {right.Y}z"));
            canvas.DrawPath(light, paint);
        }

        Stand(icon, 14, new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(ground[^1], SKBlendMode.SrcIn) });
        Stand(icon, 0, null);

        foreach (var (height, color) in new[] { (0.76f, 0xFFD93A2B), (0.86f, 0xFFE7ECE4), (0.96f, 0xFF2A6FDB) })
        {
            paint.Color = new SKColor((uint)color);
            canvas.DrawRect(0, Size.Height * height, Size.Width, 14, paint);
            paint.Color = SKColors.Black.WithAlpha(60);
            canvas.DrawRect(0, (Size.Height * height) + 10, Size.Width, 4, paint);
        }

        SKPoint Around(float beam)
        {
            var (sin, cos) = MathF.SinCos(2 * MathF.PI * beam / Beams);
            return new(middle.X + Size.Width * cos, middle.Y + Size.Width * sin);
        }

        void Stand(Picture what, float lower, SKPaint? tint)
        {
            using (tint)
            {
                canvas.SaveLayer(tint);
                canvas.Translate(middle.X - IconSide / 2f, middle.Y - IconSide / 2f + lower);
                canvas.Scale(IconSide / (float)what.Size.Width);
                what.Paint(canvas);
                canvas.Restore();
            }
        }
    }
}
