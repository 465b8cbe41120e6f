namespace Rules.Training;

/// <summary>One lesson with a skill coach. Lessons are numbered without gaps.</summary>
public sealed class SkillTrainingItemData
{
    [Column("Training_ID")] public int Training_ID = -1;
    [Column("Training_Gold")] public int UseGold = -1;

    /// <summary>Seconds.</summary>
    [Column("Training_Time")] public int UseTime = -1;

    /// <summary>The skill points that it gives.</summary>
    [Column("Training_Point")] public int GetPoint = -1;
}

public sealed class SkillTrainingContainer : TableContainer
{
    [Rows("SkillTrainingData", "SkillTraining")] public List<SkillTrainingItemData> items = [];
}

/// <summary>The lessons in which skill points are earned.</summary>
public sealed class SkillTrainingTable : BaseTable<int, SkillTrainingItemData, SkillTrainingContainer, SkillTrainingTable>
{
    public SkillTrainingItemData? GetSkillTrainingItemData(int training_id) => Get(training_id);

    /// <summary>The gold for so many lessons in a row.</summary>
    public int GetSkillTrainingUseGold(int training_id, int count) => Lessons(training_id, count).Sum(row => row.UseGold);

    /// <summary>The seconds of so many lessons in a row.</summary>
    public long GetSkillTrainingUseTime(int training_id, int count) => Lessons(training_id, count).Sum(row => (long)row.UseTime);

    protected override bool Build(StringBuilder message, SkillTrainingContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.Training_ID);

    IEnumerable<SkillTrainingItemData> Lessons(int first, int count) =>
        Enumerable.Range(first, Math.Max(0, count)).Select(id => Get(id)).OfType<SkillTrainingItemData>();
}
