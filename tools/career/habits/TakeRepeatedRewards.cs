using System.Globalization;

namespace Career;

/// <summary>Takes what stands under "Again and again", as often as it is reached.</summary>
sealed class TakeRepeatedRewards : IHabit
{
    public int Order => 12;

    public void Act(Player player)
    {
        foreach (var status in player.Account.Get<RepeatCounts>().All.ToList())
            for (var done = status.StatusValue; AchievementTable.Instance.Get(status.AchievementID) is { } mission && IsDone(mission, done); done -= GoalOf(mission))
                player.Send(ZRServiceAddress.url_requestRepeatAchievementComplete, ("ACHIEVEMENT_ID", mission.AchievementID));
    }

    static bool IsDone(AchievementData mission, int done) => GoalOf(mission) is > 0 and var goal && done >= goal;

    static int GoalOf(AchievementData mission) => int.Parse(mission.AchievementValue, CultureInfo.InvariantCulture);
}
