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
    public string OpenDate = "";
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
