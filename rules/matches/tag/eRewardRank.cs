namespace Rules.Matches.Tag;

/// <summary>The grades of a tag match.</summary>
public enum eRewardRank
{
    Result_rankSSS = 0, Result_rankSS, Result_rankS, Result_rankA, Result_rankB, Result_rankC, Result_rankD, Result_rankE,
    Result_rankF, Count,
}
