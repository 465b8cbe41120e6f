namespace Engine;

/// <summary>How one stretch of a text is coloured and shaped.</summary>
/// <param name="color">What the tags say; multiplied by the label's own colour, unless <paramref name="keepsColor"/>.</param>
/// <param name="script">−1 for small letters below the line, 1 for small ones above it.</param>
readonly record struct Ink(Color color, bool keepsColor, bool bold, bool italic, bool underline, bool strike, int script, string? address)
{
    public static Ink plain => new(Color.white, false, false, false, false, false, 0, null);

    public Color On(Color tint) => keepsColor ? color with { a = color.a * tint.a } : color * tint;
}

/// <summary>Reads the tags of a text: colours, weights, links.</summary>
struct Markup()
{
    readonly List<Color> colors = [Color.white];
    float alpha = 1;
    Ink ink = Ink.plain;

    /// <summary>The ink of what follows.</summary>
    public readonly Ink Ink
    {
        get
        {
            // The colours below the top two fade what stands on them.
            var color = colors[^1];
            color.a *= alpha;
            for (var i = 0; i < colors.Count - 2; i++)
                color.a *= colors[i].a;
            return ink with { color = color };
        }
    }

    /// <summary>Reads the tag at a place and answers its length; 0 if none begins there.</summary>
    public int Read(string text, int at)
    {
        if (text[at] != '[' || text.IndexOf(']', at) is var end && end < 0)
            return 0;

        var tag = text.AsSpan(at + 1, end - at - 1);
        return Apply(tag) ? tag.Length + 2 : 0;
    }

    bool Apply(ReadOnlySpan<char> tag)
    {
        switch (tag)
        {
            case "-":
                if (colors.Count > 1)
                    colors.RemoveAt(colors.Count - 1);
                return true;
            case "b" or "B": ink = ink with { bold = true }; return true;
            case "/b" or "/B": ink = ink with { bold = false }; return true;
            case "i" or "I": ink = ink with { italic = true }; return true;
            case "/i" or "/I": ink = ink with { italic = false }; return true;
            case "u" or "U": ink = ink with { underline = true }; return true;
            case "/u" or "/U": ink = ink with { underline = false }; return true;
            case "s" or "S": ink = ink with { strike = true }; return true;
            case "/s" or "/S": ink = ink with { strike = false }; return true;
            case "c" or "C": ink = ink with { keepsColor = true }; return true;
            case "/c" or "/C": ink = ink with { keepsColor = false }; return true;
            case "sub": ink = ink with { script = -1 }; return true;
            case "sup": ink = ink with { script = 1 }; return true;
            case "/sub" or "/sup": ink = ink with { script = 0 }; return true;
            case "/url": ink = ink with { address = null }; return true;
        }
        if (tag.StartsWith("url="))
        {
            ink = ink with { address = tag[4..].ToString() };
            return true;
        }
        if (tag.Length == 2 && byte.TryParse(tag, System.Globalization.NumberStyles.AllowHexSpecifier, null, out var share))
        {
            alpha = share / 255f;
            return true;
        }
        if (tag.Length is not (6 or 8) || tag[0] == '#' || !Color.TryParse(tag, out var color))
            return false;

        colors.Add(tag.Length == 6 ? color with { a = colors[^1].a } : color);
        return true;
    }
}
