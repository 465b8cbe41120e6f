namespace Rules.Training;

/// <summary>A coach and what training with him is like.</summary>
public class CoachItemData
{
    public int Coach_ID;
    public string Name = "";

    /// <summary>Chooses the coach's way of speaking.</summary>
    [Column("ToneType")] public string ScriptTypeID = "";
    public string Img_Name = "";
    [Column("Visible")] public bool isVisible;
    public int ShowPriority;
    public bool InitialPay;
    [Column("Training_MinTp")] public int TrainingMinTP;
    [Column("Training_MaxTp")] public int TrainingMaxTP;
    public int TP_Effi_HD;
    public int TrainingTime_Effi_HD;
    [Column("Training_DefaultTime")] public int TrainingDefaultTime;
    [Column("Training_LevelHandler")] public double TrainingLevelHandler;
    [Column("Training_TimeHandler")] public double TrainingTimeHandler;
    [Column("Employ_Cash")] public int EmployCash;
    [Column("Employ_Gold")] public int EmployGold;
    [Column("UnlockAchvID")] public int AchievementID;
    public string DefaultSound = "";
    public string WaitSound = "";
    public string ResultSound = "";
}

public sealed class Coach : CoachItemData
{
    [NotInFile] public List<TrainableStat> TrainableStats = [];
}

/// <summary>A stat that a coach trains.</summary>
public sealed class TrainableStat
{
    [JsonAttrib] public int Coach_ID;
    [JsonAttrib] public StatType Stats_ID;
}

/// <summary>What one level of a stat costs.</summary>
public sealed class TrainingCostItem
{
    [Column("Stats_ID")] public StatType StatId;
    [Column("Stats_LV")] public int StatLevel;
    [Column("Price_Gold")] public long Price;

    /// <summary>Seconds.</summary>
    [Column("Spend_Time")] public long TrainingSecs;

    /// <summary>The player's level that it asks for; 0 for none.</summary>
    [Column("Training_LimitBreak")] public int LimitBreakLevel;
}

public sealed class CoachContainer : TableContainer
{
    [Rows("CoachData")] public List<Coach> coaches = [];
    [Rows("TrainableStatsData")] public List<TrainableStat> trainableStats = [];
    [Rows("TrainingData")] public List<TrainingCostItem> trainingCosts = [];
}

/// <summary>The coaches, and what training costs.</summary>
public sealed class CoachTable : BaseTable<int, Coach, CoachContainer, CoachTable>
{
    public Dictionary<int, Coach> Coaches => Items;
    public Dictionary<StatType, List<TrainingCostItem>> TrainingCost { get; } = [];

    public Coach? GetCoach(int coach_id) => Get(coach_id);

    public TrainingCostItem? GetTrainingCost(StatType type, int level) => TrainingCost.GetValueOrDefault(type)?.Find(row => row.StatLevel == level);

    public override void Release()
    {
        base.Release();
        TrainingCost.Clear();
    }

    protected override bool Build(StringBuilder message, CoachContainer container, bool checkValidity)
    {
        foreach (var rows in container.trainingCosts.GroupBy(row => row.StatId))
            TrainingCost[rows.Key] = [.. rows];

        var fits = AddRows(message, container.coaches, row => row.Coach_ID);
        foreach (var stat in container.trainableStats)
        {
            if (Items.TryGetValue(stat.Coach_ID, out var coach))
                coach.TrainableStats.Add(stat);
            else if (checkValidity)
                fits = Fail(message, $"(Coach_ID:{stat.Coach_ID}) Stats_ID:{stat.Stats_ID} doesn't exist on the CoachTable!");
        }

        return fits;
    }
}
