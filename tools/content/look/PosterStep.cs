using SkiaSharp;

namespace ContentBuilder.Look;

/// <summary>Draws the posters of events: beams of light, the thing itself, and the ropes of the ring in front of it.</summary>
public sealed class PosterStep : IBuildStep
{
    const int Width = 1264, Height = 640, IconSide = 380, Beams = 9;

    public IReadOnlyList<string> Sources => ["look/posters.yaml"];

    public void Build(BuildJob job)
    {
        var icons = new IconPainter(job.Need("look/icons.yaml").ReadYaml()).All.ToDictionary(icon => icon.Name);
        var palette = new Palette(job.Need("styles.yaml").ReadYaml());
        foreach (var (name, poster) in job.Source.ReadYaml().map)
        {
            var ground = poster["ground"]!.list.Select(palette.Get).ToArray();
            if (!icons.TryGetValue(poster["icon"]!.text, out var icon))
                throw poster["icon"]!.Fault($"there is no icon '{poster["icon"]}'");

            using var bitmap = new SKBitmap(Width, Height);
            using var canvas = new SKCanvas(bitmap);
            Paint(canvas, ground, icon);
            canvas.Flush();
            job.AddFile($"posters/{name}.png", stream => bitmap.Encode(stream, SKEncodedImageFormat.Png, 100));
        }
    }

    static void Paint(SKCanvas canvas, SKColor[] ground, Picture icon)
    {
        var middle = new SKPoint(Width / 2f, Height * 0.46f);
        using var paint = new SKPaint { IsAntialias = true };
        using (paint.Shader = SKShader.CreateLinearGradient(default, new(0, Height), ground, SKShaderTileMode.Clamp))
            canvas.DrawRect(0, 0, Width, Height, paint);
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
            canvas.DrawRect(0, Height * height, Width, 14, paint);
            paint.Color = SKColors.Black.WithAlpha(60);
            canvas.DrawRect(0, (Height * height) + 10, Width, 4, paint);
        }

        SKPoint Around(float beam)
        {
            var (sin, cos) = MathF.SinCos(2 * MathF.PI * beam / Beams);
            return new(middle.X + Width * cos, middle.Y + Width * sin);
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
