namespace Rules.Clans;

/// <summary>Where a clan stands on its way to a match.</summary>
public enum ClanMatchState
{
    NONE = -1,
    NORMAL = 1,
    QUEUE = 2,
    WAITING = 3,
    MATCHING = 4,
}

/// <summary>Where a duel of two clans stands.</summary>
public enum ClanState
{
    Invalid = 0, Ready, Start, End,
}
