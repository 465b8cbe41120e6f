namespace Engine;

/// <summary>Which way the parts of a text run: Arabic and Hebrew from right to left, numbers inside them from left to right.</summary>
static class TextDirection
{
    enum Kind { Neutral, Left, Right, Number }

    /// <summary>A level for each character: even ones run from left to right, odd ones from right to left, inner ones are higher.</summary>
    public static byte[] Levels(string text)
    {
        var levels = new byte[text.Length];
        if (!text.Any(c => KindOf(c) == Kind.Right))
            return levels;

        for (var start = 0; start < text.Length;)
        {
            var end = text.IndexOf('\n', start) is >= 0 and var at ? at : text.Length;
            Paragraph(text.AsSpan(start, end - start), levels.AsSpan(start, end - start));
            start = end + 1;
        }
        return levels;
    }

    /// <summary>The characters of a line in the order in which they stand from left to right.</summary>
    public static void Order(ReadOnlySpan<byte> levels, Span<int> order)
    {
        for (var i = 0; i < order.Length; i++)
            order[i] = i;

        byte highest = 0;
        foreach (var level in levels)
            highest = Math.Max(highest, level);
        for (var level = highest; level > 0; level--)
            for (var start = 0; start < order.Length; start++)
            {
                var end = start;
                while (end < order.Length && levels[end] >= level)
                    end++;
                order[start..end].Reverse();
                start = end;
            }
    }

    static void Paragraph(ReadOnlySpan<char> text, Span<byte> levels)
    {
        // The first letter decides on the whole paragraph.
        var isRight = false;
        foreach (var c in text)
            if (KindOf(c) is Kind.Left or Kind.Right)
            {
                isRight = KindOf(c) == Kind.Right;
                break;
            }

        var (outer, inner) = isRight ? ((byte)1, (byte)2) : ((byte)0, (byte)0);
        var start = isRight ? Kind.Right : Kind.Left;
        var before = start;
        for (var i = 0; i < text.Length; i++)
        {
            var kind = IsInNumber(text, i) ? Kind.Number : KindOf(text[i]);
            if (kind is Kind.Left or Kind.Right)
                before = kind;
            levels[i] = kind switch
            {
                Kind.Left => inner,
                Kind.Right => 1,
                Kind.Number => before == Kind.Right ? (byte)2 : inner,
                _ => before == Next(text, i, before, start) ? (before == Kind.Right ? (byte)1 : inner) : outer,
            };
        }
    }

    /// <summary>The comma of 1,500 belongs to the number.</summary>
    static bool IsInNumber(ReadOnlySpan<char> text, int i) =>
        text[i] is ',' or '.' or ':' or '/' && i > 0 && i + 1 < text.Length && KindOf(text[i - 1]) == Kind.Number && KindOf(text[i + 1]) == Kind.Number;

    /// <summary>The way of the next letters; a number runs along with those before it.</summary>
    static Kind Next(ReadOnlySpan<char> text, int i, Kind before, Kind end)
    {
        for (; i < text.Length; i++)
            switch (KindOf(text[i]))
            {
                case Kind.Left: return Kind.Left;
                case Kind.Right: return Kind.Right;
                case Kind.Number: return before;
            }
        return end;
    }

    static Kind KindOf(char c) => c switch
    {
        >= '0' and <= '9' or >= '\u0660' and <= '\u0669' or >= '\u06F0' and <= '\u06F9' => Kind.Number,
        >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC' => Kind.Right,
        _ => char.IsLetter(c) ? Kind.Left : Kind.Neutral,
    };
}
