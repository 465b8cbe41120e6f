namespace Career;

/// <summary>Fights the day's free cycle of the rival league against the three who promise the most points.</summary>
sealed class FightRivals : IHabit
{
    /// <summary>
    /// Stats that the first grade asks for, and how much more each further one does. Whoever has only the 32 of RivalLeagueTable.yaml wins one bout in
    /// three, since players come to a grade with more: tools/bouts --rivals tells.
    /// </summary>
    const double First = 38.6, Rise = 1.32;

    /// <summary>How much of that the four people of a grade ask for.</summary>
    static readonly double[] _steps = [0.88, 0.96, 1.09, 1.22];

    public int Order => 40;

    public void Act(Player player)
    {
        if (!player.Account.IsOpen("RivalLeague") || !player.IsFirstToday(this))
            return;

        player.Send("RivalMatch/RequestPrevReward");
        player.Send("RivalMatch/RequestPrevReward", ("IS_READ", true));
        if (player.Send("RivalMatch/RequestRankData")?.ToObject<List<RivalBoardInfo>>("RIVAL_RANK_DATA_LIST") is not { } board
            || player.Account.Get<RivalRun>().Grade == RivalLeagueTable.Instance.MasterGrade)
            return;

        if (player.Account.Get<RivalRun>() is { Boxers.Count: > 0 } or { Matches.Count: > 0 })
            player.Send("RivalMatch/RequestPlayerDataRetry");
        var boxers = player.Account.Get<Boxers>().Presets.ConvertAll(preset => preset.Character_id);
        player.Send("RivalMatch/RequestCharactersSave", ("SET_CHARACTER_ID_LIST", boxers));
        var (grade, uses) = (player.Account.Get<RivalRun>().Grade, 0);
        player.Remember($"rival-{grade}");
        var targets = player.Send("RivalMatch/RequestBotData")?.ToObject<List<RivalLeagueBotInfo>>("RIVAL_BOT_DATA_LIST") ?? [];
        foreach (var (target, chance) in targets.Select(target => (target, chance: ChanceOf(target))).OrderByDescending(one => WorthOf(one.target, one.chance)).Take(3))
        {
            // The best boxer first, until he may not any more.
            var boxer = boxers[Math.Min(boxers.Count - 1, uses++ / (RivalLeagueTable.Instance.GetSettingsOfGrade(grade)?.ChanceToPlaySameUnitInOneCycle ?? 1))];
            if (player.Send("RivalMatch/RequestRivalMatchStart", ("TARGET_ID", target.target_id), ("USE_CHARACTER_ID", boxer)) == null)
                return;

            player.Send("RivalMatch/RequestRivalMatchResult", ("RIVALMATCH_RESULT", new RivalMatchResultAnalytics { target_id = target.target_id }),
                ("MATCH_ANALYTICS", player.Decide("rivals", new ChallengerMatchAnalytics(), chance)));
        }

        double ChanceOf(RivalLeagueBotInfo target) => Strength.ChanceOf(player.Power, board.Find(row => row.user_target_id == target.target_id) is { } rival
            ? Strength.OfLeague(People.StarPointsOfPower(rival.bp)) : First * Math.Pow(Rise, grade - 1) * _steps[targets.IndexOf(target) % _steps.Length]);
    }

    /// <summary>A defeat brings a fifth of a victory, and a strong opponent somewhat more than a weak one.</summary>
    static double WorthOf(RivalLeagueBotInfo target, double chance) =>
        (0.2 + 0.8 * chance) * (1 + 0.15 * (RivalLeagueTable.Instance.GetRivalGameTargetData(target.target_id)?.DifficultyScoreScale ?? 0));
}
