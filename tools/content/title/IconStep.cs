using SkiaSharp;

namespace ContentBuilder.Title;

/// <summary>What the system shows for the window: a glove on the colour of the gym.</summary>
public sealed class IconStep : IBuildStep
{
    const int Side = 128, Edge = 24, Grid = 24, Margin = 20;

    public IReadOnlyList<string> Sources => ["look/icons.yaml"];

    public void Build(BuildJob job)
    {
        using var bitmap = new SKBitmap(new(Side, Side, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            using var ground = new SKPaint { Color = new(0x1F, 0x4A, 0x3A), IsAntialias = true };
            canvas.DrawRoundRect(0, 0, Side, Side, Edge, Edge, ground);
            canvas.Translate(Margin, Margin);
            canvas.Scale((Side - 2f * Margin) / Grid);
            using var glove = SKPath.ParseSvgPathData(job.Source.ReadYaml()["glove"]!.text[1..]);
            glove.FillType = SKPathFillType.EvenOdd;
            using var paint = new SKPaint { Color = new(0xFF, 0xB8, 0x1C), IsAntialias = true };
            canvas.DrawPath(glove, paint);
        }
        using var file = bitmap.Encode(SKEncodedImageFormat.Png, quality: 100);
        job.AddFile("icon.png", file.SaveTo);
    }
}
