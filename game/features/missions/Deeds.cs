namespace Game.Features.Missions;

/// <summary>
/// Where features report what the player did, once the answer of the server is applied. All goals that it can have moved are looked at,
/// each once.
/// </summary>
public static class Deeds
{
    /// <summary>What a match can be, besides played.</summary>
    static readonly Deed[] matchDeeds = [.. Enum.GetValues<Deed>().TakeWhile(deed => deed < Deed.OpenBox)];

    public static void Done(Deed deed) => Look([deed]);

    /// <summary>A match has ended, and its result is applied.</summary>
    public static void MatchDone(MatchType type)
    {
        AchievementManager.OnArcadeAutoReceiveClear();
        Look(matchDeeds);
    }

    static void Look(IEnumerable<Deed> deeds) => AchievementManager.Look(
        deeds.SelectMany(Goals.AchievementsOf).Select(AchievementManager.GetUpdateType)
            .Append(AchievementManager.eUpdateType.Always).Append(AchievementManager.eUpdateType.Alarm));
}
