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
    public sealed record Run(
        string Style, int Points, int Beaten, int Score, float Minutes, Dictionary<string, Moments.Tally> Moves, int Blows = 0, int Dodges = 0, int Health = 0);

    sealed record Plan(string Style, int Points, int Seed);

    /// <param name="isTag">Two of them fight tag matches.</param>
    public static int Fight(bool isTag, Styles styles, int times, List<int> points)
    {
        using var world = new World();
        return Helpers.Fight(
            [.. from style in styles.All from score in points from seed in Enumerable.Range(1, times) select new Plan(style, score, seed)],
            plan => isTag ? PlayTag(plan) : PlayRun(plan, world.On(Today)), all => Tell(isTag, styles, all));
    }

    static void Tell(bool isTag, Styles styles, List<Run> all)
    {
        Console.WriteLine($"{styles.Cell("style")}points   beaten, least to most    score  minutes{(isTag ? "   blows  dodges  health" : "")}");
        foreach (var group in all.GroupBy(run => (run.Style, run.Points)))
            Console.WriteLine($"{styles.Cell(group.Key.Style)}{group.Key.Points,6}"
                + $"{group.Average(run => run.Beaten),9:0.0}, {group.Min(run => run.Beaten),2} to {group.Max(run => run.Beaten),2}"
                + $"{group.Average(run => run.Score),16:0}{group.Average(run => run.Minutes),9:0.0}"
                + (isTag ? $"{group.Average(run => run.Blows),8:0}{group.Average(run => run.Dodges),8:0}{group.Average(run => run.Health),8:0}" : ""));
        if (styles.IsOne)
            Moments.Tell(all.Select(run => run.Moves));
    }

    /// <summary>One opponent after another, each stronger; whoever falls is followed by the next of three.</summary>
    static Run PlayRun(Plan plan, AccountStore accounts)
    {
        var team = _team.Select((worth, n) => LeagueTable.PlayerOf(accounts, plan.Points, plan.Seed + n, worth)).ToList();
        var moves = new Dictionary<string, Moments.Tally>();
        var (beaten, boxer, health, left, seconds) = (0, 0, 100, 100, 0f);
        while (boxer < team.Count && beaten < (int)ConstantTable.Instance[ConstantsType.KnockoutOppoGroupCount])
        {
            var score = plan.Points * KnockOutGameTable.Instance.GetKoutData(beaten + 1)!.Trophy / 100;
            var other = accounts.Find(accounts.People.Near(score, 6)[plan.Seed % 6].Number)!.ToOpponent();
            var (fingers, moments, own, his, back) = (Fingers.Of(plan.Style, plan.Seed), new Moments(moves), 1f, 1f, 0f);
            var corners = (Corner.Of(team[boxer], 0) with { Health = health }, Corner.Of(other, LeagueTable.AiOf(score, plan.Seed)) with { Health = left });
            var it = BoutRun.Play(Helpers.Folder, () => corners, 100 * plan.Seed + beaten + boxer, rules: MatchRules.Of(Rules.Match.MatchType.KNOCKOUT), watch: () =>
            {
                moments.Watch();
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
        return new(plan.Style, plan.Points, beaten, 50 * beaten * (beaten + 1), seconds / 60, moves);

        static float Share(Character boxer) => boxer.curDP / boxer.maxHP;
    }

    /// <summary>Who has done well begins further up the next time: three runs, of which the best counts.</summary>
    static Run PlayTag(Plan plan)
    {
        var best = PlayTag(plan, 0);
        for (var again = 0; again < 2 && PlayTag(plan, best.Score) is var next && next.Score > best.Score; again++)
            best = next;
        return best;
    }

    static Run PlayTag(Plan plan, int score)
    {
        using var loop = BoutStage.OpenRing(new() { contentFolder = Helpers.Folder, seed = plan.Seed, hasWindow = false, utcStart = Today });

        var strength = People.LevelOfStarPoints(plan.Points);
        var team = RealAccounts.Team("", plan.Seed, strength, _team[1..2]);
        var (first, points) = (TagMatchTable.Instance.GetBotOrder(Two, score), TagMatchTable.Instance.GetBotAddScore(Two, score));
        var bout = TagBout.Open(team.Count > 0 ? team : TagBout.TeamOf(RealAccounts.LevelFor(strength), RealAccounts.LevelFor(strength * _team[1])), first);
        var (fingers, moments, record) = (Fingers.Of(plan.Style, plan.Seed), new Moments(), (TagMatchAnalytics?)null);
        bout.onDecided = it => record = it;
        BoutRun.Follow(loop, bout, $"{plan}", () => record != null, () =>
        {
            moments.Watch();
            fingers.Frame();
        });
        var (blows, dodges, health) = (record!.BASIC_ATTACK_HIT_SCORE, record.EVASION_SCORE, record.HP_SCORE);
        var sum = points + blows + dodges + health + record.GAME_TIME_SCORE;
        return new(plan.Style, plan.Points, first - 1 + bout.Beaten, sum, record.PlayedRoundTime / 60f, moments.All, blows, dodges, health);
    }
}
