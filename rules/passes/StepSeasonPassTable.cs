namespace Rules.Passes;

/// <summary>A pass that is bought step by step.</summary>
public sealed class StepSeasonPassListData
{
    public int UID;
    public SeasonPassType PassType;
    public string TapName = "";
    public List<int> SubTypeCondition = [];
    public int OrderNumber;
    public int DefaultPoint;
}

/// <summary>A step of it.</summary>
public sealed class StepSeasonPassGroupData
{
    public int GroupUid;
    public int ProductId;
    [Column("PassUid")] public int PassUID;
    public int StepId;
    public int Unlock_AchvID;
    public int DisplayStartLevel;
    public DateTime OpenDate;
    public string TapName = "";
    public string StepPassName = "";
    public string StepPassDesc = "";
    [Column("StepPassUnLockConditonDesc")] public string UnLockConditonDesc = "";
    public string GuideImage = "";
    public int Set_Destination;
}

/// <summary>A level of a step, what it takes and what it pays.</summary>
public sealed class StepSeasonPassData
{
    public int GroupUid;
    public int PassLevel;
    public int RequiredPoint;
    public int FreeRewardPackageID;
    public int PaidRewardPackageID;
}

/// <summary>The steps of the stepwise season pass.</summary>
public sealed class StepSeasonPassContainer : TableContainer
{
    public List<StepSeasonPassListData> StepSeasonPassList = [];
    [Rows("StepSeasonPassGroupData")] public List<StepSeasonPassGroupData> StepSeasonPassGroupList = [];
    [Rows("StepSeasonPassData")] public List<StepSeasonPassData> StepSeasonPassRewardList = [];
}

/// <summary>A step with its levels, and the points at which it begins in its pass.</summary>
public sealed class StepSeasonGroup(StepSeasonPassGroupData groupData, List<StepSeasonPassData> rewardList, int previousStepExp)
{
    public StepSeasonPassGroupData GroupData => groupData;

    /// <summary>In their order.</summary>
    public List<StepSeasonPassData> Rewards => rewardList;
    public int PreviousStepExp => previousStepExp;
    public int StepId => groupData.StepId;

    /// <summary>The highest level of the step.</summary>
    public int CurGroupMaxLevel => rewardList[^1].PassLevel;

    /// <summary>The points at which the next step begins.</summary>
    public int End => previousStepExp + rewardList.Sum(level => level.RequiredPoint);

    /// <summary>From the beginning of the step to that of a level.</summary>
    public int PreviousLevelExpTotal(int passlv) => rewardList.TakeWhile(level => level.PassLevel < passlv).Sum(level => level.RequiredPoint);

    public StepSeasonPassData? GetPassRewardData(int passlv) => rewardList.Find(level => level.PassLevel == passlv);

    /// <summary>The level in which some points lie; -1 before the step begins, and its last one from its end on.</summary>
    public int LevelCalcBaseOnExp(long myExp) => myExp < previousStepExp ? -1
        : rewardList.Find(level => myExp < previousStepExp + PreviousLevelExpTotal(level.PassLevel) + level.RequiredPoint)?.PassLevel ?? CurGroupMaxLevel;
}

/// <summary>A pass with its steps, in their order.</summary>
public sealed class StepSeasonPassDataGroup(StepSeasonPassListData passData, List<StepSeasonGroup> steps)
{
    public StepSeasonPassListData PassData => passData;

    public List<StepSeasonGroup> StepGroupList => steps;

    public StepSeasonGroup? GetStepSeasonGroupByStepId(int stepid) => steps.Find(step => step.StepId == stepid);

    /// <summary>The last step that some points have reached; 1 before the first.</summary>
    public int GetMaxStepWithExp(long myExp) => steps.FindLast(step => step.PreviousStepExp <= myExp)?.StepId ?? 1;
}

/// <summary>The passes that are bought step by step, by their numbers.</summary>
public sealed class StepSeasonPassTable : BaseTable<int, StepSeasonPassDataGroup, StepSeasonPassContainer, StepSeasonPassTable>
{
    public IReadOnlyCollection<StepSeasonPassDataGroup> GetStepSeasonPassList() => Items.Values;

    public StepSeasonPassDataGroup? GetStepSeasonPass(int passuid) => Get(passuid);

    protected override bool Build(StringBuilder message, StepSeasonPassContainer container, bool checkValidity)
    {
        foreach (var row in container.StepSeasonPassList)
        {
            var (steps, begin) = (new List<StepSeasonGroup>(), 0);
            foreach (var step in container.StepSeasonPassGroupList.Where(step => step.PassUID == row.UID).OrderBy(step => step.StepId))
            {
                List<StepSeasonPassData> levels = [.. container.StepSeasonPassRewardList.Where(level => level.GroupUid == step.GroupUid).OrderBy(level => level.PassLevel)];
                if (levels.Count == 0)
                    return Fail(message, $"StepSeasonPassRewardList zero : {step.GroupUid}, {row.UID}");
                steps.Add(new(step, levels, begin));
                begin = steps[^1].End;
            }

            if (steps.Count == 0)
                return Fail(message, $"StepSeasonPassGroupList zero : {row.UID}");
            Items[row.UID] = new(row, steps);
        }
        return Succeed(message, Items.Count);
    }
}
