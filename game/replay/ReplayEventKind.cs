/*
 * Translates events to and from records by reflection, so an event class needs no code of its own
 * for it. All pairs the members of NewReplayEventType with their classes; Make builds an event
 * from loose values, Write turns one into a record, and Read builds it again. The order of the
 * constructor's parameters is the order of a record's arguments, so moving, removing or inserting
 * one changes what stored records mean. New parameters belong at the end.
 */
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
/// <remarks>Events come by the thousand while a match runs, so all that can be known of a class is found out once.</remarks>
sealed class ReplayEventKind
{
    readonly ConstructorInvoker _maker;
    readonly Argument[] _arguments;

    ReplayEventKind(int number, Type type)
    {
        (this.number, this.type) = (number, type);
        // Exactly one public constructor must begin with a parameter named fireTime; Single throws
        // otherwise.
        var constructor = type.GetConstructors().Single(c => c.GetParameters() is [{ Name: "fireTime" }, ..]);
        _maker = ConstructorInvoker.Create(constructor);
        // Each further parameter needs a public property of exactly the same name, through which
        // Write gets the value back. fireTime is skipped because a record keeps it apart from its
        // arguments.
        _arguments = [.. constructor.GetParameters().Skip(1).Select(parameter => new Argument(parameter, MethodInvoker.Create(type.GetProperty(parameter.Name!)!.GetMethod!)))];
    }

    sealed class Argument(ParameterInfo parameter, MethodInvoker getter)
    {
        public Type type { get; } = parameter.ParameterType;
        public bool isWord { get; } = parameter.IsDefined(typeof(WordAttribute));
        public bool repeatsLast { get; } = parameter.GetCustomAttribute<LaterAttribute>() is { repeatsLast: true };
        /// <summary>
        /// An empty text for strings; for value types the zero value, such as 0, false or a zero
        /// vector.
        /// </summary>
        public object? missing { get; } = parameter.ParameterType == typeof(string) ? "" : Activator.CreateInstance(parameter.ParameterType);

        public object Of(NewReplayEvent e) => getter.Invoke(e)!;
    }

    public int number { get; }
    public Type type { get; }

    public static Dictionary<int, ReplayEventKind> All()
    {
        // Names are compared without case, so two event classes that differ only in case would
        // throw here.
        var classes = typeof(ReplayEventKind).Assembly.GetTypes()
            .Where(t => t.IsSubclassOf(typeof(NewReplayEvent)) && !t.IsAbstract)
            .ToDictionary(t => t.Name, StringComparer.OrdinalIgnoreCase);
        // A new member of the enum needs its class, or the lookup throws: one called Wander would
        // need NewReplayEventWander. Two members with the same number throw as well.
        return Enum.GetValues<NewReplayEventType>().Where(kind => kind != NewReplayEventType.Invalid)
            .ToDictionary(kind => (int)kind, kind => new ReplayEventKind((int)kind, classes[$"NewReplayEvent{kind}"]));
    }

    /// <summary>What is left out at the end keeps its default.</summary>
    public NewReplayEvent Make(float fireTime, ReadOnlySpan<object?> arguments)
    {
        // One place more than the arguments, because fireTime comes first; so argument i lands at
        // i + 1.
        var values = new object?[_arguments.Length + 1];
        values[0] = fireTime;
        for (var i = 0; i < _arguments.Length; i++)
        {
            var wanted = _arguments[i].type;
            var given = i < arguments.Length ? arguments[i] : null;
            // The order of the cases counts. A float for a float parameter is rounded, 1.23456 to
            // 1.2346, before the general conversion could take it. That conversion lets callers
            // pass an int for a float or an enum member for an int; a boxer becomes true if he is
            // the player.
            values[i + 1] = given switch
            {
                null => _arguments[i].missing,
                Character boxer => GameManager.IsPlayer(boxer),
                float number when wanted == typeof(float) => Short(number),
                Vector3 way => new Vector3(Short(way.X), Short(way.Y), Short(way.Z)),
                IConvertible number when !wanted.IsEnum && number.GetType() != wanted => Convert.ChangeType(number, wanted, CultureInfo.InvariantCulture),
                _ => given,
            };
        }
        return (NewReplayEvent)_maker.Invoke(values.AsSpan());

        // Nobody sees more, and each digit is written some thousand times.
        static float Short(float number) => MathF.Round(number, 4);
    }

