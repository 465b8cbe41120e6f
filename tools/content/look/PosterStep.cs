using SkiaSharp;

namespace ContentBuilder.Look;

/// <summary>Draws the pictures that clients download: posters of events, and wrapping paper.</summary>
public sealed class PosterStep : IBuildStep
{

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

            using var bitmap = poster["paper"]?.To<bool>() == true
                ? Draw(WrappingPaper.Size, canvas => WrappingPaper.Paint(canvas, ground, icon))
                : Draw(Poster.Size, canvas => Poster.Paint(canvas, ground, icon));
            job.AddFile($"posters/{name}.png", stream => bitmap.Encode(stream, SKEncodedImageFormat.Png, 100));
        }
    }

    static SKBitmap Draw(SKSizeI size, Action<SKCanvas> paint)
    {
        var bitmap = new SKBitmap(size.Width, size.Height);
        using var canvas = new SKCanvas(bitmap);
        paint(canvas);
        canvas.Flush();
        return bitmap;
    }
}
