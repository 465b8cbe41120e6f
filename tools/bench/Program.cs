using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;

const string Help = """
    ./bench [WORD]
      Measures speed and memory: a line for each measurement with its name, figure and limit. Comparisons tell how many times as long the game takes as
      the least that the same work takes on this machine. WORD picks those with it in their name:
    """;
const int Rounds = 15;

if (args is ["--help" or "-h", ..])
{
    Console.WriteLine(Help);
    foreach (var name in typeof(IMeasurement).Assembly.GetTypes().Where(t => t is { IsClass: true, IsAbstract: false }).Select(NameOf).OfType<string>().Order())
        Console.WriteLine($"        {name}");
    return 0;
}

if (args is [EmptyWindow.Word, ..])
    return EmptyWindow.Show(args.ElementAtOrDefault(1));

var word = string.Join(' ', args);
var (told, over) = (0, 0);
foreach (var type in typeof(IMeasurement).Assembly.GetTypes().Where(t => t is { IsClass: true, IsAbstract: false }))
    if (type.IsAssignableTo(typeof(IMeasurement)))
    {
        using var measurement = (IMeasurement)Activator.CreateInstance(type)!;
        if (IsWanted(measurement.Name))
            Tell($"{measurement.Name}, times the bare work", Compare(measurement), measurement.Limit);
    }
    else if (type.IsAssignableTo(typeof(IFigure)) && Activator.CreateInstance(type) is IFigure figure && IsWanted(figure.Name))
        Tell(figure.Name, figure.Measure(), figure.Limit);
if (told > 0)
    return over == 0 ? 0 : 1;

Console.Error.WriteLine($"Nothing that is measured has '{word}' in its name; --help lists it all.");
return 2;

bool IsWanted(string name) => name.Contains(word, StringComparison.OrdinalIgnoreCase);

// Without making one, since many open a game.
static string? NameOf(Type type) => !type.IsAssignableTo(typeof(IMeasurement)) && !type.IsAssignableTo(typeof(IFigure)) ? null
    : RuntimeHelpers.GetUninitializedObject(type) switch { IMeasurement measurement => measurement.Name, IFigure figure => figure.Name, _ => null };

void Tell(string name, double figure, double limit)
{
    told++;
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name}\t{figure:0.00}\t{limit:0.##}"));
    if (figure > limit)
        over++;
}

static double Compare(IMeasurement measurement)
{
    // The two take turns, so that a busy moment of the machine hits both.
    var repeats = Repeats(measurement.Bare);
    for (var warmUp = 0; warmUp < measurement.WarmUps; warmUp++)
        Time(measurement.Game, repeats);
    return Enumerable.Range(0, Rounds).Select(_ => Time(measurement.Game, repeats) / Time(measurement.Bare, repeats)).Median();
}

// So many calls that a round takes a tenth of a second.
static int Repeats(Action call)
{
    call();
    return Math.Clamp((int)(0.1 / Time(call, 5)), 1, 10_000);
}

static double Time(Action call, int repeats)
{
    var start = Stopwatch.GetTimestamp();
    for (var i = 0; i < repeats; i++)
        call();
    return Stopwatch.GetElapsedTime(start).TotalSeconds / repeats;
}
