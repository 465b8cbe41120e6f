namespace Server.Features.Matches.Master;

/// <summary>Whoever attacked well has to defend: on each day of the final, two others of the five come to a player's defenders.</summary>
public sealed class MasterGuests : IHappens
{
    static readonly TimeSpan Hour = TimeSpan.FromHours(12);

    public DateTime Next(Account account)
    {
        if (account.Get<MasterRun>() is not { IsIn: true } run)
            return DateTime.MaxValue;

        var season = MasterDays.Season(run.Season);
        var next = season.StartOf(eMasterLeagueState.FINAL_PLAY).AddDays(run.GuestDays) + Hour;
        return next < season.End ? next : DateTime.MaxValue;
    }

    public void Happen(Account account, DateTime due)
    {
        var run = account.Change<MasterRun>();
        run.GuestDays++;
        var cup = MasterCup.Of(account.Home, MasterDays.Season(run.Season), run.Band);
        if (!cup.Finalists.Contains(account.MemberIdx))
            return;

        foreach (var (place, guest) in cup.MetBy(account.MemberIdx, due).Except(cup.MetBy(account.MemberIdx, due.AddDays(-1))).Index())
        {
            var visit = new Visit { Challenger = guest, Date = due, Seed = Chance.Next(1, int.MaxValue), Place = place + 1 };
            account.Change<ChallengeLog>().Visits.Add(visit);
            Server.Defence.Ask(account, visit);
        }
    }

    /// <summary>The bout stands in the player's log, and everybody can watch it. Nothing is taken from him but his record.</summary>
    internal static void Add(Account account, Account challenger, Visit visit, RingResult? bout)
    {
        var isHeld = Server.Defence.IsHeld(account, visit, bout);
        var film = bout?.Replay is { } record ? account.Home.Documents.Put(JsonMapper.ToJson(record), MasterCup.DaysOfBouts) : "";
        account.Change<ChallengeLog>().Add(new()
        {
            MODE_TYPE = eModeType.MASTER_MODE, MATCH_TYPE = eMatchType.DEFEND_MATCH, WIN = isHeld, PLAYED_ROUND_TIME = (short)(bout?.PlayedRoundTime ?? 0), IS_REVENGED = true, Replay_Url = film,
        }, challenger.AsPerson(), visit.Date);

        // The season may have ended before he heard of it.
        var cup = account.Home.ChangeWorld<MasterCups>().All.Find(one => one.Days.Start <= visit.Date && visit.Date < one.Days.End && one.Finalists.Contains(account.MemberIdx));
        if (cup?.Players.Find(one => one.Member == account.MemberIdx) is not { } player)
            return;

        player.Defended(isHeld);
        if (film.Length > 0 && cup.FindBout(account.MemberIdx, visit.Challenger) == null)
            cup.Bouts.Add(new() { One = account.MemberIdx, Other = visit.Challenger, IsWon = isHeld, Replay = film });
    }
}
