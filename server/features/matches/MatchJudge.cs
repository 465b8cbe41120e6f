namespace Server.Features.Matches;

/// <summary>What a client tells of a match, in the same words for every kind. What a kind does not tell keeps its default.</summary>
/// <param name="Seconds">Of its rounds.</param>
public sealed record MatchClaim(MatchType Kind, long Opponent, int Seconds, bool IsWon)
{
    /// <summary>The round in which it ended, from 1 on; 0 where only the seconds tell.</summary>
    public int Round { get; init; }

    /// <summary>How it ended.</summary>
    public MatchEnd End { get; init; }

    /// <summary>The player has hit his opponent.</summary>
    public bool HasLanded { get; init; } = true;

    /// <summary>Opponents who fell one after another, and how many of them still stood.</summary>
    public int Fallen { get; init; }

    /// <inheritdoc cref="Fallen"/>
    public int? Standing { get; init; }

    /// <summary>Punches, dodges and whatever else he did, all together.</summary>
    public long Deeds { get; init; }

    /// <summary>All points together, or all damage: what <see cref="MatchRules.mostOfSecond"/> speaks of.</summary>
    public long Yield { get; init; }
}

public enum MatchEnd
{
    /// <summary>The kind tells of no such thing.</summary>
    Untold,

    /// <summary>Somebody lay there.</summary>
    KnockOut,

    /// <summary>The last bell rang, and somebody was ahead.</summary>
    Points,
    GivenUp,
}

/// <summary>What the client tells of a match is checked against what can be; what it is worth is computed here.</summary>
static class MatchJudge
{
    /// <summary>Nobody does more in a second.</summary>
    const int MostDeedsOfSecond = 10;

    /// <summary>Scenes hold the clock of the round while blows land, and clients round.</summary>
    const int SecondsBesideTheClock = 3;

    /// <summary>The client rounds, and a slow device may lag.</summary>
    const double LeastShareOfTime = 0.8;

    /// <summary>The way to the ring and the count alone take their time.</summary>
    const int LeastSecondsOfVictory = 12;

    /// <summary>Refuses what can't be, by the server's own clock.</summary>
    /// <param name="rules">What the match went by.</param>
    /// <param name="passed">Seconds since it began.</param>
    public static void Check(Request request, MatchClaim claim, MatchRules rules, double passed)
    {
        var fault = FaultOf(claim, rules, passed);
        request.Require(fault == null, fault ?? "");
    }

    /// <summary>
    /// Why it can't have gone like that; none when it can. A match takes the time that it tells of, ends in a way that it can end by then, and a
    /// second brings only so much.
    /// </summary>
    public static string? FaultOf(MatchClaim claim, MatchRules rules, double passed)
    {
        var rounds = claim.Round == 0 ? rules.rounds : claim.Round;
        if (rounds < 1 || rounds > rules.rounds)
            return "No match has that many rounds";
        if (claim.Seconds < 0 || claim.Seconds > rounds * rules.seconds + 1)
            return "No round is that long";
        return passed < LeastShareOfTime * claim.Seconds ? "So much time has not passed since the match began" : FaultOfEnd(claim, rules, passed) ?? FaultOfWork(claim, rules, passed);
    }

    static string? FaultOfEnd(MatchClaim claim, MatchRules rules, double passed)
    {
        if (!claim.HasLanded && (claim.Fallen > 0 || claim.Yield > 0 || claim.IsWon && claim.End != MatchEnd.Points))
            return "Nobody falls without a blow";

        // Whoever has beaten them all has won, whatever else he tells.
        if (!claim.IsWon)
            return claim.Standing == 0 && !CanHaveWon(passed) ? "Nobody beats them all that early" : null;
        if (claim.End == MatchEnd.Points && (rules.needsKnockOut || !HasRung(rules, claim.Seconds)))
            return "Nobody is ahead for good before the last bell";
        if (claim.End == MatchEnd.GivenUp || claim.Standing > 0)
            return "Whoever gave up, or left somebody standing, has not won";
        return CanHaveWon(passed) ? null : "Nobody wins that early";
    }

