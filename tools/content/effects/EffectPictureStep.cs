/*
 * Draws small effect pictures from code alone and adds each as a texture below textures/effects.
 * Build gives Add a name and a drawing; Add makes the bitmap, sets up coordinates from −1 to 1,
 * runs the drawing and packs the pixels. Star and Shade are the shapes that several drawings
 * share. Within a drawing order matters, as later shapes lie over earlier ones.
 */
using SkiaSharp;
using static System.MathF;

namespace ContentBuilder.Effects;

/// <summary>The pictures of which sparks, dust and stars are made.</summary>
public sealed class EffectPictureStep : IBuildStep
{
    /// <summary>
    /// Pixels along each side. One unit of the drawings is half of it, 64 pixels.
    /// </summary>
    const int Size = 128;

    public IReadOnlyList<string> Sources => [];
    public IReadOnlyList<string> Code => ["engine/raylib/textures"];

    public void Build(BuildJob job)
    {
        Add(job, "Burst", canvas =>
        {
            // The mark of a blow: ten points, of which every other is long, around a white core.
            Star(canvas, 10, 0.98f, 0.72f, 0.42f, Gold);
            // The same angles with smaller radii, so a gold rim is left around the white.
            Star(canvas, 10, 0.72f, 0.52f, 0.30f, SKColors.White);
        });
        Add(job, "Star", canvas =>
        {
            Star(canvas, 5, 0.95f, 0.95f, 0.44f, new(0xB8, 0x75, 0x06));
            Star(canvas, 5, 0.82f, 0.82f, 0.38f, Gold);
        });
        // Clear up to 0.62 of the radius, strongest at 0.8, then fading to nothing at 1: the
        // middle stays hollow and the rim has no hard edge.
        Add(job, "Ring", canvas => Shade(canvas, [0.62f, 0.8f, 0.9f, 1], [0, 230, 90, 0]));
        Add(job, "Puff", canvas =>
        {
            // Each circle ends inside the picture: the one farthest right reaches 0.36 + 0.44 =
            // 0.8. Where they overlap their alphas add up to a denser cloud.
            foreach (var (x, y, radius) in new[] { (0f, -0.1f, 0.55f), (-0.34f, 0.12f, 0.42f), (0.36f, 0.14f, 0.44f), (0.08f, 0.34f, 0.4f) })
                Shade(canvas, [0, 0.5f, 1], [150, 90, 0], x, y, radius);
        });
        Add(job, "Drop", canvas =>
        {
            Shade(canvas, [0, 0.7f, 1], [230, 200, 0], 0, 0, 0.5f);
            // White on white shows only through alpha: this spot lifts the 230 of the drop to full
            // 255, up and left of the middle.
            Shade(canvas, [0, 1], [255, 0], -0.12f, -0.14f, 0.2f);
        });
        Add(job, "Paper", canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
            canvas.DrawRect(SKRect.Create(-0.8f, -0.42f, 1.6f, 0.84f), paint);
            // The lower half is painted again in grey over the white, so the paper looks folded at
            // y = 0.
            paint.Color = new(0xD8, 0xD8, 0xD8);
            canvas.DrawRect(SKRect.Create(-0.8f, 0, 1.6f, 0.42f), paint);
        });
        Add(job, "Coin", canvas =>
        {
            using var paint = new SKPaint { Color = new(0xB8, 0x75, 0x06), IsAntialias = true };
            canvas.DrawCircle(0, 0, 0.94f, paint);
            paint.Color = Gold;
            canvas.DrawCircle(0, 0, 0.78f, paint);
            // Two points give four corners, a diamond: 0.46 up and down, 0.38 to the sides.
            Star(canvas, 2, 0.46f, 0.46f, 0.38f, new(0xB8, 0x75, 0x06));
        });
        // Something gets less: two angles that point down.
        Add(job, "Less", canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true, IsStroke = true, StrokeWidth = 0.34f };
            foreach (var top in (ReadOnlySpan<float>)[-0.6f, 0.05f])
            {
                // Both lines run 0.1 past the middle and cross there, which closes the tip of the
                // angle.
                canvas.DrawLine(-0.7f, top, 0.1f, top + 0.55f, paint);
                canvas.DrawLine(0.7f, top, -0.1f, top + 0.55f, paint);
            }
        });
        // A plate with a bevel, for whoever becomes hard.
        Add(job, "Plate", canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
            using var outline = new SKPathBuilder();
            outline.MoveTo(-0.7f, -0.75f);
            outline.LineTo(0.7f, -0.75f);
            outline.LineTo(0.7f, 0.25f);
            outline.LineTo(0, 0.9f);
            outline.LineTo(-0.7f, 0.25f);
            outline.Close();
            using var shield = outline.Detach();
            canvas.DrawPath(shield, paint);
        });
        Add(job, "Plus", canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
            canvas.DrawRect(SKRect.Create(-0.22f, -0.8f, 0.44f, 1.6f), paint);
            canvas.DrawRect(SKRect.Create(-0.8f, -0.22f, 1.6f, 0.44f), paint);
        });
    }

    static SKColor Gold => new(0xFF, 0xB9, 0x21);

    /// <summary>Draws between −1 and 1, y down.</summary>
    static void Add(BuildJob job, string name, Action<SKCanvas> draw)
    {
        using var bitmap = new SKBitmap(new(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        // The canvas is closed before the pixels are read below.
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            // Move first, then scale: x becomes 64x + 64, so −1 lands on 0 and 1 on 128. The other
            // way round the move itself would be scaled.
            canvas.Translate(Size / 2f, Size / 2f);
            canvas.Scale(Size / 2f);
            draw(canvas);
        }
        // Four bytes a pixel, with colours already multiplied by alpha. The texture gets its own
        // array, so writing it does not need the bitmap, which ends with this method.
        var texture = new Texture(Size, Size, bitmap.Bytes);
        job.Add<Texture>($"textures/effects/{name}", writer => writer.Write(texture.Pack()));
    }

    /// <summary>
    /// Goes clockwise from the top through two corners for each point. Far and near take turns at
    /// the points, so an odd count needs both equal, or two far points would meet at the top.
    /// </summary>
    static void Star(SKCanvas canvas, int points, float far, float near, float inner, SKColor color)
    {
        using var outline = new SKPathBuilder();
        for (var i = 0; i < points * 2; i++)
        {
            // With ten points: far at 0, inner at 1, near at 2, inner at 3, then far again at 4.
            var radius = i % 2 == 1 ? inner : i % 4 == 0 ? far : near;
            var (sin, cos) = SinCos(i * PI / points);
            if (i == 0)
                outline.MoveTo(radius * sin, -radius * cos);
            else
                outline.LineTo(radius * sin, -radius * cos);
        }
        outline.Close();
        using var path = outline.Detach();
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        canvas.DrawPath(path, paint);
    }

    /// <summary>A round white shape whose alpha changes from the middle to the edge.</summary>
    static void Shade(SKCanvas canvas, float[] places, byte[] alphas, float x = 0, float y = 0, float radius = 1)
    {
        // Places are parts of the radius, rising from 0 in the middle to 1 at the edge, and each
        // needs its own alpha at the same index.
        using var shader = SKShader.CreateRadialGradient(new(x, y), radius, [.. alphas.Select(a => SKColors.White.WithAlpha(a))], places, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        canvas.DrawCircle(x, y, radius, paint);
    }
}
