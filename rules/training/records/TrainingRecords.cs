namespace Rules.Training.Records;

/// <summary>One of the player's coaches at work.</summary>
public sealed class CoachStatus
{
    [JsonAttrib] public int Coach_ID { get; set; }
    [JsonAttrib] public eTaskType TaskState { get; set; }

    /// <summary>What the request said that started the work.</summary>
    [JsonAttrib] public int TaskValue { get; set; } = -1;
    [JsonAttrib] public int CurrentLevel { get; set; } = 1;
    [JsonAttrib] public DateTime useStartTime { get; set; }
    [JsonAttrib] public DateTime useEndTime { get; set; }

    /// <summary>The next skill training.</summary>
    [JsonAttrib] public int currentTrainingID { get; set; }
    [JsonAttrib] public int training_count { get; set; }
}

/// <summary>When gym goods can be bought for diamonds.</summary>
public sealed class GymProductSalesPeriod
{
    [JsonAttrib(Name = "IDX")] public int idx { get; set; }
    [JsonAttrib(Name = "START_DATE")] public DateTime start_date { get; set; }
    [JsonAttrib(Name = "END_DATE")] public DateTime end_date { get; set; }
}

/// <summary>Missions that run for a time only.</summary>
public sealed class SuperRichEventMissionInfo
{
    [JsonAttrib] public int PeriodType { get; set; }
    [JsonAttrib] public DateTime expiredDate { get; set; }
}
