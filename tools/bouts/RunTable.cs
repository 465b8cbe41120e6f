using Engine;
using Game.Features.Matches.Knockout;
using Server;

namespace Bouts;

/// <summary>How far players come in a run of the knock-out with three boxers, whose wounds stay, and what a tag match is worth to them.</summary>
static class RunTable
{
    /// <summary>What the other boxers of a player are worth beside the first.</summary>
    static readonly double[] _team = [1, 0.6, 0.55];

    static readonly DateTime Today = new(2027, 1, 5, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>The tag match of two.</summary>
    const int Two = 1;

    /// <param name="Blows">What they are worth of the score, in a tag match.</param>
    public sealed record Run(string Style, int Points, bool IsTag, int Beaten, int Score, float Minutes,
        int Blows = 0, int Dodges = 0, int Health = 0, Dictionary<string, Moments.Tally>? Moves = null);

    sealed record Plan(string Style, int Points, int Seed, bool IsTag);

    public static async Task<int> Tell(string kind, string styles, int times, string points)
    {
        var plans = Plans(kind, styles, times, points);
        var all = await Helpers.Ask<Run>(plans.Count, kind, styles, $"{times}", points);
        Console.WriteLine("style           points   beaten, least to most    score  minutes   blows  dodges  health");
        foreach (var group in all.GroupBy(run => (run.Style, run.Points)).OrderBy(group => group.Key))
            Console.WriteLine($"{group.Key.Style,-16}{group.Key.Points,6}{group.Average(run => run.Beaten),9:0.0}, {group.Min(run => run.Beaten),2} to {group.Max(run => run.Beaten),2}"
                + $"{group.Average(run => run.Score),16:0}{group.Average(run => run.Minutes),9:0.0}"
                + $"{group.Average(run => run.Blows),8:0}{group.Average(run => run.Dodges),8:0}{group.Average(run => run.Health),8:0}");
        if (!styles.Contains(','))
            Moments.Tell(all.Select(run => run.Moves).OfType<Dictionary<string, Moments.Tally>>());
        return all.Count == plans.Count ? 0 : 1;
    }

    /// <summary>Each <paramref name="of"/>th of the runs.</summary>
    public static void Play(string folder, int share, int of, string kind, string styles, int times, string points)
    {
        Helpers.LoadTables(folder);
        foreach (var plan in Plans(kind, styles, times, points).Where((_, n) => n % of == share))
            Helpers.Answer(plan.IsTag ? PlayTag(folder, plan) : PlayRun(folder, plan));
    }

    /// <summary>One opponent after another, each stronger; whoever falls is followed by the next of three.</summary>
    static Run PlayRun(string folder, Plan plan)
    {
        var home = Directory.CreateTempSubdirectory("runs");
        using var server = new GameServer(new(home.FullName, Seed: 1), new LeagueTable.Day(Today));
        var team = _team.Select((worth, n) => LeagueTable.PlayerOf(server.Accounts, plan.Points, plan.Seed + n, worth)).ToList();
        var (beaten, boxer, health, left, seconds) = (0, 0, 100, 100, 0f);
        while (boxer < team.Count && beaten < (int)ConstantTable.Instance[ConstantsType.KnockoutOppoGroupCount])
        {
            var score = plan.Points * KnockOutGameTable.Instance.GetKoutData(beaten + 1)!.Trophy / 100;
            var other = server.Accounts.Find(server.Accounts.People.Near(score, 6)[plan.Seed % 6].Number)!.ToOpponent();
            var (fingers, own, his, back) = (Fingers.Of(plan.Style, plan.Seed), 1f, 1f, 0f);
            var corners = (Corner.Of(team[boxer], 0) with { Health = health }, Corner.Of(other, LeagueTable.AiOf(score, plan.Seed)) with { Health = left });
            var it = BoutRun.Play(folder, () => corners, 100 * plan.Seed + beaten + boxer, rules: MatchRules.Of(Rules.Match.MatchType.KNOCKOUT), watch: () =>
            {
                fingers.Frame();
                if (GameManager.playing)
                    (own, his, back) = (Share(GameManager.player!), Share(GameManager.enemy!), KnockoutManager.GetDPRecovery(GameManager.player!) / GameManager.player!.maxHP);
            });
            seconds += it.Seconds;
            if (it.PlayerWins)
                (beaten, health, left) = (beaten + 1, (int)Math.Clamp(100 * (own + back), 1, 100), 100);
            else
                (boxer, health, left) = (boxer + 1, 100, (int)Math.Clamp(100 * his, 1, 100));
        }
        home.Delete(recursive: true);
        return new(plan.Style, plan.Points, false, beaten, 50 * beaten * (beaten + 1), seconds / 60);

        static float Share(Character boxer) => boxer.curDP / boxer.maxHP;
    }

    /// <summary>Who has done well begins further up the next time: three runs, of which the best counts.</summary>
    static Run PlayTag(string folder, Plan plan)
    {
        var best = PlayTag(folder, plan, 0);
        for (var again = 0; again < 2 && PlayTag(folder, plan, best.Score) is var next && next.Score > best.Score; again++)
            best = next;
        return best;
    }

    static Run PlayTag(string folder, Plan plan, int score)
    {
        using var loop = BoutStage.OpenRing(new() { contentFolder = folder, seed = plan.Seed, hasWindow = false, utcStart = Today });

        var strength = People.LevelOfStarPoints(plan.Points);
        var team = RealAccounts.Team("", plan.Seed, strength, _team[1..2]);
        var (first, points) = (TagMatchTable.Instance.GetBotOrder(Two, score), TagMatchTable.Instance.GetBotAddScore(Two, score));
        var bout = TagBout.Open(team.Count > 0 ? team : TagBout.TeamOf((int)strength, (int)(strength * _team[1])), first);
        var (fingers, moments, record) = (Fingers.Of(plan.Style, plan.Seed), new Moments(), (TagMatchAnalytics?)null);
        bout.onDecided = it => record = it;
        BoutRun.Follow(loop, bout, $"{plan}", () => record != null, () =>
        {
            moments.Watch();
            fingers.Frame();
        });
        var (blows, dodges, health) = (record!.BASIC_ATTACK_HIT_SCORE, record.EVASION_SCORE, record.HP_SCORE);
        return new(plan.Style, plan.Points, true, first - 1 + bout.Beaten, points + blows + dodges + health + record.GAME_TIME_SCORE, record.PlayedRoundTime / 60f, blows, dodges, health, moments.All);
    }

    static List<Plan> Plans(string kind, string styles, int times, string points) =>
        [.. from style in styles.Split(',') from score in points.Split(',').Select(int.Parse) from seed in Enumerable.Range(1, times) select new Plan(style, score, seed, kind == "--tag")];
}
