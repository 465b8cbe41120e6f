using System.Diagnostics;
using System.Text.Json;

namespace Bouts;

/// <summary>Processes that share a task, since the engine's world is one for each.</summary>
static class Helpers
{
    /// <summary>Begins each line that is an answer and no chatter.</summary>
    public const string Mark = "= ";

    /// <summary>A helper's answer, as <see cref="Ask{T}"/> reads it.</summary>
    public static void Answer<T>(T it) => Console.WriteLine(Mark + JsonSerializer.Serialize(it));

    /// <summary>The tables are there once a bout has been.</summary>
    public static void LoadTables(string folder) => BoutRun.Play(folder, 1, new(1001), new(1006), seconds: 0.1f);

    public static async Task<List<T>> Ask<T>(int tasks, params string[] order) => (await Ask(tasks, order)).ConvertAll(line => JsonSerializer.Deserialize<T>(line)!);

    /// <summary>Calls this program again with <c>--share N OF</c> before the order, once for each core.</summary>
    /// <returns>All answers, without the mark, or none if a helper had trouble.</returns>
    public static async Task<List<string>> Ask(int tasks, params string[] order)
    {
        var count = Math.Min(Environment.ProcessorCount, tasks);
        var all = await Task.WhenAll(Enumerable.Range(0, count).Select(async n =>
        {
            using var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Helpers).Assembly.Location, "--share", $"{n}", $"{count}", .. order])
            {
                RedirectStandardOutput = true, RedirectStandardError = true,
            })!;
            var errors = process.StandardError.ReadToEndAsync();
            var lines = new List<string>();
            while (await process.StandardOutput.ReadLineAsync() is { } line)
                if (line.StartsWith(Mark, StringComparison.Ordinal))
                    lines.Add(line[Mark.Length..]);
            await process.WaitForExitAsync();
            return (lines, errors: (await errors).Trim(), isDone: process.ExitCode == 0);
        }));
        foreach (var helper in all.Where(helper => helper.errors.Length > 0))
            Console.Error.WriteLine(helper.errors);
        return all.All(helper => helper is { isDone: true, errors: "" }) ? [.. all.SelectMany(helper => helper.lines)] : [];
    }
}
