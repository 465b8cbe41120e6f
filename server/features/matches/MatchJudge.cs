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

    /// <summary>
    /// Refuses what can't be, by the server's own clock: a match takes the time that it tells of, ends in a way that it can end by then, and a
    /// second brings only so much.
    /// </summary>
    /// <param name="rules">What the match went by.</param>
    /// <param name="passed">Seconds since it began.</param>
    public static void Check(Request request, MatchClaim claim, MatchRules rules, double passed)
    {
        CheckTime(request, claim, rules, passed);
        CheckEnd(request, claim, rules, passed);

        // Who waits before he tells, or stands in a pause, has done nothing more meanwhile.
        var seconds = Math.Min(passed, claim.Seconds + SecondsBesideTheClock);
        request.Require(claim.Deeds <= MostDeedsOfSecond * seconds, "Nobody is that quick");
        request.Require(claim.Fallen >= 0 && claim.Fallen * rules.secondsOfFall <= seconds, "Nobody falls that quickly");
        request.Require(claim.Yield >= 0 && claim.Yield <= rules.mostAtOnce + rules.mostOfSecond * seconds, "Nobody is that good");
    }

    public static bool CanHaveWon(double passed) => passed >= LeastSecondsOfVictory;

    /// <summary>The last one.</summary>
    static bool HasRung(MatchRules rules, int seconds) => rules.hasBell && seconds >= rules.rounds * (rules.seconds - 1);

    public static MatchEnd EndOf(eWinnerType winner, bool isKnockOut) =>
        winner == eWinnerType.FORGIVE ? MatchEnd.GivenUp : isKnockOut ? MatchEnd.KnockOut : MatchEnd.Points;

    static void CheckTime(Request request, MatchClaim claim, MatchRules rules, double passed)
    {
        var rounds = claim.Round == 0 ? rules.rounds : claim.Round;
        request.Require(rounds >= 1 && rounds <= rules.rounds, "No match has that many rounds");
        request.Require(claim.Seconds >= 0 && claim.Seconds <= rounds * rules.seconds + 1, "No round is that long");
        request.Require(passed >= LeastShareOfTime * claim.Seconds, "So much time has not passed since the match began");
    }

    static void CheckEnd(Request request, MatchClaim claim, MatchRules rules, double passed)
    {
        request.Require(!claim.IsWon || claim.End != MatchEnd.Points || HasRung(rules, claim.Seconds) && !rules.needsKnockOut, "Nobody is ahead for good before the last bell");
        request.Require(!claim.IsWon || claim.End != MatchEnd.GivenUp, "Whoever gave up has not won");
        request.Require(!claim.IsWon || claim.Standing is null or 0, "Whoever won has beaten them all");

        // Whoever has beaten them all has won, whatever else he tells.
        request.Require(!claim.IsWon && claim.Standing != 0 || CanHaveWon(passed), "Nobody wins that early");
        request.Require(claim.HasLanded || claim is { Fallen: 0, Yield: 0 } && (!claim.IsWon || claim.End == MatchEnd.Points), "Nobody falls without a blow");
    }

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
