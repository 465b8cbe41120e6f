namespace Engine;

/// <summary>Which way the parts of a text run: Arabic and Hebrew from right to left, numbers inside them from left to right.</summary>
static class TextDirection
{
    enum Kind { Neutral, Left, Right, Number }

    /// <summary>A level for each character: even ones run from left to right, odd ones from right to left, inner ones are higher.</summary>
    /// <param name="isOwn">A sentence of the game: one with letters from the left runs to the right, whoever's name it holds. In others most letters decide.</param>
    public static byte[] Levels(string text, bool isOwn = false)
    {
        var levels = new byte[text.Length];
        if (!text.Any(c => KindOf(c) == Kind.Right))
            return levels;

        for (var start = 0; start < text.Length;)
        {
            var end = text.IndexOf('\n', start) is >= 0 and var at ? at : text.Length;
            Paragraph(text.AsSpan(start, end - start), levels.AsSpan(start, end - start), isOwn);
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

    static void Paragraph(ReadOnlySpan<char> text, Span<byte> levels, bool isOwn)
    {
        var kinds = new Kind[text.Length];
        var rights = 0;
        for (var i = 0; i < text.Length; i++)
        {
            kinds[i] = IsInNumber(text, i) ? Kind.Number : KindOf(text[i]);
            rights += kinds[i] switch { Kind.Right => 1, Kind.Left => -1, _ => 0 };
        }

        var isRight = rights > 0 && !(isOwn && kinds.Contains(Kind.Left));
        var (outer, inner) = isRight ? ((byte)1, (byte)2) : ((byte)0, (byte)0);
        var start = isRight ? Kind.Right : Kind.Left;
        PairBrackets(text, kinds, start);
        var before = start;
        for (var i = 0; i < text.Length; i++)
        {
            if (kinds[i] is Kind.Left or Kind.Right)
                before = kinds[i];
            levels[i] = kinds[i] switch
            {
                Kind.Left => inner,
                Kind.Right => 1,
                Kind.Number => before == Kind.Right ? (byte)2 : inner,
                _ => before == Next(kinds.AsSpan(i), before, start) ? (before == Kind.Right ? (byte)1 : inner) : outer,
            };
        }
    }

    /// <summary>Two brackets run the same way: that of the paragraph, unless what they hold and what stands before them both run the other.</summary>
    static void PairBrackets(ReadOnlySpan<char> text, Span<Kind> kinds, Kind own)
    {
        const string Opening = "([{", Closing = ")]}";

        var open = new Stack<int>();
        for (var i = 0; i < text.Length; i++)
        {
            if (Opening.Contains(text[i]))
                open.Push(i);
            else if (Closing.IndexOf(text[i]) is >= 0 and var kind && open.TryPeek(out var first) && text[first] == Opening[kind])
            {
                open.Pop();
                var other = own == Kind.Left ? Kind.Right : Kind.Left;
                var inside = kinds[(first + 1)..i];
                var runsAlong = inside.Contains(other) && !inside.Contains(own) && kinds[..first].LastIndexOfAny(Kind.Left, Kind.Right) is >= 0 and var last && kinds[last] == other;
                kinds[first] = kinds[i] = runsAlong ? other : own;
            }
        }
    }

    /// <summary>The comma of 1,500 belongs to the number, and so does its %.</summary>
    static bool IsInNumber(ReadOnlySpan<char> text, int i) =>
        i > 0 && KindOf(text[i - 1]) == Kind.Number && (text[i] == '%' || text[i] is ',' or '.' or ':' or '/' && i + 1 < text.Length && KindOf(text[i + 1]) == Kind.Number);

    /// <summary>The way of the next letters; a number runs along with those before it.</summary>
    static Kind Next(ReadOnlySpan<Kind> kinds, Kind before, Kind end)
    {
        foreach (var kind in kinds)
            switch (kind)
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
