using SkiaSharp;

namespace ContentBuilder.Look;

/// <summary>The colours of <c>styles.yaml</c> by name.</summary>
sealed class Palette(DataValue styles)
{
    readonly DataValue? _colors = styles["colors"];

    public SKColor Get(DataValue value)
    {
        if (!Color.TryParse(value.text, out var color) && !(_colors?[value.text] is { } named && Color.TryParse(named.text, out color)))
            throw value.Fault($"'{value}' is no colour: neither RRGGBB nor a name of styles.yaml");
        return new((byte)(color.r * 255 + 0.5f), (byte)(color.g * 255 + 0.5f), (byte)(color.b * 255 + 0.5f), (byte)(color.a * 255 + 0.5f));
    }

    public SKColor Get(DataValue map, string key, SKColor otherwise) => map[key] is { } value ? Get(value) : otherwise;
}
