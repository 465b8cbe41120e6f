namespace Game.Replay;

/// <summary>Written as a word, not as a digit.</summary>
[AttributeUsage(AttributeTargets.Parameter)]
sealed class WordAttribute : Attribute;

/// <summary>A last argument that older records lack: it takes the value of the one before it, or nothing.</summary>
[AttributeUsage(AttributeTargets.Parameter)]
sealed class LaterAttribute(bool repeatsLast = false) : Attribute
{
    public bool repeatsLast { get; } = repeatsLast;
}

/// <summary>How one kind of event is written and read, told by the parameters of its class.</summary>
sealed class ReplayEventKind
{
    readonly ConstructorInfo _maker;
    readonly (ParameterInfo parameter, PropertyInfo property)[] _arguments;

    ReplayEventKind(int number, Type type)
    {
        (this.number, this.type) = (number, type);
        _maker = type.GetConstructors().Single(c => c.GetParameters() is [{ Name: "fireTime" }, ..]);
        _arguments = [.. _maker.GetParameters().Skip(1).Select(p => (p, type.GetProperty(p.Name!)!))];
    }

    public int number { get; }
    public Type type { get; }

    public static Dictionary<int, ReplayEventKind> All()
    {
        var classes = typeof(ReplayEventKind).Assembly.GetTypes()
            .Where(t => t.IsSubclassOf(typeof(NewReplayEvent)) && !t.IsAbstract)
            .ToDictionary(t => t.Name, StringComparer.OrdinalIgnoreCase);
        return Enum.GetValues<NewReplayEventType>().Where(kind => kind != NewReplayEventType.Invalid)
            .ToDictionary(kind => (int)kind, kind => new ReplayEventKind((int)kind, classes[$"NewReplayEvent{kind}"]));
    }

    /// <summary>What is left out at the end keeps its default.</summary>
    public NewReplayEvent Make(float fireTime, ReadOnlySpan<object?> arguments)
    {
        var values = new object?[_arguments.Length + 1];
        values[0] = fireTime;
        for (var i = 0; i < _arguments.Length; i++)
        {
            var wanted = _arguments[i].parameter.ParameterType;
            var given = i < arguments.Length ? arguments[i] : null;
            values[i + 1] = given switch
            {
                null => wanted == typeof(bool) ? false : DefaultOf(wanted),
                Character boxer => GameManager.IsPlayer(boxer),
                float number when wanted == typeof(float) => Short(number),
                Vector3 way => new Vector3(Short(way.X), Short(way.Y), Short(way.Z)),
                IConvertible number when !wanted.IsEnum => Convert.ChangeType(number, wanted, CultureInfo.InvariantCulture),
                _ => given,
            };
        }
        return (NewReplayEvent)_maker.Invoke(values);

        // Nobody sees more, and each digit is written some thousand times.
        static float Short(float number) => MathF.Round(number, 4);
    }

    public NewReplayRecordEvent Write(NewReplayEvent e) =>
        new(number, e.fireTime, [.. _arguments.Select(a => TextOf(a.property.GetValue(e)!, a.parameter.IsDefined(typeof(WordAttribute))))]);

    public NewReplayEvent Read(NewReplayRecordEvent record)
    {
        var values = new object?[_arguments.Length + 1];
        values[0] = record.fireTime;
        for (var i = 0; i < _arguments.Length; i++)
            values[i + 1] = DefaultOf(_arguments[i].parameter.ParameterType);

        for (var i = 0; i < _arguments.Length; i++)
        {
            var parameter = _arguments[i].parameter;
            if (i >= record.args.Length)
            {
                if (parameter.GetCustomAttribute<LaterAttribute>() is { repeatsLast: true } && i == record.args.Length)
                    values[i + 1] = values[i];
                break;
            }
            if (ValueOf(record.args[i], parameter) is not { } value)
                break;
            values[i + 1] = value;
        }
        return (NewReplayEvent)_maker.Invoke(values);
    }

    static object TextOf(object value, bool isWord) => value switch
    {
        bool flag => isWord ? flag : flag ? 1 : 0,
        Vector3 v => string.Create(CultureInfo.InvariantCulture, $"{v.X:G7},{v.Y:G7},{v.Z:G7}"),
        Enum member => Convert.ToInt32(member, CultureInfo.InvariantCulture),
        _ => value,
    };

    /// <summary>None ends the reading: what follows could not be trusted either.</summary>
    static object? ValueOf(string text, ParameterInfo parameter)
    {
        var type = parameter.ParameterType;
        if (type == typeof(string))
            return text;
        if (type == typeof(float))
            return FloatOf(text);
        if (type == typeof(Vector3))
            return text.Split(',') is [var x, var y, var z, ..] ? new Vector3(FloatOf(x), FloatOf(y), FloatOf(z)) : null;
        if (type == typeof(bool) && parameter.IsDefined(typeof(WordAttribute)))
            return bool.TryParse(text, out var word) && word;

        var isNumber = int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number);
        return type == typeof(bool) ? number > 0 : !type.IsEnum ? number : isNumber ? Enum.ToObject(type, number) : null;
    }

    static float FloatOf(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;

    static object? DefaultOf(Type type) => type == typeof(string) ? "" : Activator.CreateInstance(type);
}
