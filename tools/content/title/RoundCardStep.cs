/*
 * Paints a card for round 1 up to Rounds and adds each to the build as a packed, smoothly filtered
 * Texture. Build lays two rounded rectangles and two lines of text on a fresh bitmap; Write
 * centres each line. It reads no source file, so the cards change only with the code.
 */
using SkiaSharp;

namespace ContentBuilder.Title;

/// <summary>The cards that are carried through the ring before a round.</summary>
public sealed class RoundCardStep : IBuildStep
{
    const int Width = 512, Height = 400, Rounds = 3;

    public IReadOnlyList<string> Sources => [];
    public IReadOnlyList<string> Code => ["engine/raylib/textures"];

    public void Build(BuildJob job)
    {
        for (var round = 1; round <= Rounds; round++)
        {
            using var bitmap = new SKBitmap(new(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
            using (var canvas = new SKCanvas(bitmap))
            {
                canvas.Clear();
                using var paint = new SKPaint { IsAntialias = true, Color = new(0xFF, 0xB8, 0x1F) };
                canvas.DrawRoundRect(4, 4, Width - 8, Height - 8, 36, 36, paint);
                paint.Color = new(0xF4, 0xF2, 0xE4);
                // Starts 18 pixels further in than the rectangle below (22 against 4), which
                // leaves an 18 pixel rim of the first colour.
                canvas.DrawRoundRect(22, 22, Width - 44, Height - 44, 24, 24, paint);
                paint.Color = new(0x14, 0x1E, 0x1A);
                Write(canvas, paint, "ROUND", 116, 62);
                Write(canvas, paint, $"{round}", 350, 200);
            }

            var card = new Texture(Width, Height, bitmap.Bytes) { filter = TextureFilter.Smooth };
            job.Add<Texture>($"textures/rounds/{round}", writer => writer.Write(card.Pack()));
        }
    }

    /// <summary>In the middle, standing on a line.</summary>
    static void Write(SKCanvas canvas, SKPaint paint, string text, float line, float size)
    {
        using var letters = BlockWords.Outline(text);
        canvas.Save();
        // The shift comes before the scale, so it counts in pixels. With MidX 2 and size 62 it is
        // 256 - 124 = 132, and the middle lands on 132 + 124 = 256.
        canvas.Translate((Width / 2f) - (letters.Bounds.MidX * size), line);
        canvas.Scale(size);
        canvas.DrawPath(letters, paint);
        canvas.Restore();
    }
}
