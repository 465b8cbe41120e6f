namespace Career;

/// <summary>Keeps the skill coach busy: as many lessons as a third of the gold pays for.</summary>
sealed class TakeLessons : IHabit
{
    public int Order => 35;

    public void Act(Player player)
    {
        var coach = player.Account.Get<CoachList>().Coaches[0];
        if (player.Profile.Level < 3)
            return;

        if (coach.TaskState != eTaskType.REST)
        {
            if (coach.useEndTime > player.Now || player.Send("Training/requestWorkDone", ("COACH_ID", 0), ("WORK_DONE_TYPE", 0)) == null)
                return;
        }

        coach = player.Account.Get<CoachList>().Coaches[0];
        var level = SkillTrainingCoachTable.Instance.GetSkillTrainingCoachItemData(coach.CurrentLevel)!;
        var open = level.MaxTrainingID - coach.currentTrainingID;
        if (open <= 0)
        {
            if (level.UpgradeGold > 0 && player.Profile.Level >= AchievementTable.LevelOf(level.UpgradeCondition) && player.Profile.Gold > 3 * level.UpgradeGold)
                player.Send("Training/requestCoachLevelUp", ("COACH_ID", 0), ("WORK_DONE_TYPE", 0));
            return;
        }

        // Two while he plays; what takes the night once he is about to leave.
        var count = Enumerable.Range(1, Math.Min(3, open)).LastOrDefault(n => SkillTrainingTable.Instance.GetSkillTrainingUseGold(coach.currentTrainingID, n) * 3 < player.Profile.Gold);
        if (count > 0)
            player.Send("Training/requestWorkStart", ("COACH_ID", 0), ("TASK_TYPE", 1), ("TASK_VALUE", 0), ("TASK_COUNT", count), ("PRICE_IS_CASH", false));
    }
}
