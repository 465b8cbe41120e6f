namespace Server.Features.Matches;

/// <summary>How a player boxes: what he throws, what he answers with, and how much of what comes he evades.</summary>
public sealed class Habits
{
    /// <summary>Of so many punches of a kind the older half fades, so that whoever learns is soon seen to.</summary>
    const int Memory = 400;

    /// <summary>By punch: jab, hook, uppercut.</summary>
    [JsonAttrib] public int[] Evaded { get; set; } = new int[3];
    [JsonAttrib] public int[] Came { get; set; } = new int[3];

    /// <summary>Jabs, hooks, uppercuts, and those that he gave up for an evade.</summary>
    [JsonAttrib] public int[] Thrown { get; set; } = new int[4];

    /// <summary>Three for each punch that he evaded: what he struck back with.</summary>
    [JsonAttrib] public int[] Answers { get; set; } = new int[9];

    /// <summary>Those that he got out of, and those that held him.</summary>
    [JsonAttrib] public int[] Clinches { get; set; } = new int[2];

    /// <summary>At the start of a match: the computer leads the other one's boxer as he would himself.</summary>
    internal static void Tell(Request request, Account opponent)
    {
        var profile = opponent.Get<ProfileData>();
        request.Tell("ENEMY_USER_DATA", new ProfileData { BreakTimeHpRecoveryCount = profile.BreakTimeHpRecoveryCount, BreakTimeRageCount = profile.BreakTimeRageCount });
        request.Tell("GAME_PLAY_DATA", opponent.Get<GamePlayData>());

        // Who never feinted is led as everybody is.
        if (opponent.Get<PlayRecord>().GetValue(PlayLogType.FakeCount) > 0)
            request.Tell("ENEMY_LOG_DATA", opponent.Get<PlayRecord>().Logs.FindAll(log => log.Type is PlayLogType.FakeCount or (>= PlayLogType.JabHitCount and <= PlayLogType.UppercutFailuresCount)));
    }

    internal static void Learn(Account account, GameResultAttribute? match)
    {
        if (match == null)
            return;

        var habits = account.Change<Habits>();
        for (var punch = 0; punch < habits.Came.Length; punch++)
        {
            habits.Evaded[punch] += Math.Clamp(match.evadeSuccess[punch], 0, Memory);
            habits.Came[punch] += Math.Clamp(match.evadeSuccess[punch], 0, Memory) + Math.Clamp(match.evadeFail[punch], 0, Memory);
            if (habits.Came[punch] > Memory)
                (habits.Evaded[punch], habits.Came[punch]) = (habits.Evaded[punch] / 2, habits.Came[punch] / 2);
        }

        Count(habits.Thrown, match.jabSuccessCount + match.jabFailuresCount, match.hookSuccessCount + match.hookFailuresCount,
            match.uppercutSuccessCount + match.uppercutFailuresCount, match.FakeCount);
        Count(habits.Answers, [.. match.evadeAttackCounts.Take(3).SelectMany(static answers => new[] { answers.jab, answers.hook, answers.uppercut })]);
        Count(habits.Clinches, match.clinchEvade.evade_success, match.clinchEvade.evade_fail);

        if (match.BreakTimeHpRecoverCount + match.BreakTimeRageCount > 0)
        {
            var profile = account.Change<ProfileData>();
            profile.BreakTimeHpRecoveryCount += match.BreakTimeHpRecoverCount;
            profile.BreakTimeRageCount += match.BreakTimeRageCount;
        }

        var data = account.Change<GamePlayData>();
        (data.evade_jab, data.evade_hook, data.evade_upper) = (habits.ShareOf(0), habits.ShareOf(1), habits.ShareOf(2));
        data.evade_clinch = 100 * (habits.Clinches[0] + 1) / (habits.Clinches.Sum() + 2);
        data.cancel_jab = data.cancel_hook = data.cancel_upper = 100 * habits.Thrown[3] / Math.Max(1, habits.Thrown.Sum());

        // A computer that only jabs wins hardly ever, so half of his punches are anybody's.
        var usual = 1 + (habits.Thrown.Sum() / 3);
        data.defaultAttack = new() { side = 50, jab = habits.Thrown[0] + usual, hook = habits.Thrown[1] + usual, uppercut = habits.Thrown[2] + usual };
        (data.jab_evade_jab, data.jab_evade_hook, data.jab_evade_upper) = (habits.Answers[0], habits.Answers[1], habits.Answers[2]);
        (data.hook_evade_jab, data.hook_evade_hook, data.hook_evade_upper) = (habits.Answers[3], habits.Answers[4], habits.Answers[5]);
        (data.upper_evade_jab, data.upper_evade_hook, data.upper_evade_upper) = (habits.Answers[6], habits.Answers[7], habits.Answers[8]);
    }

    int ShareOf(int punch) => Came[punch] == 0 ? 0 : 100 * Evaded[punch] / Came[punch];

    static void Count(int[] all, params ReadOnlySpan<int> more)
    {
        for (var i = 0; i < more.Length; i++)
            all[i] += Math.Clamp(more[i], 0, Memory);
        while (all.Sum() > Memory)
            for (var i = 0; i < all.Length; i++)
                all[i] /= 2;
    }
}
