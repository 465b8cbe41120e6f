namespace Server.Features.Matches;

/// <summary>How a player boxes: how many of the punches that come he evades.</summary>
public sealed class Habits
{
    /// <summary>Of so many punches of a kind the older half fades, so that whoever learns is soon seen to.</summary>
    const int Memory = 400;

    /// <summary>By punch: jab, hook, uppercut.</summary>
    [JsonAttrib] public int[] Evaded { get; set; } = new int[3];
    [JsonAttrib] public int[] Came { get; set; } = new int[3];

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
            habits.Evaded[punch] += match.evadeSuccess[punch];
            habits.Came[punch] += match.evadeSuccess[punch] + match.evadeFail[punch];
            if (habits.Came[punch] > Memory)
                (habits.Evaded[punch], habits.Came[punch]) = (habits.Evaded[punch] / 2, habits.Came[punch] / 2);
        }

        if (match.BreakTimeHpRecoverCount + match.BreakTimeRageCount > 0)
        {
            var profile = account.Change<ProfileData>();
            profile.BreakTimeHpRecoveryCount += match.BreakTimeHpRecoverCount;
            profile.BreakTimeRageCount += match.BreakTimeRageCount;
        }

        var data = account.Change<GamePlayData>();
        (data.evade_jab, data.evade_hook, data.evade_upper) = (habits.ShareOf(0), habits.ShareOf(1), habits.ShareOf(2));
    }

    int ShareOf(int punch) => Came[punch] == 0 ? 0 : 100 * Evaded[punch] / Came[punch];
}
