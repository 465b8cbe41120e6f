namespace Game.Features.Leagues;

/// <summary>The best of the league, wherever they fight.</summary>
public sealed class DivisionTopRanking(IEnumerable<DivisionTopRankingProfileData> rows) : List<DivisionTopRankingProfileData>(rows)
{
    /// <summary>From 1; 0 when the player is not among them.</summary>
    public int MyRank => FindIndex(IsMine) + 1;

    public DivisionTopRankingProfileData? MyData => Find(IsMine);

    static bool IsMine(DivisionTopRankingProfileData row) => row.MEMBER_IDX == GameService.memberIdx;
}
