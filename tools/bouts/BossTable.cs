/*
 * Plays many bouts against bosses and prints a line of averages for each style, boss and stage.
 * Fight lays out one Plan for each combination and seed and gives them to Helpers.Fight, together
 * with Play, which turns a Plan into a Fought, and Tell, which prints them all. Play keeps its
 * counts in locals that event handlers and the frame callback update while BoutRun.Follow drives
 * the loop. Bosses numbered above OfClans belong to clans and have their own strength and their
 * own rule for a win.
 */
using Engine;
using Game.Features.Bosses;
using Game.Features.Bosses.Fight.Prompts;
using Server;
using Server.Features.Bosses;

namespace Bouts;

/// <summary>How players of different habits fare against the bosses, with three boxers as strong as each of them asks for.</summary>
static class BossTable
{
    /// <summary>What the stages of events ask for, and the bosses of clans.</summary>
    static readonly int[] _asks = [12, 25, 45, 70, 100];

    const int OfClans = 10, ClanAsks = 24;

    /// <summary>What the other boxers of real accounts are worth beside the first.</summary>
    static readonly double[] _others = [0.6, 0.55];

    /// <summary>
    /// Moves has an entry only for blows that were seen in this fight.
    /// </summary>
    public sealed record Fought(string Style, int Boss, int Stage, bool Wins, int Phases, int Lost, float Seconds, Prompts Hurried, Prompts Timed, float Dealt,
        Dictionary<string, Move> Moves, Dictionary<string, Moments.Tally> Moments);

    /// <summary>One of his own blows.</summary>
    public sealed record Move(int Thrown, int Landed, float Damage);

    /// <summary>Those that asked him to press quickly, or in the right moment.</summary>
    public sealed record Prompts(int Asked, int Won)
    {
        public Prompts And(bool isWon) => new(Asked + 1, Won + (isWon ? 1 : 0));

        /// <summary>
        /// Whole percent, rounded down: 2 won of 3 give 66. A dash stands where nothing was asked,
        /// which also avoids a division by zero.
        /// </summary>
        public static string Share(IEnumerable<Prompts> all) => all.Sum(one => one.Asked) is > 0 and var asked ? $"{100 * all.Sum(one => one.Won) / asked}" : "-";
    }

    sealed record Plan(string Style, int Boss, int Stage, int Seed);

    /// <summary>
    /// A clan's boss is fought at stage 1 only, whatever stages were asked for. Two styles, bosses
    /// 3 and 11, stages 1 and 2 and five times make 2 * (2 + 1) * 5 = 30 fights. Each style gets
    /// the same seeds.
    /// </summary>
    public static int Fight(Styles styles, int times, List<int> bosses, List<int> stages) => Helpers.Fight(
    [
        .. from style in styles.All from boss in bosses from stage in boss > OfClans ? [1] : stages
           from seed in Enumerable.Range(1, times) select new Plan(style, boss, stage, seed),
    ], Play, all => Tell(styles, all));

    public static bool HasBoss(int boss) => BossBattleTable.Instance.GetBossBattleListDataDict().ContainsKey(boss) || BossBattleTable.Instance.GetClanBoss(boss) != null;

    /// <summary>
    /// Stages count from 1, as Play takes the strength from _asks[stage - 1]: stage 3 asks for 45.
    /// </summary>
    public static bool HasStage(int stage) => stage <= _asks.Length;

    static void Tell(Styles styles, List<Fought> all)
    {
        Console.WriteLine("prompts: those to press quickly and those for the right moment that were won, %");
        Console.WriteLine($"{styles.Cell("style")}  boss  stage  won, %  phases  boxers lost  seconds  prompts  damage  his own blows: thrown, landed, damage of each");
        foreach (var group in all.GroupBy(fight => (fight.Style, fight.Boss, fight.Stage)))
            Console.WriteLine($"{styles.Cell(group.Key.Style)}{group.Key.Boss,6}{group.Key.Stage,7}"
                + $"{Figures.Percent(group, fight => fight.Wins),8}{group.Average(fight => fight.Phases),8:0.0}"
                + $"{group.Average(fight => fight.Lost),13:0.0}{group.Average(fight => fight.Seconds),9:0}"
                + $"{Prompts.Share(group.Select(fight => fight.Hurried)),5}{Prompts.Share(group.Select(fight => fight.Timed)),4}"
                + $"{group.Average(fight => fight.Dealt),8:0}  {Blows(group)}");
        if (styles.IsOne)
            Moments.Tell(all.Select(fight => fight.Moments));

        // Thrown and landed are averages over all fights of the group, also those without this
        // blow: 6 thrown in 4 fights give 1.5. Damage is for each blow that landed, and Math.Max
        // keeps the divisor at 1 when none did.
        static string Blows(IEnumerable<Fought> fights) => string.Join("; ", fights.SelectMany(fight => fight.Moves).GroupBy(move => move.Key).Select(moves =>
            $"{moves.Key} {(float)moves.Sum(move => move.Value.Thrown) / fights.Count():0.0}, {(float)moves.Sum(move => move.Value.Landed) / fights.Count():0.0}, "
            + $"{moves.Sum(move => move.Value.Damage) / Math.Max(1, moves.Sum(move => move.Value.Landed)):0}"));
    }

