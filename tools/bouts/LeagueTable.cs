using Server;
using Server.Features.Matches;

namespace Bouts;

/// <summary>How a player fares in each tier of the league against those whom the search finds.</summary>
static class LeagueTable
{
    /// <summary>As many as the search chooses from.</summary>
    const int Choice = 12;

    /// <summary>People win, lose and grow with the weeks, so the bouts are spread over half a year.</summary>
    const int Weeks = 8;

    static readonly TimeSpan Between = TimeSpan.FromDays(24);
    static readonly DateTime FirstDay = new(2027, 1, 5, 12, 0, 0, DateTimeKind.Utc);

    public sealed record Fought(string Style, int Tier, int Mind, bool Wins, bool IsKnockOut, float Seconds, float Luckiest, long Own, long Other, Dictionary<string, Moments.Tally> Moments);

    sealed record Match(string Style, int Tier, int Time, int Seed)
    {
        public int Moment => Time % Weeks;
    }

    /// <param name="percent">Of his star points have the others: 112 for the promoter's. 0 for those whom the search finds.</param>
    public static int Fight(Styles styles, int times, List<int> tiers, int percent)
    {
        using var world = new World();
        return Helpers.Fight(
            [.. from style in styles.All from time in Enumerable.Range(0, times) from tier in tiers select new Match(style, tier, time, 10 * time + tier)],
            match => Play(match, times, percent, world.On(FirstDay + match.Moment * Between)), bouts => Tell(styles, bouts), together: match => match.Moment);
    }

    static void Tell(Styles styles, List<Fought> bouts)
    {
        foreach (var style in bouts.GroupBy(bout => bout.Style))
        {
            Console.WriteLine($"{style.Key}: {Won(style)}%; by the other's mind: "
                + string.Join(", ", style.GroupBy(bout => bout.Mind).OrderBy(mind => mind.Key).Select(mind => $"{mind.Key} {Won(mind)}%")));
            Console.WriteLine("tier   won  knock-outs  seconds  luckiest hit   power, other's");
            foreach (var tier in style.GroupBy(bout => bout.Tier).OrderBy(tier => tier.Key))
                Console.WriteLine($"{tier.Key,4} {Won(tier),4}% {Figures.Percent(tier, bout => bout.IsKnockOut),10}% "
                    + $"{tier.Average(bout => bout.Seconds),8:0} {100 * tier.Average(bout => bout.Luckiest),11:0} % {tier.Average(bout => bout.Own),8:0}, {tier.Average(bout => bout.Other):0}");
        }
        if (styles.IsOne)
            Moments.Tell(bouts.Select(bout => bout.Moments));

        static string Won(IEnumerable<Fought> bouts) => Figures.Percent(bouts, bout => bout.Wins);
    }

    /// <summary>The player is one of the people too, led by somebody else's fingers.</summary>
    static Fought Play(Match match, int times, int percent, AccountStore accounts)
    {
        var (tier, time) = (TierTable.Instance.GetTierData(match.Tier)!, match.Time / Weeks);

        // All of the tier, from its first to its last star points.
        var score = tier.TierTrophy + (Math.Min(tier.TierMaxTrophy, 8000) - tier.TierTrophy) * time / Math.Max(1, times / Weeks);
        var twin = accounts.People.Near(score, Choice)[0].Number;
        var others = accounts.People.Near(percent > 0 ? score * percent / 100 : LeagueMatches.EqualsOf(score), Choice).FindAll(person => person.Number != twin);
        var (own, other) = (PlayerOf(accounts, score), accounts.Find(others[(time + match.Moment) % others.Count].Number)!.ToOpponent());
        var (player, mind, moments) = (Fingers.Of(match.Style, match.Seed), AiOf(score, time + match.Moment), new Moments());
        var (power, otherPower, habits) = (0L, 0L, accounts.Find(other.MemberIdx)!.Get<GamePlayData>());
        var it = BoutRun.Play(Helpers.Folder, match.Seed, Corner.Of(own, 0), Corner.Of(other, mind), watch: () =>
        {
            if (power == 0)
            {
                AiManager.instance.FindAgent(GameManager.enemy)?.Set(habits);
                (power, otherPower) = (UIStatsPopup.GetPowerOf(GameManager.player), UIStatsPopup.GetPowerOf(GameManager.enemy));
            }
            moments.Watch();
            player.Frame();
        });
        return new(match.Style, match.Tier, mind, it.PlayerWins, it.IsKnockOut, it.Seconds, moments.Luckiest, power, otherPower, moments.All);
    }

    /// <summary>A real account, or one of the people, as strong as players of his star points are.</summary>
    /// <param name="worth">Of his first boxer's strength: the others have less.</param>
    internal static MatchUserProfile PlayerOf(AccountStore accounts, int points, int which = 0, double worth = 1)
    {
        var strength = worth * People.LevelOfStarPoints(points);
        if (RealAccounts.Find(strength) is { } account)
            return account;
        var own = accounts.Find(accounts.People.Near(points, Choice)[which % Choice].Number)!.ToOpponent();
        Train(own, strength);
        return own;
    }

    /// <summary>Brings all his stats to a level, on average.</summary>
    static void Train(MatchUserProfile profile, double strength)
    {
        const int Trial = 100;
        var (without, with) = (Has(0), Has(Trial));
        Has((int)Math.Max(0, Math.Round(Trial * (strength - without) / (with - without))));

        double Has(int gym)
        {
            profile.CharacterStatData = new(gym);
            var owner = new BasePlayerDataBuilder(profile).Build()!;
            return (UIStatsPopup.GetUITotalValue(owner.StatSystem, owner.MainCharacterID) - 1800) / 150.0;
        }
    }

    internal static int AiOf(int score, int time) => AiTable.Instance.GetGradeData(score) is { } grade ? grade.min + time % (grade.max + 1 - grade.min) : 0;
}
