namespace ContentBuilder.Tables;

/// <summary>
/// Computes a cell such as <c>100 * level ^ 1.5</c> from the names of an "each". Knows + - * / % ^, parentheses, and
/// floor, ceil, round, min and max.
/// </summary>
ref struct Formula(string text, IReadOnlyDictionary<string, string> names)
{
    static readonly Dictionary<string, Func<double[], double>> _functions = new()
    {
        ["floor"] = n => Math.Floor(n[0]),
        ["ceil"] = n => Math.Ceiling(n[0]),
        ["round"] = n => Math.Round(n[0], MidpointRounding.AwayFromZero),
        ["min"] = n => n.Min(),
        ["max"] = n => n.Max(),
    };

    readonly ReadOnlySpan<char> _text = text;
    int _at;

    public static double Compute(string text, IReadOnlyDictionary<string, string> names)
    {
        var formula = new Formula(text, names);
        var value = formula.Sum();
        return formula.Next() == '\0' ? value : throw formula.Odd();
    }

    /// <summary>The number as a cell, without the last digits that only the arithmetic left there.</summary>
    public static string Text(double value) => Math.Round(value, 6).ToString(CultureInfo.InvariantCulture);

    char Next()
    {
        while (_at < _text.Length && char.IsWhiteSpace(_text[_at]))
            _at++;
        return _at < _text.Length ? _text[_at] : '\0';
    }

    bool Take(char sign)
    {
        if (Next() != sign)
            return false;
        _at++;
        return true;
    }

    readonly FormatException Odd() => Odd(_at);

    readonly FormatException Odd(int at) => new($"'{_text.Trim()}' can't be computed: what is '{_text[at..]}'?");

    double Sum()
    {
        for (var value = Product(); ;)
        {
            if (Take('+'))
                value += Product();
            else if (Take('-'))
                value -= Product();
            else
                return value;
        }
    }

    double Product()
    {
        for (var value = Power(); ;)
        {
            if (Take('*'))
                value *= Power();
            else if (Take('/'))
                value /= Power();
            else if (Take('%'))
                value %= Power();
            else
                return value;
        }
    }

    double Power()
    {
        if (Take('-'))
            return -Power();
        var value = Atom();
        return Take('^') ? Math.Pow(value, Power()) : value;
    }

    double Atom()
    {
        if (Take('('))
        {
            var value = Sum();
            return Take(')') ? value : throw Odd();
        }

        var isNumber = char.IsDigit(Next());
        var start = _at;
        while (_at < _text.Length && (char.IsLetterOrDigit(_text[_at]) || _text[_at] is '_' || isNumber && _text[_at] is '.'))
            _at++;
        var word = _text[start.._at].ToString();

        if (isNumber)
            return double.Parse(word, CultureInfo.InvariantCulture);
        if (_functions.TryGetValue(word, out var function) && Take('('))
        {
            var arguments = new List<double> { Sum() };
            while (Take(','))
                arguments.Add(Sum());
            return Take(')') ? function([.. arguments]) : throw Odd();
        }

        return names.TryGetValue(word, out var known) && double.TryParse(known, CultureInfo.InvariantCulture, out var number) ? number : throw Odd(start);
    }
}
