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
    public static int Fight(Styles styles, int times, int targets)
    {
        using var world = new World();
        return Helpers.Fight(
        [
            .. from style in styles.All from time in Enumerable.Range(0, times)
               from target in Enumerable.Range(0, Math.Min(targets, MasterCup.Hunted)) from phase in Enumerable.Range(0, Phases)
               select new Plan(style, phase, target, time),
        ], plan => Play(plan, world), all => Tell(styles, all), together: plan => plan.Phase);
    }

    static void Tell(Styles styles, List<Fought> all)
    {
        Console.WriteLine($"{styles.Cell("style")}season  phase         won  knock-outs  seconds   power, other's");
        foreach (var group in all.GroupBy(bout => (bout.Style, bout.Phase)))
            Print($"{styles.Cell(group.Key.Style)}{1 + group.Key.Phase / 2,6}  {(group.Key.Phase % 2 == 0 ? "preliminary" : "final"),-11}", group);
        foreach (var group in all.GroupBy(bout => bout.Style))
            Print($"{styles.Cell(group.Key)}   all  {$"{group.Count()} bouts",-11}", group);

        static void Print(string name, IEnumerable<Fought> bouts) =>
            Console.WriteLine($"{name}{Figures.Percent(bouts, bout => bout.Wins),5}%{Figures.Percent(bouts, bout => bout.IsKnockOut),11}%"
                + $"{bouts.Average(bout => bout.Seconds),9:0}{bouts.Average(bout => bout.Own),9:0}, {bouts.Average(bout => bout.Other):0}");
    }

    static Fought Play(Plan plan, World world)
    {
        var season = MasterDays.Season(MasterDays.Season(FirstDay).Number + plan.Phase / 2);
        var phase = plan.Phase % 2 == 0 ? eMasterLeagueState.PRELIMINARY_PLAY : eMasterLeagueState.FINAL_PLAY;
        var now = season.StartOf(phase).AddHours(12);
        var accounts = world.On(now, began: now.AddDays(-Days));
        var cup = MasterCup.Of(accounts, season, MasterCup.BandOf(Points));
        var target = (phase == eMasterLeagueState.FINAL_PLAY ? cup.Finalists : cup.Targets)[plan.Target];
        var defenders = accounts.DefendersOf(target);
        var own = LeagueTable.PlayerOf(accounts, Points, plan.Seed);

        using var loop = BoutStage.OpenRing(new() { contentFolder = Helpers.Folder, seed = plan.Seed, hasWindow = false, utcStart = accounts.Now });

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
}
