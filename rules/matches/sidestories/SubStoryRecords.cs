namespace Rules.Matches.Sidestories;

/// <summary>A star that the player has earned.</summary>
public sealed class SubStoryMissionProgressInfo
{
    [JsonAttrib(Name = "STAGE_GROUP_DATA_ID")] public int stage_group_id { get; set; }
    [JsonAttrib(Name = "STAGE_DATA_ID")] public int Stage_id { get; set; }
    [JsonAttrib(Name = "STAGE_MISSION_ID")] public int stage_mission_id { get; set; }
}

/// <summary>What a chapter has paid: the stars of up to three steps.</summary>
public sealed class SubStoryRewardInfo
{
    [JsonAttrib] public int total_stage_mission_point_ID { get; set; }
    [JsonAttrib] public int reward1 { get; set; }
    [JsonAttrib] public int reward2 { get; set; }
    [JsonAttrib] public int reward3 { get; set; }
}