    static Fought Play(Plan fight)
    {
        // Seed and clock are fixed by the plan, so neither the time of day nor the order of fights
        // enters a result.
        using var loop = BoutStage.OpenRing(new() { contentFolder = Helpers.Folder, seed = fight.Seed, hasWindow = false, utcStart = new(2024, 5, 1, 12, 0, 0, DateTimeKind.Utc) });

        var asked = fight.Boss > OfClans ? ClanAsks : _asks[fight.Stage - 1];
        var team = RealAccounts.Team($"boss-{fight.Stage}", fight.Seed, asked, _others);
        // Without a team from real accounts, the bout is opened with the strength alone.
        var bout = team.Count > 0 ? BossBout.Open(fight.Boss, fight.Stage, team) : BossBout.Open(fight.Boss, fight.Stage, asked);
        var (fingers, hurried, timed, isOver) = (Fingers.Of(fight.Style, fight.Seed), new Prompts(0, 0), new Prompts(0, 0), false);
        var (moves, moments) = (new Dictionary<string, Move>(), new Moments());
        AttackAttribute? last = null;
        InGameEventBusManager.Instance.AddEventSubscribe<eInGameEvent.OnAttackResult>(e =>
        {
            // Only blows of the boss's side that took something count as landed.
            if (!GameManager.IsPlayer(e.Result.hitter) && e.Result.damageDP > 0)
                Note(e.Result.hitter.attackAttribute, new(0, 1, e.Result.damageDP));
        });
        // QteTypeA counts as pressing quickly, all other types as the right moment.
        InGameEventBusManager.Instance.AddEventSubscribe<eInGameEvent.QuickTimeEventResult>(e =>
            (hurried, timed) = QuickTimeEventManager.instance.CurrentQTEType == eBossBattleQTEType.QteTypeA ? (hurried.And(e.IsSuccess), timed) : (hurried, timed.And(e.IsSuccess)));
        // Only raises the flag; Follow asks for it through the function it is given below.
        bout.onDecided = () =>
        {
            isOver = true;
            return false;
        };
        BoutRun.Follow(loop, bout, $"{fight}", () => isOver, () =>
        {
            moments.Watch();
            // A blow lasts many frames, so it is counted as thrown only when its attribute differs
            // from the last one noted.
            if (GameManager.enemy is { curAttack: not null } boss && boss.attackAttribute != last)
                Note(last = boss.attackAttribute, new(1, 0, 0));
            fingers.Frame();
        });
        var wins = fight.Boss > OfClans ? TakesHisShare(fight.Boss, bout.Dealt) : bout.CalcPlayerWin();
        return new(fight.Style, fight.Boss, fight.Stage, wins, bout.PhasesWon, bout.BoxersLost, GameTime.totalRoundTime, hurried, timed, bout.Dealt, moves, moments.All);

        void Note(AttackAttribute? blow, Move more)
        {
            // "Boss_Hook" becomes "Hook"; a blow without that prefix, or no attribute at all, goes
            // under "usual".
            var name = blow?._ID.StartsWith("Boss_", StringComparison.Ordinal) == true ? blow._ID[5..] : "usual";
            var before = moves.GetValueOrDefault(name, new(0, 0, 0));
            moves[name] = new(before.Thrown + more.Thrown, before.Landed + more.Landed, before.Damage + more.Damage);
        }
    }

    /// <summary>A clan's boss falls when each try of a player takes as much: his people leave him that.</summary>
    static bool TakesHisShare(int boss, float dealt)
    {
        var all = ClanBosses.HealthFor(BossBattleTable.Instance.GetClanBoss(boss)!, People.StarPointsOfLevel(ClanAsks));
        // For example, with 80,000 health, 4 tries and half left to his people, a try must deal
        // 10,000: 10,000 * 4 reaches 0.5 * 80,000.
        return dealt * ClanBosses.Constant(ConstantsType.ClanBossAppearPlayCount) >= (1 - ClanBossState.OfPeople) * all;
    }
}
