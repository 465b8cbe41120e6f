namespace Rules.Training;

/// <summary>A level of the skill coach, and what the next one asks for.</summary>
public sealed class SkillTrainingCoachItemData
{
    [Column("TrainingUpgrade_LV")] public int TrainnerLevel = -1;

    /// <summary>The last lesson that is open at this level.</summary>
    [Column("TrainingUpgrade_TrainingID")] public int MaxTrainingID = -1;

    /// <summary>An achievement.</summary>
    [Column("TrainingUpgrade_Condition")] public int UpgradeCondition = -1;
    [Column("TrainingUpgrade_Gold")] public int UpgradeGold = -1;
    [Column("TrainingUpgrade_Diamond")] public int UpgradeDiamond = -1;
    [Column("TrainingUpgrade_ID")] public int ResourceID = -1;

    /// <summary>The skill points that can be piled up.</summary>
    [Column("TrainingUpgrade_MaxAcc")] public int MaxGetPoint = -1;
}

[Root("SkillTrainingTable")]
public sealed class SkillTrainingCoachContainer : TableContainer
{
    [Rows("CoachLevelData", "CoachLevel")] public List<SkillTrainingCoachItemData> items = [];
}

/// <summary>The levels of the skill coach.</summary>
public sealed class SkillTrainingCoachTable
    : BaseTable<int, SkillTrainingCoachItemData, SkillTrainingCoachContainer, SkillTrainingCoachTable>
{
    public SkillTrainingCoachItemData? GetSkillTrainingCoachItemData(int CoachLevel) => Get(CoachLevel);

    protected override bool Build(StringBuilder message, SkillTrainingCoachContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.TrainnerLevel);
}
