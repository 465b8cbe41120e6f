/*
 * Stages bouts between a clan member and a boxer of another clan, and prints how often each style
 * wins, with duels and battles apart. Fight crosses kind, style, repetition and points into plans,
 * Play turns one plan into a bout, and Tell groups the results. Play first takes the member, his
 * clan and the target from the accounts, then opens the ring, and only then the fight in it, whose
 * callback sets the result that ends the run. The bouts share one world, which is disposed when
 * Fight returns.
 */
using Game.Features.Matches.ClanBattle;
using Server;
using Server.Features.Clans;

namespace Bouts;

/// <summary>
/// How players fare against other clans. Each attacks his equal in a clan that the server finds for his own: in a duel, and in a battle, where also
/// vehicles and sponsors of both clans help.
/// </summary>
static class ClanTable
{
    /// <summary>After a week, a month and three months.</summary>
    static readonly int[] _points = [1000, 2400, 4800];

    /// <summary>As many fight in a battle.</summary>
    const int Fighters = 5;

    /// <summary>
    /// Time % Boxers gives slot 0, 1 or 2, so repetition 4 of a battle meets slot 1 of the target.
    /// A duel ignores the slot.
    /// </summary>
    const int Boxers = 3;

    static readonly DateTime Today = new(2027, 1, 5, 12, 0, 0, DateTimeKind.Utc);

    public sealed record Fought(string Style, string Kind, int Points, bool Wins, bool IsKnockOut, float Seconds, long Own, long Other);

    /// <summary>
    /// Time is the number of the repetition, from 0, and no clock time. It picks the member and the
    /// target's slot and sets the seed, so equal repetitions of two styles are comparable.
    /// </summary>
    sealed record Plan(string Style, bool IsBattle, int Points, int Time);

    public static int Fight(Styles styles, int times)
    {
        using var world = new World();
        return Helpers.Fight(
        [
            .. from isBattle in new[] { false, true } from style in styles.All from time in Enumerable.Range(0, times) from points in _points
               select new Plan(style, isBattle, points, time),
        ], plan => Play(plan, world.On(Today)), all => Tell(styles, all));
    }

    static void Tell(Styles styles, List<Fought> all)
    {
        // The widths must match those of the rows: 6 for each points column, then 7, 12 and 9.
        // Columns are not looked up by points but follow the order in which these first appear in
        // a style's bouts, so results have to come in the order of the plans.
        Console.WriteLine($"{styles.Cell("won, % of points")}{string.Concat(_points.Select(points => $"{points,6}"))}    all  knock-outs  seconds   power, other's");
        foreach (var kind in all.GroupBy(bout => bout.Kind))
        {
            Console.WriteLine(kind.Key);
            foreach (var style in kind.GroupBy(bout => bout.Style))
            {
                var won = style.GroupBy(bout => bout.Points).Select(points => $"{Figures.Percent(points, bout => bout.Wins),6}");
                Console.WriteLine($"{styles.Cell(style.Key)}{string.Concat(won)}"
                    + $"{Figures.Percent(style, bout => bout.Wins),7}{Figures.Percent(style, bout => bout.IsKnockOut),12}{style.Average(bout => bout.Seconds),9:0}"
                    + $"{style.Average(bout => bout.Own),9:0}, {style.Average(bout => bout.Other):0}");
            }
        }
    }

    static Fought Play(Plan plan, AccountStore accounts)
    {
        // Somebody as good whom nobody plays gives him his place in a clan.
        var members = accounts.People.Near(plan.Points, People.ClanSize).FindAll(one => accounts.Clans.Of(one.Number) != null);
        // Repetitions walk through the members and start again after the last: with 3 of them,
        // repetition 4 takes index 1. An empty list would throw here.
        var member = members[plan.Time % members.Count].Number;
        var clan = accounts.Clans.Of(member)!;
        var target = OpponentsOf(clan).MinBy(one => Math.Abs(accounts.People.At(one).StarPoints - plan.Points));
        var (attack, own) = (new ClanBattleAttack
        {
            MY_PLAYER_MATCHUSERPROFILE = ProfileOf(member, 0), OPPONENT_MATCHUSERPROFILE = ProfileOf(target, plan.Time % Boxers), OPPONENT_GAME_PLAYDATA = accounts.Find(target)!.Get<GamePlayData>(),
        }, LeagueTable.PlayerOf(accounts, plan.Points, plan.Time));

        using var loop = BoutStage.OpenRing(new() { contentFolder = Helpers.Folder, seed = 1 + plan.Time, hasWindow = false, utcStart = Today });

        var bout = ClanFight.Open(attack, own);
        var (fingers, start, power, otherPower, result) = (Fingers.Of(plan.Style, plan.Time), Clock.time, 0L, 0L, (Fought?)null);
        var kind = plan.IsBattle ? "clan battles" : "duels of clans";
        bout.onDecided = () => result = new(plan.Style, kind, plan.Points, GameManager.isPlayerWin, GameManager.isKO, Clock.time - start, power, otherPower);
        BoutRun.Follow(loop, bout, $"{plan}", () => result != null, () =>
        {
            // Power is read during the bout, once both boxers are there to be asked, and kept for
            // onDecided. Zero means not yet read, so later frames leave the first figures alone.
            if (power == 0)
                (power, otherPower) = (UIStatsPopup.GetPowerOf(GameManager.player), UIStatsPopup.GetPowerOf(GameManager.enemy));
            fingers.Frame();
        });
        return result!;

        IEnumerable<long> OpponentsOf(Clan clan)
        {
            // The search gets the clan's members nearest to the plan's points, at most five and
            // fewer from a smaller clan. Play then takes from the answer the one who is nearest
            // himself.
            if (plan.IsBattle)
                return ClanOpponents.Find(accounts, new() { Clan = clan.Number },
                    [.. clan.Members.Select(one => one.Number).OrderBy(one => Math.Abs(accounts.People.At(one).StarPoints - plan.Points)).Take(Fighters)]).Fighters;
            var other = ClanDuels.FindEqual(accounts, clan)!;
            return ClanDuels.RowOf(accounts.People, other, ClanDuels.SizeOf(clan, other)).Select(one => one.Number);
        }

        MatchUserProfileHub ProfileOf(long member, int slot) =>
            plan.IsBattle ? ClanOpponents.ProfileOf(accounts, member, ClanOpponents.PresetOf(accounts, member)[slot + 1]) : accounts.Find(member)!.ToOpponent<MatchUserProfileHub>();
    }
}
