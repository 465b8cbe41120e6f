namespace Server.Features.Matches;

/// <summary>What the client tells of a match is checked against what can be; what it is worth is computed here.</summary>
static class MatchJudge
{
    /// <summary>Nobody does more in a second.</summary>
    const int MostDeedsOfSecond = 10;

    /// <summary>Refuses what can't be: a match has at most so many rounds of a certain length, ends in one that has begun, and has one winner.</summary>
    /// <param name="rules">What the match went by.</param>
    public static void Check(Request request, MatchAnalytics record, MatchRules rules)
    {
        record.Rules = rules;
        request.Require(record.CurrentRoundCount >= 1 && record.CurrentRoundCount <= rules.rounds, "No match has that many rounds");
        request.Require(record.PlayedRoundTime <= record.CurrentRoundCount * rules.seconds + 1, "No round is that long");
        request.Require(record is { PlayerMaxHP: > 0, EnemyMaxHP: > 0, PlayerCurrentHP: >= 0, EnemyCurrentHP: >= 0 } && record.PlayerCurrentHP <= record.PlayerMaxHP
            && record.EnemyCurrentHP <= record.EnemyMaxHP, "Nobody has less health than none, or more than he can have");

        var (isDown, isOtherDown) = (record.PlayerAnalytics?.isKoDown == true, record.EnemyAnalytics?.isKoDown == true);
        if (rules.needsKnockOut && !isOtherDown)
            record.Winner = record.isPlayerWin ? eWinnerType.ENEMY : record.Winner;
        request.Require(Enum.IsDefined(record.Winner) && (rules.isTeam || !(isDown && isOtherDown) && (record.isPlayerWin ? !isDown : !isOtherDown)), "Who lies there has not won");
        if (record.isPlayerWin && !rules.isTeam)
        {
            request.Require(isOtherDown || record.PlayedRoundTime >= rules.rounds * (rules.seconds - 1), "Nobody decides a match before its last bell");
            request.Require(!isOtherDown || record.PlayerAnalytics?.hasLanded == true, "Nobody falls without a blow");
        }
        request.Require(MatchDeeds.Of(record, MatchType.ANY).All(deed => deed.Amount <= MostDeedsOfSecond * (record.PlayedRoundTime + 1)), "Nobody is that quick");
    }

    /// <summary>Gives gold and experience, and tells of a new level.</summary>
    public static MatchResult Pay(Request request, MatchAnalytics record, int enemyLevel)
    {
        var account = request.Account;
        (record.PlayerLevel, record.EnemyLevel) = (account.Get<ProfileData>().Level, enemyLevel);
        var result = record.Analysis();
        var (gold, exp) = (1 + CostumeSets.BoostOf(account, GearOptionType.GOLD_BOOST) * 0.01, 1 + CostumeSets.BoostOf(account, GearOptionType.EXP_BOOST) * 0.01);
        (result.ACQUIRE_GOLD, result.ACQUIRE_EXP) = (Math.Round(result.ACQUIRE_GOLD * gold), Math.Round(SpecialDays.ExperienceOf(result.ACQUIRE_EXP, account) * exp));
        (result.MAX_ACQUISITION_GOLD, result.MAX_ACQUISITION_EXP) =
            (Math.Round(result.MAX_ACQUISITION_GOLD * gold), Math.Round(SpecialDays.ExperienceOf(result.MAX_ACQUISITION_EXP, account) * exp));
        result.RATE = (int)SpecialDays.ExperienceOf(100, account);
        account.Give(RewardTypes.REWARD_GOLD, (long)result.ACQUIRE_GOLD);
        result.LEVELUP_RESULT = account.GiveExperience((long)result.ACQUIRE_EXP);
        if (result.LEVELUP_RESULT.CURRENT_LEVEL > result.LEVELUP_RESULT.PREV_LEVEL)
        {
            request.Tell("PLAYER_STAT", account.Get<StatData>());
            request.Tell("PRESET_CHARACTER_DATA", account.Get<Boxers>().Presets);
        }
        return result;
    }
}
