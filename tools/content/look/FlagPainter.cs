/*
 * Turns each entry of the flags into a square picture that draws itself when its canvas is given.
 * Draw splits the text into parts at semicolons and paints them in order, so later parts cover
 * earlier ones. Bands, Star and Ink do the shapes and colours, and a corner part calls Draw again
 * for another flag.
 */
using System.Globalization;
using SkiaSharp;

namespace ContentBuilder.Look;

/// <summary>Draws the flags of <c>look/flags.yaml</c>; the notation is explained there.</summary>
sealed class FlagPainter(DataValue flags)
{
    const int Width = 30, Height = 20;

    /// <summary>Of a star: how far its inner corners lie from its middle.</summary>
    const float Waist = 0.382f;

    /// <summary>Screens keep flags square, so that all are equally wide: above and below a flag nothing is seen.</summary>
    public IEnumerable<Picture> All => flags.map.Select(flag => new Picture(flag.Key, new(Width, Width), default, canvas =>
    {
        // Moves down by 5 of the 30, so the flag fills 5 to 25. The clip comes after it and so
        // counts from the flag's own corner.
        canvas.Translate(0, (Width - Height) / 2f);
        canvas.ClipRect(new(0, 0, Width, Height));
        Draw(flag.Value, canvas);
    }));

    void Draw(DataValue flag, SKCanvas canvas)
    {
        foreach (var part in flag.text.Split(';', StringSplitOptions.TrimEntries))
        {
            var words = part.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            switch (words[0])
            {
                case "h": Bands(words[1..], isUpright: false, canvas); break;
                case "v": Bands(words[1..], isUpright: true, canvas); break;
                // Colour, then x, y and radius; a star has the same order.
                case "o": canvas.DrawCircle(Number(words[2]), Number(words[3]), Number(words[4]), Ink(words[1])); break;
                case "*": canvas.DrawPath(Star(Number(words[2]), Number(words[3]), Number(words[4])), Ink(words[1])); break;
                case "f":
                    // The path was split at its spaces above and is joined again here.
                    using (var path = SKPath.ParseSvgPathData(string.Join(' ', words[2..])) ?? throw flag.Fault($"'{part}' is no path"))
                        canvas.DrawPath(path, Ink(words[1]));
                    break;
                case "corner":
                    canvas.Save();
                    // Half size puts the other flag into the upper left 15 by 10. The clip is set
                    // after scaling, so it is halved too, and Restore undoes both for the parts
                    // that follow.
                    canvas.Scale(0.5f);
                    canvas.ClipRect(new(0, 0, Width, Height));
                    Draw(flags[words[1]] ?? throw flag.Fault($"there is no flag '{words[1]}'"), canvas);
                    canvas.Restore();
                    break;
                default: throw flag.Fault($"a part begins with h, v, o, *, f or corner, not with '{words[0]}'");
            }
        }
    }

    /// <summary>A colour that takes more room says how much: FCD116x2.</summary>
    static void Bands(string[] words, bool isUpright, SKCanvas canvas)
    {
        // Hex digits have no x, so it can part colour and share. Shares 2, 1 and 1 in a height of
        // 20 make a unit of 5 and bands of 10, 5 and 5.
        var bands = words.Select(word => word.Split('x')).Select(word => (color: word[0], share: word.Length > 1 ? Number(word[1]) : 1)).ToArray();
        var (at, unit) = (0f, (isUpright ? Width : Height) / bands.Sum(band => band.share));
        foreach (var (color, share) in bands)
        {
            var end = at + share * unit;
            canvas.DrawRect(isUpright ? new(at, 0, end, Height) : new SKRect(0, at, Width, end), Ink(color));
            at = end;
        }
    }

    static SKPath Star(float x, float y, float size)
    {
        var corners = Enumerable.Range(0, 10).Select(i =>
        {
            // Ten corners, 36 degrees apart from the top: even ones are tips, odd ones lie at the
            // waist.
            var (turn, reach) = (i * MathF.PI / 5, i % 2 == 0 ? size : size * Waist);
            // Invariant, because a decimal comma would part one number into two in path data.
            return FormattableString.Invariant($"{x + MathF.Sin(turn) * reach} {y - MathF.Cos(turn) * reach}");
        });
        return SKPath.ParseSvgPathData($"M{string.Join(' ', corners)}z");
    }

    static SKPaint Ink(string color) => new() { IsAntialias = true, Color = SKColor.Parse(color) };

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
