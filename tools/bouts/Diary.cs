/*
 * Prints a line whenever a boxer changes his state and one for each attack result, then the
 * outcome. The public Tell plays the bout that the seed's plan describes, and its watch callback
 * compares both boxers with the states it noted before.
 */
namespace Bouts;

/// <summary>Tells one bout blow by blow.</summary>
static class Diary
{
    public static int Tell(int seed)
    {
        var plan = Plan.Of(seed);
        Console.WriteLine($"rank {plan.PlayerRank} against rank {plan.EnemyRank}");
        var states = new Dictionary<Character, BoxerState>();
        var listens = false;
        var result = BoutRun.Play(Helpers.Folder, seed, plan.Corners.player, plan.Corners.enemy, watch: () =>
        {
            // Subscribes from within the running bout, on the first call only; a second
            // subscription would print each blow twice.
            if (!listens)
                InGameEventBusManager.Instance.AddEventSubscribe<eInGameEvent.OnAttackResult>(e => Tell(e.Result));
            listens = true;
            foreach (var boxer in GameManager.boxers.OfType<Character>())
            {
                // An unseen boxer counts as being in the enum's zero state, so a start in that
                // state prints nothing until he leaves it.
                if (states.GetValueOrDefault(boxer) == boxer.curState)
                    continue;
                states[boxer] = boxer.curState;
                var mind = AiManager.instance.FindAgent(boxer)?.currentModule;
                Console.WriteLine($"{Clock.time,7:0.00} round {GameManager.currentRoundCount} {(GameManager.IsPlayer(boxer) ? "" : "          ")}"
                    + $"{Name(boxer)} {boxer.curState} {boxer.curAttack?.ID} ({mind}) health {boxer.normalizeHP:0.00} defence {boxer.normalizeDP:0.00} breath {boxer.staminaGauge:0.00}");
            }
        });
        Console.WriteLine(result);
        return 0;
    }

    static void Tell(AttackResult blow) => Console.WriteLine(
        $"{Clock.time,7:0.00} {Name(blow.hitter)} {(blow.hitter.curAttack ?? blow.hitter.prevAttack)?.ID}: {blow.type} {blow.Flag} {blow.damageHP:0} health {blow.damageDP:0} defence");

    static string Name(Character boxer) => GameManager.IsPlayer(boxer) ? "blue" : "red";
}
