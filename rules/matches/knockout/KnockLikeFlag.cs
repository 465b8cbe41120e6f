namespace Rules.Matches.Knockout;

/// <summary>Which of the first three of the knockout ranking the player liked.</summary>
[Flags]
public enum KnockLikeFlag
{
    None = 0,
    RANKER_1_LIKE = 1,
    RANKER_2_LIKE = 2,
    RANKER_3_LIKE = 4,
}
