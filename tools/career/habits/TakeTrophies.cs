using System.Globalization;

namespace Career;

/// <summary>Takes the rewards of all that he has reached, and of today's missions.</summary>
sealed class TakeTrophies : IHabit
{
    public int Order => 12;

    public void Act(Player player)
    {
        var rewarded = player.Account.Get<Achieved>().Rewarded;
        foreach (var row in AchievementTable.Items.Values
            .Where(row => !rewarded.Contains(row.AchievementID) && (row.UnlockID <= 0 || rewarded.Contains(row.UnlockID)) && IsWorthIt(row, player)
                && Server.AchievementProgress.IsReached(player.Account, row)).ToList())
            player.Send("Achievement/RequestAchievementComplete", ("ACHIEVEMENT_ID", row.AchievementID));

        // The last one of a day pays for all others.
        var day = player.Account.Get<MissionDay>();
        if (DailyMissionTable.Instance.GetTodayMission(player.Now) is not { } today || day.Date != player.Now.Date)
            return;

        var others = today.Places.Count(id => id != DailyMissionTable.NoMission) - 1;
        foreach (var (place, id) in today.Places.Index().Where(mission => mission.Item != DailyMissionTable.NoMission && !day.Taken.Contains(mission.Item)).ToList())
        {
            if (AchievementTable.Instance.Get(id) is { } mission
                && (int.TryParse(mission.AchievementValue, CultureInfo.InvariantCulture, out var target) && mission.AchievementType != AchievementType.DAILY_MISSION_ALL_COMPLETED
                    ? day.Counts.GetMissionValue(place + 1) >= target : player.Account.Get<MissionDay>().Taken.Count >= others))
                player.Send("DailyMission/RequestCompletedDailyMission", ("MISSION_ID", id));
        }
    }

    static bool IsWorthIt(AchievementData row, Player player) => row.AchievementID / 1000 != 14
        && (row.AchievementType != AchievementType.TRAININGSTAGE_COMPLETE_STATE || int.Parse(row.SubCondition, CultureInfo.InvariantCulture) < player.Profile.Level - 1);
}
