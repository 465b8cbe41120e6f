using static Rules.Matches.Sidestories.StageMissionData.eMissionType;

namespace Game.Features.Matches.Sidestories;

/// <summary>What a victory in the chosen fight earns, beside the way to the next one.</summary>
public sealed partial class SubStoryModeManager
{
    /// <summary>Whether a mission is met, by what was counted and what it asks for.</summary>
    static readonly Dictionary<StageMissionData.eMissionType, Func<int, int, bool>> Tests = new()
    {
        [VictoryWithinRound] = (round, target) => round <= target,
        [VictoryWithinDown] = (downs, target) => downs <= target,
        [WinningHPRate] = (percent, target) => percent >= target,
        [WinningUseMegaPunch] = (uses, target) => uses >= target,
        [WinningEvadeAllMegaPunch] = (taken, target) => taken == target,
        [WinningUseMegaPunchAttack] = (hits, target) => hits >= target,
        [WinningNotUseMegaPunch] = (uses, target) => uses == target,
        [WinningWithoutStun] = (dazes, target) => dazes <= target,
        [WinningUseTargetBuff] = (starts, target) => starts >= target,
        [WinningUseTargetDebuff] = (starts, target) => starts >= target,
    };

    readonly List<StageMissionData> CurrentStageMissionDatas = [];

    /// <summary>How often each buff and debuff has started in this fight.</summary>
    readonly Dictionary<(BuffType type, int id), int> StageMissionTargetBuffDataContainer = [];

    /// <summary>Met in this fight.</summary>
    [Runtime] public List<int> CurrentStageCompletedMissionIDList { get; } = [];

    /// <summary>How often the player was dazed in this fight.</summary>
    [Runtime] public int PlayerGroggyCount { get; set; }

    /// <summary>The player's mega punches in this fight, also those that missed.</summary>
    [Runtime] public int PlayerMegaPunchCount { get; set; }

    /// <summary>What the victory itself must look like. Where two missions ask for it, the milder one says whether points can win.</summary>
    public eVictoryWithinRoundType CurrentVictoryWithinRoundType => (eVictoryWithinRoundType)CurrentStageMissionDatas
        .Where(mission => mission.MissionType == VictoryWithinRound).Select(mission => mission.TargetValue).DefaultIfEmpty((int)eVictoryWithinRoundType.Round_1).Max();

    /// <summary>Those that are done stand first.</summary>
    public List<StageMissionData> GetMissions(SubStoryStageData stage) =>
        [.. stage.StageMissionID.Select(Table.GetStageMissionData).OfType<StageMissionData>().OrderByDescending(mission => IsStageMissionCompleted(mission.ID))];

    /// <summary>The player has chosen a fight with these missions.</summary>
    public void SetStageMissionDataContainer(List<int> missionIDList)
    {
        CurrentStageMissionDatas.Clear();
        CurrentStageMissionDatas.AddRange(missionIDList.Select(Table.GetStageMissionData).OfType<StageMissionData>());
    }

    public bool IsSpecificStageMissionActivated(StageMissionData.eMissionType missionType) => CurrentStageMissionDatas.Exists(mission => mission.MissionType == missionType);

    /// <summary>A fight begins: nothing of the last one counts.</summary>
    public void ResetCounters()
    {
        (PlayerGroggyCount, PlayerMegaPunchCount) = (0, 0);
        StageMissionTargetBuffDataContainer.Clear();
        CurrentStageCompletedMissionIDList.Clear();
    }

    /// <summary>The screens of the fight are left.</summary>
    public void ResetMissionData()
    {
        ResetCounters();
        CurrentStageMissionDatas.Clear();
    }

    public void SetStageMissionTargetBuffActiveCount(BuffType buffType, int skillBuffID) =>
        StageMissionTargetBuffDataContainer[(buffType, skillBuffID)] = CountOf(buffType, skillBuffID) + 1;

    /// <summary>The player has won: what else has he done?</summary>
    /// <param name="round">The round of the knock-out; a decision on points comes after the last one.</param>
    /// <param name="health">What is left, in percent.</param>
    /// <param name="own">His record of the match.</param>
    public void JudgeVictory(int round, int health, GameResultAttribute own)
    {
        CurrentStageCompletedMissionIDList.Clear();
        CurrentStageCompletedMissionIDList.AddRange(CurrentStageMissionDatas.Where(mission => Tests[mission.MissionType](mission.MissionType switch
        {
            VictoryWithinRound => round,
            VictoryWithinDown => own.GetTotalDownCount(),
            WinningHPRate => health,
            WinningEvadeAllMegaPunch => own.megaPunchShotCount,
            WinningUseMegaPunchAttack => own.megaPunchSuccessfulCount,
            WinningWithoutStun => PlayerGroggyCount,
            WinningUseTargetBuff => CountOf(BuffType.Buff, mission.MissionSubCondition),
            WinningUseTargetDebuff => CountOf(BuffType.Debuff, mission.MissionSubCondition),
            _ => PlayerMegaPunchCount,
        }, mission.TargetValue)).Select(mission => mission.ID).Distinct());
    }

    int CountOf(BuffType type, int id) => StageMissionTargetBuffDataContainer.GetValueOrDefault((type, id));
}
