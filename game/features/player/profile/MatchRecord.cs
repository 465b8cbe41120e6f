using static Rules.Player.Records.PlayLogType;

namespace Game.Features.Player.Profile;

/// <summary>Matches that a player has won and lost, as his counters tell.</summary>
public readonly record struct MatchRecord(long Won, long Lost)
{
    static readonly Dictionary<MatchType, (PlayLogType Won, PlayLogType Lost)[]> _counters = new()
    {
        [MatchType.CHALLENGER] = [(ChallengerMatchWinCount, ChallengerMatchLoseCount), (RankerMatchWinCount, RankerMatchLoseCount), (RevengeMatchWinCount, RevengeMatchLoseCount)],
        [MatchType.ARCADE] = [(ArcadeWinCount, ArcadeLoseCount)],
        [MatchType.PROMOTER] = [(PromoterMatchWinCount, PromoterMatchLoseCount)],
    };

    static readonly (PlayLogType Won, PlayLogType Lost)[] _defence =
    [
        (ChallengerMatch_DefenseWinCount, ChallengerMatch_DefenseLoseCount), (GroupMatch_DefenseWinCount, GroupMatch_DefenseLoseCount),
        (RevengeMatch_DefenseWinCount, RevengerMatch_DefenseLoseCount),
    ];

    /// <summary>All that he went into himself.</summary>
    public static MatchRecord Of(List<PlayLog> logs) => Sum(logs, _counters.Values.SelectMany(counters => counters));

    public static MatchRecord Of(List<PlayLog> logs, MatchType type) => Sum(logs, _counters[type]);

    /// <summary>Those in which his boxer defended his place without him.</summary>
    public static MatchRecord OfDefence(List<PlayLog> logs) => Sum(logs, _defence);

    static MatchRecord Sum(List<PlayLog> logs, IEnumerable<(PlayLogType Won, PlayLogType Lost)> counters) =>
        counters.Aggregate(new MatchRecord(), (sum, counter) => new(sum.Won + logs.GetValue(counter.Won), sum.Lost + logs.GetValue(counter.Lost)));
}
