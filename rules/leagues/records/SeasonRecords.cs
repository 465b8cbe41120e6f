namespace Rules.Leagues.Records;

/// <summary>A reward that the player took on the star-point road.</summary>
public sealed class StarPointRoadProgressData
{
    [JsonAttrib(Name = "MEMBER_IDX")] public long member_idx { get; set; }
    [JsonAttrib(Name = "SPOT_ID")] public int spot_id { get; set; }
    [JsonAttrib(Name = "REWARD_INFO_ID")] public int reward_info_id { get; set; }
}

/// <summary>When the star-point road has further spots.</summary>
public sealed class StarPointRoadEventInfo
{
    [JsonAttrib(Name = "EVENT_UID")] public int event_uid { get; set; }
    [JsonAttrib(Name = "START_DATE")] public DateTime start_date { get; set; }
    [JsonAttrib(Name = "END_DATE")] public DateTime end_date { get; set; }
}
