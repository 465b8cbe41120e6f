namespace Game.Features.Missions.Trophies;

/// <summary>Which trophies the player has: he wins one when he took the last reward of its page.</summary>
public static class TrophyCase
{
    /// <summary>The one that was won last.</summary>
    public static TrophyData? Won { get; private set; }

    public static bool Has(TrophyData trophy) => GoalsOf(trophy) is { Count: > 0 } goals && goals.TrueForAll(row => AchievementManager.instance.IsRewarded(row.AchievementID));

    public static List<AchievementData> GoalsOf(TrophyData trophy) => AchievementTable.Instance.GetTrophyTabAchivList(trophy.Tab) ?? [];

    /// <summary>0 to 1: of its rewards, those that were taken.</summary>
    public static float ShareOf(TrophyData trophy) =>
        GoalsOf(trophy) is { Count: > 0 } goals ? goals.Count(row => AchievementManager.instance.IsRewarded(row.AchievementID)) / (float)goals.Count : 0;

    /// <summary>Hands the trophy over, if it is complete now.</summary>
    public static void Celebrate(TrophyData trophy)
    {
        if (!Has(trophy))
            return;
        Won = trophy;
        Trophy_bg_Controller.SetTrophyData(trophy);
        GameManager.Goto("TrophyAcquisitionMode");
    }
}
