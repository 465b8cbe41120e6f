namespace Game.Tests.Features;

/// <summary>Achievements for tests that need no table of them.</summary>
static class Achievements
{
    /// <summary>Begins with these ones done.</summary>
    public static void Reward(params int[] ids)
    {
        foreach (var id in ids)
            AchievementTable.Items[id] = new() { AchievementID = id, missionType = MissionType.Hide, UnlockID = -1 };
        AchievementManager.instance.Init(new() { { AchievementManager.ACHIEVEMENTS, ids.Select(id => new AchievementStatus { AchievementID = id, isRewarded = true }).ToList() } });
    }
}
