namespace Server.Features.Clans;

/// <summary>
/// A day of giving in a clan. Whom nobody plays gives once, at an hour of his own. Together they stop a little below the last box that they can
/// fill, so that a player's gift opens it; without one they open it themselves late in the evening.
/// </summary>
/// <param name="people">Members whom nobody plays. Nobody gives anything before he came.</param>
/// <param name="gifts">Of players on that day, and those of others that were written down.</param>
sealed class GivingDay(IEnumerable<ClanMember> people, DateTime day, IReadOnlyList<ClanGift> gifts)
{
    /// <summary>The hour after which nobody waits for a player.</summary>
    const double Evening = 22, LastHour = 21;

    /// <summary>How far below the box they stop, as a share of its points.</summary>
    const double LeastGap = 0.05, Gap = 0.05;

    /// <summary>Points that the weakest of all gives on a usual day, and how much more the strongest gives.</summary>
    const double Least = 70, More = 240;

    readonly List<ClanGift> _written = [.. gifts.Where(gift => People.IsOne(gift.Member))];

    readonly List<ClanGift> _plans =
    [
        .. from member in people
           let number = member.Number
           let today = day.Ticks / TimeSpan.TicksPerDay
           let when = day.AddHours(LastHour * Nature.Share(number, 7 + today))
           where when >= member.Joined && !gifts.Any(gift => gift.Member == number)
           select new ClanGift { Member = number, Points = (int)(MeanOf(number) * (0.4 + 1.2 * Nature.Share(number, today))), When = when },
    ];

    /// <summary>What somebody gives on a usual day.</summary>
    public static double MeanOf(long person) => Least + More * People.IndexOf(person) / People.Count;

    /// <summary>All that was given by a moment, in its order.</summary>
    public List<ClanGift> Until(DateTime moment)
    {
        var table = ClanRewardTable.Instance;
        var box = table.GetMaxDonationTotalPoint(table.GetDonationLevel(_plans.Concat(_written).Sum(plan => (long)plan.Points)));
        var stop = (long)(box * (1 - LeastGap - Gap * Nature.Share(_plans.Count + _written.Count, day.Ticks)));
        var (given, waiting, sum) = (new List<ClanGift>(), new Queue<ClanGift>(), 0L);
        foreach (var gift in _plans.Concat(gifts).OrderBy(gift => gift.When).ToList())
        {
            if (gift.When > moment)
                break;
            if (sum < box && sum + gift.Points > stop && !gifts.Contains(gift))
                waiting.Enqueue(gift);
            else
                Give(gift);

            // The box is open: nobody has to wait any more.
            if (sum >= box)
                while (waiting.TryDequeue(out var next))
                    Give(new() { Member = next.Member, Points = next.Points, When = gift.When });
        }

        if (moment >= day.AddHours(Evening))
            while (waiting.TryDequeue(out var late))
                Give(new() { Member = late.Member, Points = late.Points, When = day.AddHours(Evening) });
        return given;

        void Give(ClanGift gift)
        {
            given.Add(gift);
            sum += gift.Points;
        }
    }
}

/// <summary>What a member gave.</summary>
public sealed class ClanGift
{
    [JsonAttrib] public long Member { get; set; }
    [JsonAttrib] public int Points { get; set; }
    [JsonAttrib] public DateTime When { get; set; }
}
