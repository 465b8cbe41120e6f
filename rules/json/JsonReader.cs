namespace Rules.Json;

/// <summary>Reads JSON text piece by piece. Comments and strings in single quotes are welcome too.</summary>
ref struct JsonReader(ReadOnlySpan<char> text)
{
    static readonly SearchValues<char> _wordSigns =
        SearchValues.Create("+-.0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz_");

    readonly ReadOnlySpan<char> _text = text;
    int _at;

    /// <summary>So many were read.</summary>
    public int Values;

    /// <summary>The next sign that means something.</summary>
    public char Peek() => More(out var sign) ? sign : throw new JsonException("Input doesn't evaluate to proper JSON text");

    /// <summary>Nothing may follow the value.</summary>
    public void End()
    {
        if (More(out var sign))
            throw new JsonException($"Invalid token '{sign}' in input string");
    }

    /// <summary>Takes a sign that has to come next.</summary>
    public void Take(char sign)
    {
        if (!TryTake(sign))
            throw new JsonException($"Invalid token '{Peek()}' in input string");
    }

    public bool TryTake(char sign)
    {
        if (Peek() != sign)
            return false;
        _at++;
        return true;
    }

    public string String()
    {
        var quote = Peek();
        if (quote is not ('"' or '\''))
            throw new JsonException($"Invalid token '{quote}' in input string");

        var start = ++_at;
        while (_at < _text.Length)
        {
            var next = _text[_at..].IndexOfAny(quote, '\\');
            if (next < 0)
                break;
            _at += next;
            if (_text[_at] == '\\')
                return Escaped(start, quote);
            return _text[start.._at++].ToString();
        }

        throw new JsonException("Input doesn't evaluate to proper JSON text");
    }

    /// <summary>A string, a number, a boolean or null. Numbers are long, or double where they have a fraction or an exponent.</summary>
    public JsonData? Scalar()
    {
        if (Peek() is '"' or '\'')
            return new(String());

        var length = _text[_at..].IndexOfAnyExcept(_wordSigns);
        var word = length < 0 ? _text[_at..] : _text.Slice(_at, length);
        if (word.IsEmpty)
            throw new JsonException($"Invalid token '{_text[_at]}' in input string");

        _at += word.Length;
        return word switch
        {
            "null" => null,
            "true" => new(true),
            "false" => new(false),
            _ when !word.ContainsAny('.', 'e', 'E') && long.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole) => new(whole),
            _ when double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number) => new(number),
            _ => throw new JsonException($"Invalid character '{word[0]}' in input string"),
        };
    }

    bool More(out char sign)
    {
        for (sign = '\0'; _at < _text.Length;)
        {
            sign = _text[_at];
            if (sign == '/')
                SkipComment();
            else if (sign is ' ' or '\n' or '\r' or '\t' or '\uFEFF')
                _at++;
            else
                return true;
        }

        return false;
    }

    string Escaped(int start, char quote)
    {
        var text = new StringBuilder().Append(_text[start.._at]);
        while (_at < _text.Length)
        {
            var sign = _text[_at++];
            if (sign == quote)
                return text.ToString();
            text.Append(sign == '\\' && _at < _text.Length ? Unescape(_text[_at++]) : sign);
        }

        throw new JsonException("Input doesn't evaluate to proper JSON text");
    }

    char Unescape(char letter)
    {
        switch (letter)
        {
            case '"' or '\'' or '\\' or '/': return letter;
            case 'b': return '\b';
            case 't': return '\t';
            case 'n': return '\n';
            case 'f': return '\f';
            case 'r': return '\r';
            case 'u' when _at + 4 <= _text.Length
                          && ushort.TryParse(_text.Slice(_at, 4), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var unit):
                _at += 4;
                return (char)unit;
            default: throw new JsonException($"Invalid character '{letter}' in input string");
        }
    }

    void SkipComment()
    {
        var rest = _text[_at..];
        var length = rest switch
        {
            ['/', '/', ..] => rest.IndexOf('\n') is >= 0 and var end ? end : rest.Length,
            ['/', '*', ..] => rest[2..].IndexOf("*/") is >= 0 and var end ? end + 4 : rest.Length,
            _ => throw new JsonException("Invalid character '/' in input string"),
        };
        _at += length;
    }
}
