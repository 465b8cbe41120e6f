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

    /// <summary>Older versions kept with each kind of match what was paid for it ahead. What the match that runs has used comes back with that.</summary>
    [Test]
    public void WhatItHasPaidForAheadComesBack([Values] bool isRunning)
    {
        (ConstantTable.Items[ConstantsType.RivalGameModeOneCycleResetTicketItemID], ConstantTable.Items[ConstantsType.RivalGameModeOneCycleResetTicketCostValue],
            ConstantTable.Items[ConstantsType.TagMatchRetryPrice]) = (TestTables.PlasterItem, 1, 40);
        using var server = new TestServer();
        server.Begin();
        var (now, account) = (server.Account.Now, server.Account);
        var (knockout, rival, tag) = (account.Change<KnockoutRun>(), account.Change<RivalRun>(), account.Change<TagRuns>());
        (knockout.Week, knockout.Paid) = (Calendar.At(SeasonKind.Knockout, now).Number, 20);
        (rival.Season, rival.IsPaid, rival.Waiting) = (Calendar.At(SeasonKind.Rival, now).Number, !isRunning, isRunning ? 0 : 30);
        (rival.WasPaid, rival.WasWaiting) = (isRunning, isRunning ? 30 : 0);
        tag.Left = [new() { season_id = 2 * Calendar.At(SeasonKind.Tag, now).Number, package_id = TestTables.Small }];
        if (isRunning)
            account.Begin(MatchType.RIVAL_LEAGUE, 1);

        server.Now += TimeSpan.FromDays(15);
        server.Login();
        server.Send("Game/requestGameData");

        var letters = server.Account.Get<LetterBox>().Letters.ToLookup(letter => letter.MailContent, letter => letter.RewardItemValue);
        Assert.That(new[] { "Mail_Knockout_Retry", "Mail_RivalTicket", "Mail_RivalMatch", "Mail_TagMatch_Retry" }.Select(key => letters[key].Sum()), Is.EqualTo([20, 1, 30, 40]));
        Assert.That(letters["Mail_TagMatch"], Is.Not.Empty, "the box that he left for another try");
    }

    /// <summary>An older program kept the regulars of the gym as players.</summary>
    [Test]
    public void ItsFriendsInTheGymAreFoundAgain()
    {
        using var store = new AccountStore(":memory:");
        var (player, regular, friend) = store.InTransaction(() => (store.Create(), store.Create(), store.Create()));
        store.InTransaction(() =>
        {
            store.Claim("name", "Anna", player);
            store.Claim("computer", "3", regular);
            foreach (var one in new[] { regular, friend })
            {
                player.Change<FriendBook>().Befriend(one.MemberIdx);
                player.Change<ChallengeLog>().Matches.Add(new() { TARGET_MEMBER_IDX = one.MemberIdx });
            }
            return true;
        });

        OldRegulars.Replace(store, Task.CompletedTask);

        long[] expected = [People.Regular(3), friend.MemberIdx];
        Assert.That(player.Get<FriendBook>().Friends.ConvertAll(one => one.MemberIdx), Is.EqualTo(expected));
        Assert.That(player.Get<ChallengeLog>().Matches.ConvertAll(match => match.TARGET_MEMBER_IDX), Is.EqualTo(expected));
        Assert.That((store.Find(regular.MemberIdx), store.Find(friend.MemberIdx)), Is.EqualTo((default(Account), friend)));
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
