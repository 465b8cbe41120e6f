namespace Server.Features.Matches;

/// <summary>
/// A match ends once, whenever and however often its result comes: the player's program keeps it until it is answered, through a dead line, a restart
/// and a night.
/// </summary>
static class MatchResults
{
    static readonly string[] _currencies =
        [RewardTypes.REWARD_GOLD, RewardTypes.REWARD_CASH, RewardTypes.REWARD_SCOIN, RewardTypes.REWARD_FRIEND_POINT, RewardTypes.REWARD_GYM_POINT];

    /// <summary>
    /// When a result counts. Whoever fought in time and could not tell until the next day, week or season has fought in the old one, if nothing has
    /// happened to him since.
    /// </summary>
    public static DateTime TimeOf(Request request)
    {
        var latest = request.Account.Get<RunningMatch>() is { Kind: not null } match ? match.Start + MatchesOfAccounts.LongestMatch : request.Now;
        return latest < request.Now && request.Account.Get<LastVisit>().Seen <= latest ? latest : request.Now;
    }

    /// <summary>Ends the match, unless this very result has ended it before, and tells what it brought.</summary>
    public static void Take(Request request, Handler end)
    {
        var (account, key) = (request.Account, request.Get("RESULT_KEY", ""));
        request.Require(key.Length <= 40, "No result has such a long key");
        if (key.Length == 0 || key != account.Get<LastResult>().Key)
        {
            var before = Count(account);
            end(request);
            (account.Change<LastResult>().Key, account.Change<LastResult>().Yield) = (key, YieldSince(before, account));
        }
        request.Tell("MATCH_YIELD", account.Get<LastResult>().Yield);
    }

    static MatchYield YieldSince(Belongings before, Account account)
    {
        var now = Count(account);
        return new()
        {
            Experience = now.Experience - before.Experience, StarPoints = now.StarPoints - before.StarPoints,
            Rewards = [.. from thing in now.Things
                          let more = thing.Value - before.Things.GetValueOrDefault(thing.Key)
                          where more > 0
                          select new RewardItem(thing.Key.Type, thing.Key.Id, (int)Math.Min(more, int.MaxValue))],
        };
    }

    static Belongings Count(Account account)
    {
        var (profile, bag) = (account.Get<ProfileData>(), account.Get<Bag>());
        var things = _currencies.ToDictionary(type => (type, 0), account.Holds);
        foreach (var (thing, count) in bag.Items.Select(item => ((RewardTypes.REWARD_ITEM, item.id), item.ItemValue))
                     .Concat(bag.Gear.Select(gear => ((RewardTypes.REWARD_ITEM, gear.id), 1)))
                     .Concat(account.Get<PlayerTimeBox>().GetTimeBoxList().Where(box => box.box_id != 0).Select(box => ((RewardTypes.REWARD_BOX, box.box_id), 1))))
            things[thing] = things.GetValueOrDefault(thing) + count;
        return new(profile.Exp + Enumerable.Range(2, Math.Max(0, profile.Level - 1)).Sum(level => LevelTable.Instance[(short)level]?.requireExp ?? 0), profile.Score, things);
    }

    sealed record Belongings(long Experience, long StarPoints, Dictionary<(string Type, int Id), long> Things);
}

/// <summary>How the player's last match ended, for when its answer gets lost and his program ends before he asks again.</summary>
public sealed class LastResult
{
    /// <summary>As his program calls it; empty for one that keeps nothing.</summary>
    [JsonAttrib] public string Key { get; set; } = "";

    [JsonAttrib] public MatchYield Yield { get; set; } = new();
}