    static string? FaultOfWork(MatchClaim claim, MatchRules rules, double passed)
    {
        // Who waits before he tells, or stands in a pause, has done nothing more meanwhile.
        var seconds = Math.Min(passed, claim.Seconds + SecondsBesideTheClock);
        if (!CanHaveDone(claim.Deeds, seconds))
            return "Nobody is that quick";
        if (claim.Fallen < 0 || (claim.Fallen - 1) * rules.secondsOfFall > seconds)
            return "Nobody falls that quickly";
        return claim.Yield < 0 || claim.Yield > rules.mostAtOnce + rules.mostOfSecond * seconds ? "Nobody is that good" : null;
    }

    /// <summary>That a match was fought at all counts as a deed, too, however soon somebody gave it up.</summary>
    public static bool CanHaveDone(long deeds, double seconds) => deeds <= MostDeedsOfSecond * (1 + seconds);

    public static bool CanHaveWon(double passed) => passed >= LeastSecondsOfVictory;

    /// <summary>The last one.</summary>
    static bool HasRung(MatchRules rules, int seconds) => rules.hasBell && seconds >= rules.rounds * (rules.seconds - 1);

    public static MatchEnd EndOf(eWinnerType winner, bool isKnockOut) =>
        winner == eWinnerType.FORGIVE ? MatchEnd.GivenUp : isKnockOut ? MatchEnd.KnockOut : MatchEnd.Points;

    /// <summary>What the usual record of a match tells.</summary>
    public static MatchClaim Read(Request request, MatchAnalytics record, MatchType kind, long opponent, MatchRules rules)
    {
        record.Rules = rules;
        request.Require(record is { PlayerMaxHP: > 0, EnemyMaxHP: > 0, PlayerCurrentHP: >= 0, EnemyCurrentHP: >= 0 } && record.PlayerCurrentHP <= record.PlayerMaxHP
            && record.EnemyCurrentHP <= record.EnemyMaxHP, "Nobody has less health than none, or more than he can have");

        var (isDown, isOtherDown) = (record.PlayerAnalytics?.isKoDown == true, record.EnemyAnalytics?.isKoDown == true);
        if (rules.needsKnockOut && !isOtherDown)
            record.Winner = record.isPlayerWin ? eWinnerType.ENEMY : record.Winner;
        request.Require(Enum.IsDefined(record.Winner) && !(isDown && isOtherDown) && (record.isPlayerWin ? !isDown : !isOtherDown), "Who lies there has not won");
        request.Require(record.CurrentRoundCount > 0, "It ended in some round");

        // Who neither fell nor heard the last bell has given up, and is paid like it.
        if (!record.isPlayerWin && !isDown && !HasRung(rules, record.PlayedRoundTime))
            (record.PlayerAnalytics ??= new()).isKoDown = true;
        return new(kind, opponent, record.PlayedRoundTime, record.isPlayerWin)
        {
            Round = record.CurrentRoundCount, End = EndOf(record.Winner, isDown || isOtherDown),
            HasLanded = record.PlayerAnalytics?.hasLanded == true, Deeds = MatchDeeds.Of(record, MatchType.ANY).Sum(deed => Math.Max(0, deed.Amount)),
        };
    }

    /// <summary>Gives gold and experience, and tells of a new level.</summary>
    public static MatchResult Pay(Request request, MatchAnalytics record, int enemyLevel)
    {
        var account = request.Account;
        (record.PlayerLevel, record.EnemyLevel) = (account.Get<ProfileData>().Level, enemyLevel);
        var result = record.Analysis();
        var (gold, exp) = (1 + CostumeSets.BoostOf(account, GearOptionType.GOLD_BOOST) * 0.01, 1 + CostumeSets.BoostOf(account, GearOptionType.EXP_BOOST) * 0.01);
        (result.ACQUIRE_GOLD, result.ACQUIRE_EXP) = (Math.Round(result.ACQUIRE_GOLD * gold), Math.Round(SpecialDays.ExperienceOf(result.ACQUIRE_EXP, account) * exp));

        // The two are rounded in their own ways, and nobody gets more than the most.
        result.MAX_ACQUISITION_GOLD = Math.Max(result.ACQUIRE_GOLD, Math.Round(result.MAX_ACQUISITION_GOLD * gold));
        result.MAX_ACQUISITION_EXP = Math.Max(result.ACQUIRE_EXP, Math.Round(SpecialDays.ExperienceOf(result.MAX_ACQUISITION_EXP, account) * exp));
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
