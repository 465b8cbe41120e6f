namespace Rules.Json;

/// <summary>Writes JSON text without white space. Everything beyond ASCII is escaped.</summary>
public sealed class JsonWriter
{
    static readonly SearchValues<char> _plain = SearchValues.Create(
        [.. Enumerable.Range(32, 95).Select(code => (char)code).Where(c => c is not ('"' or '\\'))]);

    readonly StringBuilder _text = new(256);

    /// <inheritdoc cref="JsonMapper.ToJson(object?, Func{long, string, string}?)"/>
    internal Func<long, string, string>? NameOf { get; init; }

    public void Write(bool value) => _text.Append(value ? "true" : "false");

    public void Write(long value)
    {
        Span<char> digits = stackalloc char[20];
        value.TryFormat(digits, out var length, provider: CultureInfo.InvariantCulture);
        _text.Append(digits[..length]);
    }

    /// <summary>Always with a point or an exponent, since readers tell a fraction from a whole number by that.</summary>
    public void Write(double value)
    {
        // JSON has no word for the result of 0 / 0, and one odd ratio must not cost a whole match result.
        var text = double.IsFinite(value) ? value.ToString(CultureInfo.InvariantCulture) : "0";
        _text.Append(text);
        if (!text.AsSpan().ContainsAny('.', 'E'))
            _text.Append(".0");
    }

    public void Write(string? value)
    {
        if (value is null)
        {
            Raw("null");
            return;
        }

        _text.Append('"');
        for (var rest = value.AsSpan(); !rest.IsEmpty;)
        {
            var plain = rest.IndexOfAnyExcept(_plain);
            _text.Append(plain < 0 ? rest : rest[..plain]);
            if (plain < 0)
                break;
            Escape(rest[plain]);
            rest = rest[(plain + 1)..];
        }

        _text.Append('"');
    }

    public override string ToString() => _text.ToString();

    internal void Raw(char sign) => _text.Append(sign);

    internal void Raw(string json) => _text.Append(json);

    void Escape(char unit)
    {
        var letter = unit switch
        {
            '"' or '\\' => unit,
            '\b' => 'b',
            '\t' => 't',
            '\n' => 'n',
            '\f' => 'f',
            '\r' => 'r',
            _ => '\0',
        };
        if (letter == '\0')
            _text.Append(CultureInfo.InvariantCulture, $"\\u{(int)unit:X4}");
        else
            _text.Append('\\').Append(letter);
    }
}
