namespace Rules.Events.Records;

/// <summary>A reward for wins that the player took in an event mode.</summary>
public sealed class EventMode_RewardProgress
{
    [JsonAttrib(Name = "MEMBER_IDX")] public long member_idx { get; set; }
    [JsonAttrib(Name = "EVENT_MODE_INDEX")] public int event_uid { get; set; }
    [JsonAttrib(Name = "WINNING_REWARD_IDX")] public int winning_reward_idx { get; set; }
    [JsonAttrib(Name = "STAGE_ORDER")] public int stage_order { get; set; }
}

/// <summary>A mission of an event mode.</summary>
public sealed class EventMode_MissionRewardProgress
{
    [JsonAttrib(Name = "MEMBER_IDX")] public long member_idx { get; set; }
    [JsonAttrib(Name = "EVENT_MODE_INDEX")] public int event_uid { get; set; }
    [JsonAttrib(Name = "MISSION_ID")] public int mission_id { get; set; }
    [JsonAttrib(Name = "IS_REWARDED")] public bool is_rewarded { get; set; }
    [JsonAttrib(Name = "WIN_COUNT")] public int win_count { get; set; }
    [JsonAttrib(Name = "PLAY_COUNT")] public int play_count { get; set; }
}
