namespace Rules.Leagues;

/// <summary>What a spot of the star-point road gives.</summary>
public enum SpotGroupItemType
{
    FirstReward = 1, WeeklyReward, EventReward, BoxInfo, ContentUnlock,
}
