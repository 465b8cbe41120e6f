namespace Server.Tests;

/// <summary>What runs for a time: passes, seasons, events, sales, and what he has paid for.</summary>
public sealed partial class VisitAnswerTests
{
    /// <summary>Gifts for visits in a row go on with each visit.</summary>
    const string InARow = " Login";

    /// <summary>Whatever is said to run is told the next time, too, with the same end, until that has come.</summary>
    [Test]
    public void WhatRunsEndsWhenItWasSaidTo()
    {
        Become();
        var (running, kinds) = (new Dictionary<string, DateTime>(), new HashSet<string>());
        for (var look = 0; look < 120; look++, _server.Now += TimeSpan.FromHours(12))
        {
            _server.Login();
            var now = _server.Now.UtcDateTime;
            var told = new[] { ZRServiceAddress.url_requestGameData, ZRServiceAddress.url_requestShopProductList }
                .SelectMany(path => RunsIn("", _server.Send(path)))
                .Where(run => run.Start <= now && run.End > now && !run.What.EndsWith(InARow, StringComparison.Ordinal))
                .ToLookup(run => $"{run.What} until {run.End:g}", run => run.End);
            Assert.That(running.Where(run => run.Value > now).Select(run => run.Key).Where(run => !told.Contains(run)), Is.Empty, $"{now:g}");
            running = told.ToDictionary(runs => runs.Key, runs => runs.First());
            kinds.UnionWith(running.Keys.Select(run => run.Split('/')[0]));
        }
        Assert.That(kinds, Has.Count.GreaterThan(30));
    }

    /// <summary>Each record with an end. Times are numbers, far greater than all others.</summary>
    static IEnumerable<(string What, DateTime Start, DateTime End)> RunsIn(string path, JsonData? data)
    {
        if (data is { IsArray: true })
            return data.SelectMany(row => RunsIn(path, row));
        if (data is not { IsObject: true })
            return [];

        var below = data.Keys.SelectMany(key => RunsIn(path.Length > 0 ? path : key, data[key]));
        var what = $"{path}/{string.Join(' ', data.Keys.Where(IsName).Select(key => data[key]))}";
        return Time("end", "expire") is { } end ? below.Append((what, Time("start") ?? default, end)) : below;

        DateTime? Time(params string[] names) => data.Keys.Where(key => names.Any(name => key.Contains(name, StringComparison.OrdinalIgnoreCase)))
            .Select(key => data[key]).FirstOrDefault(value => value is { Type: JsonType.Long } && (long)value > new DateTime(2020, 1, 1).Ticks) is { } time
                ? new((long)time) : null;

        // Who was there before is forgotten earlier.
        static bool IsName(string key) => !key.StartsWith("last", StringComparison.Ordinal)
            && new[] { "id", "idx", "type" }.Any(end => key.EndsWith(end, StringComparison.OrdinalIgnoreCase));
    }
}
