using SkiaSharp;

namespace ContentBuilder.Title;

/// <summary>What the system shows for the game: a glove on the colour of the gym.</summary>
public sealed class IconStep : IBuildStep
{
    const float Side = 128, Edge = 24, Grid = 24, Margin = 20;

    /// <summary>The pictures in an icon file of a Mac, by the names that the system has for them.</summary>
    static readonly (string Name, int Side)[] _ofMac = [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512)];

    static readonly int[] _ofWindows = [16, 24, 32, 48, 64, 256];

    public IReadOnlyList<string> Sources => ["look/icons.yaml"];

    public void Build(BuildJob job)
    {
        using var glove = SKPath.ParseSvgPathData(job.Source.ReadYaml()["glove"]!.text[1..]);
        glove.FillType = SKPathFillType.EvenOdd;

        job.AddFile("icon.png", file => file.Write(Draw(glove, (int)Side)));
        job.AddFile("icon.ico", file => WriteForWindows(file, [.. _ofWindows.Select(side => (side, Draw(glove, side)))]));
        job.AddFile("icon.icns", file => WriteForMac(file, [.. _ofMac.Select(form => (form.Name, Draw(glove, form.Side)))]));
    }

    static byte[] Draw(SKPath glove, int side)
    {
        using var bitmap = new SKBitmap(new(side, side, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            canvas.Scale(side / Side);
            using var ground = new SKPaint { Color = new(0x1F, 0x4A, 0x3A), IsAntialias = true };
            canvas.DrawRoundRect(0, 0, Side, Side, Edge, Edge, ground);
            canvas.Translate(Margin, Margin);
            canvas.Scale((Side - (2 * Margin)) / Grid);
            using var paint = new SKPaint { Color = new(0xFF, 0xB8, 0x1C), IsAntialias = true };
            canvas.DrawPath(glove, paint);
        }
        using var picture = bitmap.Encode(SKEncodedImageFormat.Png, quality: 100);
        return picture.ToArray();
    }

    /// <summary>A list of what it holds, then the pictures.</summary>
    static void WriteForWindows(Stream file, (int Side, byte[] Picture)[] pictures)
    {
        const int Head = 6, Entry = 16;

        using var writer = new BinaryWriter(file, System.Text.Encoding.ASCII, leaveOpen: true);
        writer.Write([0, 0, 1, 0]);
        writer.Write((ushort)pictures.Length);
        var place = Head + (Entry * pictures.Length);
        foreach (var (side, picture) in pictures)
        {
            // A side of 256 is written as 0. One plane, 32 bits for each pixel.
            writer.Write([(byte)side, (byte)side, 0, 0, 1, 0, 32, 0]);
            writer.Write(picture.Length);
            writer.Write(place);
            place += picture.Length;
        }
        foreach (var (_, picture) in pictures)
            writer.Write(picture);
    }

    /// <summary>Each picture follows its name and its length, which counts both of them. Numbers begin with their highest byte.</summary>
    static void WriteForMac(Stream file, (string Name, byte[] Picture)[] pictures)
    {
        const int Head = 8;

        WriteHead("icns", Head + pictures.Sum(p => Head + p.Picture.Length));
        foreach (var (name, picture) in pictures)
        {
            WriteHead(name, Head + picture.Length);
            file.Write(picture);
        }

        void WriteHead(string name, int length)
        {
            file.Write(System.Text.Encoding.ASCII.GetBytes(name));
            file.Write([(byte)(length >> 24), (byte)(length >> 16), (byte)(length >> 8), (byte)length]);
        }
    }
}
