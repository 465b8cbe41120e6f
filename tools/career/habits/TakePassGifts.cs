namespace Career;

/// <summary>Takes what the passes have for somebody without a ticket.</summary>
sealed class TakePassGifts : IHabit
{
    public int Order => 18;

    public void Act(Player player)
    {
        var account = player.Account;
        var training = account.Get<MissionPassRun>();
        foreach (var row in MissionPassTable.Instance.GetMissionGrouptDataAll().Where(group => group.SeasonPassID == training.PassId)
            .SelectMany(group => MissionPassTable.Instance.GetMissionList(group.MissionGroupID) ?? []))
            while (training.Missions.Find(one => one.mission_id == row.MissionID) is { } mission && row.CanTake(mission.value, mission.free_reward_count)
                && player.Send(ZRServiceAddress.MissionPass.url_requestMissionPassExpReward,
                    ("SEASONMISSION_PASS_ID", training.PassId), ("MISSIONPASS_MISSION_GROUP_ID", row.Set_MissionGroupID), ("MISSIONPASS_MISSION_ID", row.MissionID)) != null)
                training = account.Get<MissionPassRun>();

        for (var level = 1; level <= training.Level; level++)
            if (training.CanTake(level, isFree: true))
                player.Send(ZRServiceAddress.MissionPass.url_requestMissionPassreward, ("SEASONPASSID", training.PassId), ("REWARDLEVEL", level), ("FREE", true));

        foreach (var run in account.Get<SeasonPassRuns>().Runs.ToList())
            for (var level = 1; level <= run.Level; level++)
                if (run.CanTake(level, isFree: true))
                    player.Send(ZRServiceAddress.SeasonPass.url_requestReceiveSeasonPassReward, ("PASS_ID", run.PassId), ("REWARD_PASS_LEVEL", level), ("IS_FREE_REWARD", true));

        foreach (var pass in StepSeasonPassTable.Instance.GetStepSeasonPassList())
        foreach (var step in pass.StepGroupList.Values)
        foreach (var row in step.Rewards.Where(row => StepPasses.CanTake(account, pass, step, row)))
            player.Send(ZRServiceAddress.SeasonPass.url_requestReceiveStepSeasonPassReward,
                ("PASS_UID", pass.PassUID), ("PASS_STEP", step.StepId), ("REWARD_PASS_LEVEL", row.PassLevel), ("REWARD_TYPE", (int)PassTracks.Free));
    }
}
