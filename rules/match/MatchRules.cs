namespace Rules.Match;

/// <summary>What a kind of match goes by. The ring fights after it, and the server judges and pays after it.</summary>
public sealed record MatchRules
{
    static readonly MatchRules _usual = new();

    /// <summary>Kinds that differ from the usual three rounds with a bell and a decision.</summary>
    static readonly Dictionary<MatchType, MatchRules> _kinds = new()
    {
        [MatchType.ARCADE] = new() { needsKnockOut = true },
        [MatchType.EVENT] = new() { needsKnockOut = true },
        [MatchType.KNOCKOUT] = new() { rounds = 1, seconds = float.PositiveInfinity, needsKnockOut = true, keepsHealth = true },
        [MatchType.BOSS_BATTLE] = new() { rounds = 1, isTeam = true, secondsOfFall = 4, mostOfSecond = 300, mostAtOnce = 4000 },
        [MatchType.TAGMATCH] = new() { rounds = 1, isTeam = true, secondsOfFall = 1, mostOfSecond = 500, mostAtOnce = 2500 },
        [MatchType.CLANBOSS] = new() { rounds = 1, isTeam = true, keepsHealth = true, secondsOfFall = 4, mostOfSecond = 300, mostAtOnce = 4000 },
    };

    public int rounds { get => field > 0 ? field : (int)ConstantTable.Instance.Get(ConstantsType.RoundCount); init; }

    /// <summary>Of one round, on its own clock; infinite without a bell. Where a stage or a season says it, both sides take it over with "with".</summary>
    public float seconds { get => field > 0 ? field : (float)ConstantTable.Instance.Get(ConstantsType.RoundTime); init; }

    /// <summary>Whoever only leads on points has lost.</summary>
    public bool needsKnockOut { get; init; }

    /// <summary>A boxer begins with what the match before has left him.</summary>
    public bool keepsHealth { get; init; }

    /// <summary>The boxers of a side relieve each other. Who fell tells nothing of who won.</summary>
    public bool isTeam { get; init; }

    /// <summary>Where one opponent follows another, so much time goes by before the next one can fall.</summary>
    public int secondsOfFall { get; init; }

    /// <summary>Nobody brings together more in a second: points of all kinds, or damage where that is what counts. The best have a third of it.</summary>
    public int mostOfSecond { get; init; } = int.MaxValue;

    /// <summary>So much a single scene can bring, while the clock stands.</summary>
    public int mostAtOnce { get; init; }

    public bool hasBell => float.IsFinite(seconds);

    /// <summary>Seconds by which an early victory is measured. Without a bell they are those of a usual match.</summary>
    public float length => hasBell ? rounds * seconds : _usual.length;

    /// <summary>In which round a match ended that took so many seconds, and after how many of that round's. With the bell ends the round that it ends.</summary>
    public (int Round, int Seconds) RoundOf(int played)
    {
        if (!hasBell || seconds < 1)
            return (1, played);

        var done = Math.Clamp((played - 1) / (int)seconds, 0, rounds - 1);
        return (done + 1, Math.Min(played - done * (int)seconds, (int)seconds));
    }

    public static MatchRules Of(MatchType kind) => _kinds.GetValueOrDefault(kind, _usual);
}
