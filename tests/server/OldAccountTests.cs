using System.Text.Json.Nodes;

namespace Server.Tests;

/// <summary>
/// The account of somebody who played thirty days in December 2026 (of long lists the first entries). Its records are kept under the names of their
/// classes and members: whatever is renamed or taken away begins anew for all players.
/// </summary>
public sealed class OldAccountTests
{
    static readonly JsonObject _records = JsonNode.Parse(File.ReadAllText(Path.Combine(TestContext.CurrentContext.TestDirectory, "account.json")))!.AsObject();

    static readonly ILookup<string, Type> _types = new[] { typeof(GameServer), typeof(ProfileData) }
        .SelectMany(one => one.Assembly.GetTypes()).Where(type => type is { IsClass: true, IsAbstract: false }).ToLookup(type => type.Name);

    static IEnumerable<string> Names => _records.Select(record => record.Key);

    [TestCaseSource(nameof(Names))]
    public void ItIsReadWhole(string name)
    {
        Assert.That(_types[name], Is.Not.Empty, "no class has this name any more, so nobody finds the record");

        var old = _records[name]!;
        var lost = _types[name].Select(type => FindLoss(old, JsonNode.Parse(JsonMapper.ToJson(JsonMapper.ToObject(old.ToJsonString(), type)!)), name)).ToList();
        Assert.That(lost, Has.Some.Null, "this was kept, and is not read");
    }

    /// <summary>The way to the first value that did not come back; none when all did.</summary>
    static string? FindLoss(JsonNode? old, JsonNode? now, string way) => (old, now) switch
    {
        (JsonObject was, JsonObject has) => was.Select(member => FindLoss(member.Value, has[member.Key], $"{way}.{member.Key}")).FirstOrDefault(loss => loss != null),
        (JsonArray was, JsonArray has) when was.Count == has.Count => was.Select((entry, i) => FindLoss(entry, has[i], $"{way}[{i}]")).FirstOrDefault(loss => loss != null),
        _ => JsonNode.DeepEquals(old, now) || now == null && IsNothing(old) ? null : $"{way}: {old?.ToJsonString()} became {now?.ToJsonString()}",
    };

    /// <summary>A member that has gone and never held anything is no loss.</summary>
    static bool IsNothing(JsonNode? value) => value switch
    {
        JsonObject members => members.All(member => IsNothing(member.Value)),
        JsonArray entries => entries.Count == 0,
        _ => value?.ToJsonString() is null or "0" or "0.0" or "false" or "\"\"" or "null",
    };
}
