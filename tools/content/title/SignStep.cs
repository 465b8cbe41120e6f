/*
 * Draws the title word once as block letters and adds it as a single texture. Build sizes the
 * bitmap from the bounds of the outline, paints two blurred, faint layers and then the sharp
 * letters over them. The order matters, since a later layer covers an earlier one.
 */
using SkiaSharp;

namespace ContentBuilder.Title;

/// <summary>The game's name as a lit sign, with the light that it throws into the haze around it.</summary>
public sealed class SignStep : IBuildStep
{
    const int Capital = 256, Margin = 120;

    public IReadOnlyList<string> Sources => [];
    public IReadOnlyList<string> Code => ["engine/raylib/textures"];

    public void Build(BuildJob job)
    {
        using var letters = BlockWords.Outline("KORVANE");
        var word = letters.Bounds;
        var (width, height) = ((int)(word.Width * Capital) + 2 * Margin, Capital + 2 * Margin);

        using var bitmap = new SKBitmap(new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            // Takes off word.Left, so the first letter begins exactly at the margin, and puts the
            // line the letters stand on at 120 + 256 = 376.
            canvas.Translate(Margin - word.Left * Capital, Margin + Capital);
            canvas.Scale(Capital);
            // Blur is in letter units and grows with the canvas: 0.18 * 256 is about 46 pixels,
            // which must fade within Margin.
            foreach (var (blur, strength) in new[] { (0.18f, 24), (0.06f, 34) })
            {
                using var haze = new SKPaint { Color = new SKColor(0xFF, 0xF0, 0xC8, (byte)strength), IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) };
                canvas.DrawPath(letters, haze);
            }
            using var paint = new SKPaint { Color = new(0xF4, 0xF2, 0xE4), IsAntialias = true };
            canvas.DrawPath(letters, paint);
        }

        var sign = new Texture(width, height, bitmap.Bytes) { filter = TextureFilter.Smooth };
        job.Add<Texture>("textures/title/Sign", writer => writer.Write(sign.Pack()));
    }
}
