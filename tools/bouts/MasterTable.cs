using Engine;
using Server;
using Server.Features.Matches.Master;

namespace Bouts;

/// <summary>How players of three months fare in the master league, with their best boxer, against those whom the server lets them attack.</summary>
static class MasterTable
{
    /// <summary>What tools/career aims at for such a player.</summary>
    const int Days = 84, Points = 4800;

    /// <summary>After four seasons their conditions come again, each with a preliminary and a final.</summary>
    const int Phases = 8;

    static readonly DateTime FirstDay = new(2027, 1, 5, 12, 0, 0, DateTimeKind.Utc);

    public sealed record Fought(string Style, int Phase, bool Wins, bool IsKnockOut, float Seconds, long Own, long Other);

    sealed record Plan(string Style, int Phase, int Target, int Time)
    {
        public int Seed => 1 + Phase + Phases * (Target + MasterCup.Hunted * Time);
    }

    /// <param name="targets">Of those who can be attacked, so many.</param>
    public static async Task<int> Tell(string styles, int times, int targets)
    {
        var count = Plans(styles, times, targets).Count;
        var all = await Helpers.Ask<Fought>(count, "--masters", styles, $"{times}", $"{targets}");
        Console.WriteLine("style           season  phase         won  by knock-out  seconds   power, other's");
        foreach (var group in all.GroupBy(bout => (bout.Style, bout.Phase)).OrderBy(group => group.Key))
            Print($"{group.Key.Style,-16}{1 + group.Key.Phase / 2,6}  {(group.Key.Phase % 2 == 0 ? "preliminary" : "final"),-11}", group);
        foreach (var group in all.GroupBy(bout => bout.Style))
            Print($"{group.Key,-16}   all  {$"{group.Count()} bouts",-11}", group);
        return all.Count == count ? 0 : 1;

        static void Print(string name, IEnumerable<Fought> bouts) =>
            Console.WriteLine($"{name}{100 * bouts.Average(bout => bout.Wins ? 1 : 0),5:0}%{100 * bouts.Average(bout => bout.IsKnockOut ? 1 : 0),13:0}%"
                + $"{bouts.Average(bout => bout.Seconds),9:0}{bouts.Average(bout => bout.Own),9:0}, {bouts.Average(bout => bout.Other):0}");
    }

    /// <summary>Each <paramref name="of"/>th of the bouts.</summary>
    public static void Play(string folder, int share, int of, string styles, int times, int targets)
    {
        Helpers.LoadTables(folder);
        foreach (var plans in Plans(styles, times, targets).Where((_, n) => n % of == share).GroupBy(plan => plan.Phase))
        {
            var season = MasterDays.Season(MasterDays.Season(FirstDay).Number + plans.Key / 2);
            var phase = plans.Key % 2 == 0 ? eMasterLeagueState.PRELIMINARY_PLAY : eMasterLeagueState.FINAL_PLAY;
            var now = season.StartOf(phase).AddHours(12);
            var home = Directory.CreateTempSubdirectory("masters");
            using (var server = new GameServer(new(home.FullName, Seed: 1), new LeagueTable.Day(now)))
            {
                server.Accounts.ChangeWorld<WorldTime>().Began = now.AddDays(-Days);
                foreach (var plan in plans)
                    Helpers.Answer(Play(folder, plan, server.Accounts, season, phase));
            }
            home.Delete(recursive: true);
        }
    }

    static Fought Play(string folder, Plan plan, AccountStore accounts, Season season, eMasterLeagueState phase)
    {
        var cup = MasterCup.Of(accounts, season, MasterCup.BandOf(Points));
        var target = (phase == eMasterLeagueState.FINAL_PLAY ? cup.Finalists : cup.Targets)[plan.Target];
        var defenders = accounts.DefendersOf(target);
        var own = LeagueTable.PlayerOf(accounts, Points, plan.Seed);

        using var loop = BoutStage.OpenRing(new() { contentFolder = folder, seed = plan.Seed, hasWindow = false, utcStart = accounts.Now });

        var bout = MasterAttack.Open(season.ToSchedule(), phase, MasterMatches.ForceOf(season, phase), own, defenders[plan.Time % defenders.Count], accounts.Find(target)!.Get<GamePlayData>());
        var (fingers, start, power, otherPower, result) = (Fingers.Of(plan.Style, plan.Seed), Clock.time, 0L, 0L, (Fought?)null);
        bout.onDecided = () => result = new(plan.Style, plan.Phase, GameManager.isPlayerWin, GameManager.isKO, Clock.time - start, power, otherPower);
        BoutRun.Follow(loop, bout, $"{plan}", () => result != null, () =>
        {
            if (power == 0)
                (power, otherPower) = (UIStatsPopup.GetPowerOf(GameManager.player), UIStatsPopup.GetPowerOf(GameManager.enemy));
            fingers.Frame();
        });
        return result!;
    }

    /// <summary>Those of a phase stand apart, so that helpers share them evenly.</summary>
    static List<Plan> Plans(string styles, int times, int targets) =>
    [
        .. from style in styles.Split(',') from time in Enumerable.Range(0, times) from target in Enumerable.Range(0, Math.Min(targets, MasterCup.Hunted)) from phase in Enumerable.Range(0, Phases)
           select new Plan(style, phase, target, time),
    ];
}
