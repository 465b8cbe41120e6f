namespace Rules.Matches.Eventleague;

/// <summary>The box that the first victory over each step of the week's ladder brings.</summary>
public static class EventLeaguePrizes
{
    /// <summary>What may be in it: a row of the rewards of matches.</summary>
    public static int BoxOf(EventLeagueNpc step) => MatchRewardTable.Instance.GetRewardIndex(10 * step.EventDifficulty + step.EventNpcOrderNo);
}
