using System.Diagnostics;
using Bench;

// dotnet run -c Release --project bench [NAME]: how long the game's roads take, as multiples of the least that the same work takes on this machine.
const int Rounds = 15;
var slow = 0;
foreach (var type in typeof(IMeasurement).Assembly.GetTypes().Where(t => t is { IsClass: true } && t.IsAssignableTo(typeof(IMeasurement))))
{
    using var measurement = (IMeasurement)Activator.CreateInstance(type)!;
    if (args.Length > 0 && !measurement.Name.Contains(args[0], StringComparison.OrdinalIgnoreCase))
        continue;

    // The two take turns, so that a busy moment of the machine hits both. The middle round counts.
    var repeats = Repeats(measurement.Bare);
    for (var warmUp = 0; warmUp < 10; warmUp++)
        Time(measurement.Game, repeats);

    var rounds = Enumerable.Range(0, Rounds).Select(_ => (game: Time(measurement.Game, repeats), bare: Time(measurement.Bare, repeats))).ToList();
    var ratio = rounds.Select(r => r.game / r.bare).Order().ElementAt(Rounds / 2);
    var bare = rounds.Select(r => r.bare).Order().ElementAt(Rounds / 2);
    Console.WriteLine($"{measurement.Name,-30} {ratio,5:0.00} times {bare * 1000:0.000} ms, limit {measurement.Limit}{(ratio > measurement.Limit ? "  TOO SLOW" : "")}");
    if (ratio > measurement.Limit)
        slow++;
}

return slow;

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
