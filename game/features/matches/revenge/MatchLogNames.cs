namespace Game.Features.Matches.Revenge;

/// <summary>The log knows players by their names, and the league's own boxers by the id of a text.</summary>
public static class MatchLogNames
{
    public static bool IsLeaguesOwn(this MatchLogItem match) => match.TARGET_MEMBER_IDX == 0;

    public static string OpponentName(this MatchLogItem match) => match.IsLeaguesOwn() ? StringTable.Instance.GetItem(match.MemberName) : match.MemberName;
}
