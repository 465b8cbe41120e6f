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

    public sealed record Fought(string Style, int Tier, int Mind, bool Wins, bool IsKnockOut, float Seconds, long Own, long Other, Dictionary<string, Moments.Tally> Moments);

    sealed record Match(string Style, int Tier, int Time, int Seed);

    /// <param name="percent">Of his star points have the others: 112 for the promoter's. 0 for those whom the search finds.</param>
    public static async Task<int> Tell(string styles, int times, string tiers, int percent)
    {
        var matches = Matches(styles, times, tiers);
        var bouts = await Helpers.Ask<Fought>(matches.Count, "--league", styles, $"{times}", tiers, $"{percent}");
        foreach (var style in bouts.GroupBy(bout => bout.Style))
        {
            Console.WriteLine($"{style.Key}: {Percent(style, bout => bout.Wins)}%; by the other's mind: "
                + string.Join(", ", style.GroupBy(bout => bout.Mind).OrderBy(mind => mind.Key).Select(mind => $"{mind.Key} {Percent(mind, bout => bout.Wins)}%")));
            Console.WriteLine("tier   won  by knock-out  seconds   power, other's");
            foreach (var tier in style.GroupBy(bout => bout.Tier).OrderBy(tier => tier.Key))
                Console.WriteLine($"{tier.Key,4} {Percent(tier, bout => bout.Wins),4}% {Percent(tier, bout => bout.IsKnockOut),12}% "
                    + $"{tier.Average(bout => bout.Seconds),8:0} {tier.Average(bout => bout.Own),8:0}, {tier.Average(bout => bout.Other):0}");
        }
        if (!styles.Contains(','))
            Moments.Tell(bouts.Select(bout => bout.Moments));
        return bouts.Count == matches.Count ? 0 : 1;
    }

    static List<Match> Matches(string styles, int times, string tiers) =>
    [
        .. from style in styles.Split(',')
           from time in Enumerable.Range(0, times)
           from tier in tiers.Split(',').Select(int.Parse)
           select new Match(style, tier, time, 10 * time + tier),
    ];

    static string Percent(IEnumerable<Fought> bouts, Func<Fought, bool> which) => $"{100 * bouts.Average(bout => which(bout) ? 1 : 0):0}";

    /// <summary>Each <paramref name="of"/>th of the bouts. The player is one of the people too, led by somebody else's fingers.</summary>
    public static void Play(string folder, int share, int of, string styles, int times, string tiers, int percent)
    {
        Helpers.LoadTables(folder);
        var home = Directory.CreateTempSubdirectory("league-bouts");
        for (var moment = 0; moment < Weeks; moment++)
        {
            using var server = new GameServer(new(home.FullName, Seed: 1), new Day(FirstDay + moment * Between));
            foreach (var match in Matches(styles, times, tiers).Where((_, n) => n % of == share).Where(match => match.Time % Weeks == moment))
            {
                var (tier, seed, time) = (TierTable.Instance.GetTierData(match.Tier)!, match.Seed, match.Time / Weeks);

                // All of the tier, from its first to its last star points.
                var score = tier.TierTrophy + (Math.Min(tier.TierMaxTrophy, 8000) - tier.TierTrophy) * time / Math.Max(1, times / Weeks);
                var twin = server.Accounts.People.Near(score, Choice)[0].Number;
                var others = server.Accounts.People.Near(percent > 0 ? score * percent / 100 : LeagueMatches.EqualsOf(score), Choice).FindAll(person => person.Number != twin);
                var (own, other) = (PlayerOf(server.Accounts, score), server.Accounts.Find(others[(time + moment) % others.Count].Number)!.ToOpponent());
                var player = Fingers.Of(match.Style, seed);
                var mind = AiOf(score, time + moment);
                var moments = new Moments();
                var (power, otherPower, habits) = (0L, 0L, server.Accounts.Find(other.MemberIdx)!.Get<GamePlayData>());
                var it = BoutRun.Play(folder, seed, Corner.Of(own, 0), Corner.Of(other, mind), watch: () =>
                {
                    if (power == 0)
                    {
                        AiManager.instance.FindAgent(GameManager.enemy)?.Set(habits);
                        (power, otherPower) = (UIStatsPopup.GetPowerOf(GameManager.player), UIStatsPopup.GetPowerOf(GameManager.enemy));
                    }
                    moments.Watch();
                    player.Frame();
                });
                Helpers.Answer(new Fought(match.Style, match.Tier, mind, it.PlayerWins, it.IsKnockOut, it.Seconds, power, otherPower, moments.All));
            }
        }
        home.Delete(recursive: true);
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

    internal sealed class Day(DateTime now) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => now;
    }

    internal static int AiOf(int score, int time) => AiTable.Instance.GetGradeData(score) is { } grade ? grade.min + time % (grade.max + 1 - grade.min) : 0;
}
