using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Server.Tests;

/// <summary>
/// Notes down what a player is told, what counts as done and what is kept of him, request by request, with nothing that is 0 or empty, and compares it with a file that somebody
/// has read. Where a change is meant, CHOICES=learn ./test --filter NAME writes the file anew.
/// </summary>
/// <param name="isKept">The records of the account that belong to it.</param>
sealed partial class AnswerNotes(TestServer server, Predicate<string> isKept)
{
    /// <summary>Of every answer, or told by others.</summary>
    static readonly HashSet<string> _envelope =
    [
        "SERVER_TIME", "SEQ", "RESULT", "USER_DATA", "PLAYER_STAT", "PRESET_CHARACTER_DATA", "PLAY_LOG_LIST", "CHANGE_STEP_SEASONPASS_LIST", "TIMEBOX_INFO", "WEALTH_DATA", "WEALTH_GYM_POINT",
        "UNREAD_LETTERS", "OWN_MATCH_LOG", "GAME_PLAY_DATA", "ENEMY_USER_DATA",
    ];

    readonly List<string> _lines = [];
    Dictionary<string, string> _kept = [];

    public JsonData Ask(string path, params (string, object)[] body)
    {
        var answer = server.Send(path, body);
        Assert.That((int)answer["RESULT"], Is.Zero, () => $"{path}: {answer.ToJson()}");
        Hear(path, answer);
        return answer;
    }

    /// <summary>Whether he gets it, and why not. Whatever is refused changes nothing.</summary>
    /// <param name="what">In which he differs from the line before.</param>
    public void Try(string what, string path, params (string, object)[] body) => Note($"{what}: {(ExceptionCodes)(int)server.Send(path, body)["RESULT"]}");

    /// <summary>What somebody was told, who may be another player.</summary>
    /// <param name="keys">What of it is worth reading; none: all that belongs to the answer.</param>
    public void Hear(string what, JsonData answer, params string[] keys) =>
        Note(what, [.. (keys.Length > 0 ? keys : [.. answer.Keys.Except(_envelope).Order(StringComparer.Ordinal)]).SelectMany(key => LinesOf(key, answer[key]))]);

    public void Read(string what, object record) => Note(what, [.. LinesOf("", JsonMapper.ToObject(JsonMapper.ToJson(record)))]);

    /// <summary>What has changed of the player since the last note.</summary>
    public void Note(string what, params IEnumerable<(string Path, string Value)> told)
    {
        var kept = Kept();
        _lines.Add(what);
        _lines.AddRange(told.Select(line => $"  {line.Path} {line.Value}"));
        if (server.Deeds is { Count: > 0 } deeds)
            _lines.Add($"  did {string.Join(", ", deeds.Select(one => $"{one.Deed} {one.Amount}{(one.Detail == 0 ? "" : $" of {one.Detail}")}"))}");
        _lines.AddRange(kept.Keys.Union(_kept.Keys).Order(StringComparer.Ordinal).Where(path => kept.GetValueOrDefault(path) != _kept.GetValueOrDefault(path))
            .Select(path => $"  kept {path} {kept.GetValueOrDefault(path, "nothing")}"));
        _kept = kept;
    }

    /// <summary>What was before the first note.</summary>
    public void Begin()
    {
        _ = server.Deeds;
        _kept = Kept();
    }

    /// <param name="name">Of the file, in a folder beside the test.</param>
    public void Compare(string name, [CallerFilePath] string test = "")
    {
        var file = Path.Combine(Path.GetDirectoryName(test)!, $"{name}.txt");
        if (Environment.GetEnvironmentVariable("CHOICES") == "learn")
            File.WriteAllLines(file, _lines);
        Assert.That(_lines, Is.EqualTo(File.ReadAllLines(file)));
    }

    Dictionary<string, string> Kept() =>
        server.Account.Home.Read("select name, data from records where member = $member", row => (Name: row.GetString(0), Data: row.GetString(1)), ("$member", server.Member))
            .Where(record => isKept(record.Name)).SelectMany(record => LinesOf(record.Name, JsonMapper.ToObject(record.Data))).ToDictionary(line => line.Path, line => line.Value);

    /// <summary>A line for each record. Of a long list the first one and the player; of a boxer who he is, and not what he has.</summary>
    IEnumerable<(string Path, string Value)> LinesOf(string path, JsonData? data)
    {
        if (data is { IsArray: true })
            return LinesOfRows(path, [.. data]);
        if (data is not { IsObject: true })
            return TextOf(data) is { Length: > 0 } text ? [(path, text)] : [];

        var members = data.Keys.Where(key => !char.IsDigit(key[0])).Order(StringComparer.Ordinal)
            .ToLookup(key => data[key] is { IsObject: true } or { IsArray: true }, key => (Key: key, Value: data[key]));
        var plain = string.Join(", ", members[false].Select(one => (one.Key, Text: TextOf(one.Value))).Where(one => one.Text.Length > 0).Select(one => $"{one.Key} {one.Text}"));
        return (data.ContainsKey("PRESET_DATA") ? [] : members[true].SelectMany(one => LinesOf($"{path}.{one.Key}", one.Value))).Prepend((path, plain)).Where(line => line.Item2.Length > 0);
    }

    IEnumerable<(string Path, string Value)> LinesOfRows(string path, List<JsonData?> rows)
    {
        if (rows.Exists(row => row is { IsObject: true }))
            return rows.Index().Where(row => row.Index == 0 || rows.Count <= 9 || IsHe(row.Item)).SelectMany(row => LinesOf($"{path}[{row.Index}]", row.Item)).Prepend((path, $"{rows.Count}"));
        return rows.TrueForAll(row => TextOf(row).Length == 0) ? [] : [(path, $"{rows.Count}: {string.Join(' ', rows.Take(9).Select(row => row?.ToJson()))}")];

        bool IsHe(JsonData? row) => row is { IsObject: true } && row.Keys.Any(key => key.StartsWith("MEMBER", StringComparison.OrdinalIgnoreCase) && $"{row[key]}" == $"{server.Member}");
    }

    /// <summary>Empty for nothing.</summary>
    static string TextOf(JsonData? data)
    {
        const long FirstMoment = 10_000_000_000_000_000;
        var text = data?.ToJson().Trim('"') ?? "";
        if (long.TryParse(text, CultureInfo.InvariantCulture, out var ticks) && ticks > FirstMoment)
            return new DateTime(ticks).ToString("yyyy-MM-ddTHH:mm:ss", CultureInfo.InvariantCulture);
        return text is "0" or "false" or "null" or "0.0" ? "" : Document().IsMatch(text) ? "a document" : text.Length > 60 ? "a long text" : text;
    }

    [GeneratedRegex("^(/documents/)?\\d+-[0-9a-f]+$")]
    private static partial Regex Document();
}
