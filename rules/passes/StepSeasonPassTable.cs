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
    [Column("OpenDate")] public DateTime OpenDatetoDateTime;
    public string TapName = "";
    public string StepPassName = "";
    public string StepPassDesc = "";
    [Column("StepPassUnLockConditonDesc")] public string UnLockConditonDesc = "";
    public string GuideImage = "";
    public int Set_Destination;

    /// <summary>The points of the pass at which the step begins.</summary>
    [NotInFile] public int PrevStepTotalExp;

    [NotInFile] public int MaxLevel;
}

/// <summary>A level of a step, what it takes and what it pays.</summary>
public sealed class StepSeasonPassData
{
    public int GroupUid;
    public int PassLevel;
    public int RequiredPoint;
    public int FreeRewardPackageID;
    public int PaidRewardPackageID;

    /// <summary>From the beginning of the step to that of the level.</summary>
    [NotInFile] public int PreviousLevelExpTotal;
}

/// <summary>The steps of the stepwise season pass.</summary>
public sealed class StepSeasonPassContainer : TableContainer
{
    public List<StepSeasonPassListData> StepSeasonPassList = [];
    [Rows("StepSeasonPassGroupData")] public List<StepSeasonPassGroupData> StepSeasonPassGroupList = [];
    [Rows("StepSeasonPassData")] public List<StepSeasonPassData> StepSeasonPassRewardList = [];
}

/// <summary>A step with its levels, in their order.</summary>
public sealed class StepSeasonGroup(StepSeasonPassGroupData groupData, List<StepSeasonPassData> rewardList)
{
    public StepSeasonPassGroupData GroupData => groupData;
    public List<StepSeasonPassData> Rewards => rewardList;
    public int PreviousStepExp => groupData.PrevStepTotalExp;
    public int StepId => groupData.StepId;
    public int CurGroupMaxLevel => groupData.MaxLevel;
    public int GroupUid => groupData.GroupUid;
    public DateTime OpenDate => groupData.OpenDatetoDateTime;
    public int DisplayStartLevel => groupData.DisplayStartLevel;

    public StepSeasonPassData? GetPassRewardData(int passlv) => rewardList.Find(level => level.PassLevel == passlv);

    /// <summary>The level in which some points lie; -1 before the step begins, and its last one from its end on.</summary>
    public int LevelCalcBaseOnExp(long myExp) => myExp < PreviousStepExp ? -1
        : rewardList.Find(level => myExp < PreviousStepExp + level.PreviousLevelExpTotal + level.RequiredPoint)?.PassLevel ?? CurGroupMaxLevel;
}

/// <summary>A pass with its steps, in their order.</summary>
public sealed class StepSeasonPassDataGroup(StepSeasonPassListData passData, Dictionary<int, StepSeasonGroup> steps)
{
    public int PassUID => passData.UID;
    public int DefaultExp => passData.DefaultPoint;
    public int Order => passData.OrderNumber;
    public string TabName => passData.TapName;
    public SeasonPassType SeasonPassType => passData.PassType;

    /// <summary>Chapters whose stars count.</summary>
    public List<int> SubTypeCondition => passData.SubTypeCondition;

    /// <summary>By their numbers.</summary>
    public IReadOnlyDictionary<int, StepSeasonGroup> StepGroupList => steps;

    public StepSeasonGroup? GetStepSeasonGroupByStepId(int stepid) => steps.Values.FirstOrDefault(step => step.StepId == stepid);

    /// <summary>The last step that some points have reached; 1 before the first.</summary>
    public int GetMaxStepWithExp(long myExp) => steps.Values.LastOrDefault(step => step.PreviousStepExp <= myExp)?.StepId ?? 1;
}

/// <summary>The passes that are bought step by step, by their numbers.</summary>
public sealed class StepSeasonPassTable : BaseTable<int, StepSeasonPassDataGroup, StepSeasonPassContainer, StepSeasonPassTable>
{
    readonly List<StepSeasonPassGroupData> _groups = [];

    public IReadOnlyCollection<StepSeasonPassDataGroup> GetStepSeasonPassList() => Items.Values;

    /// <summary>The steps of all passes.</summary>
    public IReadOnlyList<StepSeasonPassGroupData> GetStepSeasonPassGroupDataList() => _groups;

    public StepSeasonPassDataGroup? GetStepSeasonPass(int passuid) => Get(passuid);

    /// <summary>Stars that the player has won in the chapters of a pass.</summary>
    public static int CalcStepSubStoryModeStarPassMissionCount(StepSeasonPassDataGroup passData, IReadOnlyCollection<SubStoryMissionProgressInfo> progressList) => passData.SubTypeCondition
        .Select(id => SubStoryModeTable.Instance.GetSubStoryModeData(id)).OfType<SubStoryModeData>()
        .SelectMany(mode => mode.StageGroupID).Sum(chapter => progressList.Count(star => star.stage_group_id == chapter));

    public override void Release()
    {
        base.Release();
        _groups.Clear();
    }

    protected override bool Build(StringBuilder message, StepSeasonPassContainer container, bool checkValidity)
    {
        _groups.AddRange(container.StepSeasonPassGroupList);
        foreach (var row in container.StepSeasonPassList)
        {
            row.SubTypeCondition.RemoveAll(chapter => chapter < 0);
            var (steps, begin) = (new Dictionary<int, StepSeasonGroup>(), 0);
            foreach (var step in container.StepSeasonPassGroupList.Where(step => step.PassUID == row.UID).OrderBy(step => step.StepId))
            {
                List<StepSeasonPassData> levels = [.. container.StepSeasonPassRewardList.Where(level => level.GroupUid == step.GroupUid).OrderBy(level => level.PassLevel)];
                if (levels.Count == 0)
                    return Fail(message, $"StepSeasonPassRewardList zero : {step.GroupUid}, {row.UID}");
                if (!steps.TryAdd(step.GroupUid, new(step, levels)))
                    return Fail(message, $"ID : {step.GroupUid} is Conflicts!");

                (step.PrevStepTotalExp, step.MaxLevel) = (begin, levels[^1].PassLevel);
                foreach (var level in levels)
                {
                    level.PreviousLevelExpTotal = begin - step.PrevStepTotalExp;
                    begin += level.RequiredPoint;
                }
            }

            if (steps.Count == 0)
                return Fail(message, $"StepSeasonPassGroupList zero : {row.UID}");
            Items[row.UID] = new(row, steps);
        }
        return Succeed(message, Items.Count);
    }
}
