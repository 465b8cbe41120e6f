namespace Server;

/// <summary>
/// Accounts of older versions kept what was paid for and not fought yet with each kind of match. It comes into the common book before anything else
/// happens to the player.
/// </summary>
public sealed class OldAdvances : IHappens
{
    public DateTime Next(Account account) => account.Get<KnockoutRun>().Paid > 0
        || account.Get<RivalRun>() is { IsPaid: true } or { Waiting: > 0 } or { WasPaid: true } or { WasWaiting: > 0 }
        || account.Get<TagRuns>() is { Left.Count: > 0 } or { Tried.Count: > 0 } ? DateTime.MinValue : DateTime.MaxValue;

    public void Happen(Account account, DateTime due)
    {
        var (knockout, rival, tag) = (account.Change<KnockoutRun>(), account.Change<RivalRun>(), account.Change<TagRuns>());
        account.SetAside(MatchType.KNOCKOUT, Calendar.Of(SeasonKind.Knockout, knockout.Week), Diamonds(knockout.Paid), Knockouts.PaidRun);

        // What the match that runs has used comes back if it never happened.
        if (account.Get<RunningMatch>().Kind == MatchType.RIVAL_LEAGUE)
        {
            Take(account, rival.Season, rival.WasPaid, rival.WasWaiting);
            account.UseAdvances(MatchType.RIVAL_LEAGUE, rival.Season);
        }
        Take(account, rival.Season, rival.IsPaid, rival.Waiting);

        if (account.Get<RunningMatch>() is { Kind: MatchType.TAGMATCH } run)
        {
            tag.Tried.ForEach(box => TagMatches.SetAside(account, box));
            account.UseAdvances(MatchType.TAGMATCH, (int)run.Opponent);
        }
        tag.Left.ForEach(box => TagMatches.SetAside(account, box));

        (knockout.Paid, rival.IsPaid, rival.Waiting, rival.WasPaid, rival.WasWaiting, tag.Left, tag.Tried) = (0, false, 0, false, 0, [], []);
    }

    static void Take(Account account, int rivalSeason, bool isCyclePaid, int matches)
    {
        var season = Calendar.Of(SeasonKind.Rival, rivalSeason);
        if (isCyclePaid)
            account.SetAside(MatchType.RIVAL_LEAGUE, season, RivalMatches.CyclePrice, RivalMatches.PaidCycle);
        account.SetAside(MatchType.RIVAL_LEAGUE, season, Diamonds(matches), RivalMatches.PaidMatch);
    }

    static RewardItem Diamonds(int amount) => new(RewardTypes.REWARD_CASH, 0, amount);
}
