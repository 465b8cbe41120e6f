namespace Server.Features.Matches.Social;

/// <summary>Now and then a friend comes for a bout while the player is away. It is fought as challenges are, and costs nobody anything.</summary>
public sealed class FriendVisits : IHappens
{
    /// <summary>From when the player was here to the next visit. One friend comes at most before he is back.</summary>
    internal static readonly TimeSpan Rest = TimeSpan.FromHours(9);

    public DateTime Next(Account account)
    {
        var log = account.Get<FriendlyMatchLog>();
        if (log.Guest is not { } guest)
            return account.Get<FriendBook>().Friends.Exists(friend => People.IsOne(friend.MemberIdx)) && log.NextVisit.Ticks > 0 ? log.NextVisit : DateTime.MaxValue;

        var ring = account.Home.Ring;
        ring.Ask(NameOf(account, guest), () => account.Home.FindGuest(guest.Challenger) is not { } friend ? null : new()
        {
            Player = account.ToOpponent(), Enemy = friend, Seed = guest.Seed, PlayerRanks = Defence.RanksOf(account),
        });
        return ring.IsDone(NameOf(account, guest)) ? guest.Date : DateTime.MaxValue;
    }

    public void Happen(Account account, DateTime due)
    {
        var log = account.Change<FriendlyMatchLog>();
        if (log.Guest is { } guest)
        {
            log.Guest = null;
            if (account.Home.Ring.Take(NameOf(account, guest)) is not { } bout || account.Home.Find(guest.Challenger) is not { } friend)
                return;
            log.Add(FriendlyMatches.Entry(account, friend, bout.PlayerWins, eFriendlyMatchAttackType.DEFENSE, bout.PlayedRoundTime,
                bout.Replay is { } record ? account.Home.KeepReplay(JsonMapper.ToJson(record)) : "", guest.Date));
            FriendlyMatches.NoteVisit(account, bout.PlayerWins);
            return;
        }

        log.NextVisit = default;
        if (account.Home.Ring.IsOpen)
            log.Guest = new()
            {
                Challenger = Chance.Pick(account.Get<FriendBook>().Friends.FindAll(friend => People.IsOne(friend.MemberIdx))).MemberIdx, Date = due, Seed = Chance.Next(1, int.MaxValue),
            };
    }

    static string NameOf(Account account, Visit visit) => $"friend/{account.Get<ProfileData>().MemberIdx}/{visit.Seed}";
}
