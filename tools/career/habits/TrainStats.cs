namespace Career;

/// <summary>Hires coaches for single stats, and keeps them busy with the one that lags most.</summary>
sealed class TrainStats : IHabit
{
    public int Order => 51;

    public void Act(Player player)
    {
        foreach (var row in CoachTable.Instance.Coaches.Values.Where(row => row.TrainableStats.Count > 0 && player.Profile.Level >= AchievementTable.LevelOf(row.AchievementID)).ToList())
        {
            CoachStatus? Coach() => player.Account.Get<CoachList>().Coaches.Find(coach => coach.Coach_ID == row.Coach_ID);
            if (Coach() == null && row is { isVisible: true, InitialPay: false } && player.Profile.Gold > 2 * row.EmployGold)
                player.Send("Training/requestEmployCoach", ("COACH_ID", row.Coach_ID));
            if (Coach() is { TaskState: not eTaskType.REST } busy && busy.useEndTime <= player.Now)
                player.Send("Training/requestWorkRelease", ("COACH_ID", row.Coach_ID), ("WORK_DONE_TYPE", 0));
            if (Coach() is not { TaskState: eTaskType.REST })
                continue;

            var stats = player.Account.Get<StatData>();
            var next = row.TrainableStats.Select(stat => stats[stat.Stats_ID]).MinBy(stat => stat.STAT_LEVEL)!;
            if (CoachTable.Instance.GetTrainingCost(next.STAT_ID, next.STAT_LEVEL) is { } cost && cost.LimitBreakLevel <= player.Profile.Level && cost.Price * 3 < player.Profile.Gold)
                player.Send("Training/requestWorkStart", ("COACH_ID", row.Coach_ID), ("TASK_TYPE", 1), ("TASK_VALUE", (int)next.STAT_ID), ("TASK_COUNT", 1), ("PRICE_IS_CASH", false));
        }
    }
}
