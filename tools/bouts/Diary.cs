using System.Globalization;
using Desktop;

namespace Bouts;

/// <summary>Tells one bout blow by blow.</summary>
static class Diary
{
    public static void Tell(string folder, int seed)
    {
        var plan = Plan.Of(seed);
        Console.WriteLine($"rank {plan.PlayerRank} against rank {plan.EnemyRank}");
        var states = new Dictionary<Character, BoxerState>();
        var result = BoutRun.Play(folder, seed, new(1001, plan.PlayerRank), new(1006, plan.EnemyRank), watch: () =>
        {
            foreach (var boxer in GameManager.boxers.OfType<Character>())
            {
                if (states.GetValueOrDefault(boxer) == boxer.curState)
                    continue;
                states[boxer] = boxer.curState;
                var mind = AiManager.instance.FindAgent(boxer)?.currentModule;
                Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                    $"{Clock.time,7:0.00} round {GameManager.currentRoundCount} {(GameManager.IsPlayer(boxer) ? "blue" : "          red")} {boxer.curState} {boxer.curAttack?.ID} ({mind}) health {boxer.normalizeHP:0.00} defence {boxer.normalizeDP:0.00} breath {boxer.staminaGauge:0.00}"));
            }
        });
        Console.WriteLine(result);
    }
}
