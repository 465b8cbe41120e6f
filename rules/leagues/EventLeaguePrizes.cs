namespace Rules.Leagues;

/// <summary>What the first victory over each step of the week's ladder pays.</summary>
public static class EventLeaguePrizes
{
    const int First = 26100;

    public static int PackageOf(EventLeagueNpc step) => First + 10 * step.EventDifficulty + step.EventNpcOrderNo;
}