    public NewReplayRecordEvent Write(NewReplayEvent e) =>
        new(number, e.fireTime, [.. _arguments.Select(a => TextOf(a.Of(e), a.isWord))]);

    public NewReplayEvent Read(NewReplayRecordEvent record)
    {
        // The defaults go in first, so that the loop below can stop at any place and still leave a
        // full set for the constructor.
        var values = new object?[_arguments.Length + 1];
        values[0] = record.fireTime;
        for (var i = 0; i < _arguments.Length; i++)
            values[i + 1] = _arguments[i].missing;

        for (var i = 0; i < _arguments.Length; i++)
        {
            if (i >= record.args.Length)
            {
                // Only the first argument beyond the record can repeat. With two recorded and a
                // third that repeats, the third takes the second's value, so both need fitting
                // types; those after it keep their defaults.
                if (_arguments[i].repeatsLast && i == record.args.Length)
                    values[i + 1] = values[i];
                break;
            }
            // This argument and all behind it stay at their defaults, even if later texts could be
            // read.
            if (ValueOf(record.args[i], _arguments[i]) is not { } value)
                break;
            values[i + 1] = value;
        }
        return (NewReplayEvent)_maker.Invoke(values.AsSpan());
    }

    /// <summary>
    /// Enums are stored as numbers, so a member may be renamed but not renumbered without changing
    /// what old records say.
    /// </summary>
    static object TextOf(object value, bool isWord) => value switch
    {
        bool flag => isWord ? flag : BoolToInt(flag),
        Vector3 v => Vector3ToString(v),
        Enum member => Convert.ToInt32(member, CultureInfo.InvariantCulture),
        _ => value,
    };

    /// <summary>None ends the reading: what follows could not be trusted either.</summary>
    static object? ValueOf(string text, Argument argument)
    {
        var type = argument.type;
        if (type == typeof(string))
            return text;
        if (type == typeof(float))
            return FloatOf(text);
        if (type == typeof(Vector3))
            return ArgToVector3(text);
        // The two forms don't mix: "True" read as a digit is false, and "1" read as a word is
        // false. Adding or removing WordAttribute therefore breaks records already written.
        if (type == typeof(bool))
            return argument.isWord ? bool.TryParse(text, out var word) && word : ArgToBool(text);

        // An unreadable plain number becomes 0 and the reading goes on; only an enum without a
        // number, or a vector with too few parts, ends it.
        var isNumber = int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number);
        return !type.IsEnum ? number : isNumber ? Enum.ToObject(type, number) : null;
    }

    static int BoolToInt(bool b) => b ? 1 : 0;

    static bool ArgToBool(string arg) => int.TryParse(arg, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) && number > 0;

    /// <summary>
    /// All three parts form a single argument. The invariant culture keeps the decimal sign a
    /// point, as a decimal comma would break the split on reading.
    /// </summary>
    static string Vector3ToString(Vector3 v) => string.Create(CultureInfo.InvariantCulture, $"{v.X:G7},{v.Y:G7},{v.Z:G7}");

    /// <summary>None when a part is missing.</summary>
    static Vector3? ArgToVector3(string arg) => arg.Split(',') is [var x, var y, var z, ..] ? new(FloatOf(x), FloatOf(y), FloatOf(z)) : null;

    /// <summary>
    /// Unreadable text counts as 0, also for a single part of a vector: "1,x,3" gives 1, 0, 3.
    /// </summary>
    static float FloatOf(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
