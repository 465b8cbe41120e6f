namespace Rules.Missions.Records;

/// <summary>The player's mission pass. Bit n - 1 stands for the reward of level n.</summary>
public sealed class MissionPassGameInfo
{
    [JsonAttrib(Name = "EXP")] public int exp { get; set; }
    [JsonAttrib(Name = "FREE_REWARD_BIT")] public long free_reward_bit { get; set; }

    /// <summary>1 and more open the paid rewards.</summary>
    [JsonAttrib(Name = "PURCHASE_TYPE")] public int purchase_type { get; set; }
    [JsonAttrib(Name = "PURCHASE_REWARD_BIT")] public long purchase_reward_bit { get; set; }

    /// <summary>Rewards taken above the last level.</summary>
    [JsonAttrib(Name = "OVER_REWARD_ORDER")] public int over_reward_order { get; set; }
    [JsonAttrib(Name = "LAST_UPDATE_DATE")] public DateTime last_update_date { get; set; }
    [JsonAttrib(Name = "EXPIRED_DATE")] public DateTime expired_date { get; set; }
}

public sealed class MissionPassMissionInfo
{
    [JsonAttrib(Name = "MISSION_GROUP_ID")] public int mission_group_id { get; set; }
    [JsonAttrib(Name = "MISSION_ID")] public int mission_id { get; set; }
    [JsonAttrib(Name = "VALUE")] public int value { get; set; }
    [JsonAttrib(Name = "FREE_REWARD_COUNT")] public int free_reward_count { get; set; }
    [JsonAttrib(Name = "PURCHASE_REWARD_COUNT")] public int purchase_reward_count { get; set; }
    [JsonAttrib(Name = "LAST_UPDATE_DATE")] public DateTime last_update_date { get; set; }
    [JsonAttrib(Name = "EXPIRED_DATE")] public DateTime expired_date { get; set; }
}

/// <summary>How often a match saw something special that missions count.</summary>
public sealed class MissionPassAnalytics
{
    /// <summary>An <see cref="eSpecialSkill"/>.</summary>
    [JsonAttrib] public int mission_type { get; set; }
    [JsonAttrib] public int value { get; set; }
}

/// <summary>The player in one season pass.</summary>
public sealed class SeasonPassMemberInfo
{
    [JsonAttrib(Name = "MEMBER_IDX")] public long member_idx { get; set; }
    [JsonAttrib(Name = "PASS_ID")] public int pass_id { get; set; }

    /// <summary>Within the level.</summary>
    [JsonAttrib(Name = "EXP")] public int pass_exp { get; set; }
    [JsonAttrib(Name = "PASS_LEVEL")] public int pass_level { get; set; }
}

public sealed class SeasonPassPurchaseInfo
{
    [JsonAttrib(Name = "MEMBER_IDX")] public long member_idx { get; set; }
    [JsonAttrib(Name = "PASS_ID")] public int pass_id { get; set; }
    [JsonAttrib(Name = "START_DATE")] public DateTime start_date { get; set; }
    [JsonAttrib(Name = "END_DATE")] public DateTime end_date { get; set; }
}

/// <summary>Which rewards of one level were taken.</summary>
public sealed class SeasonPassRewardProgress
{
    [JsonAttrib(Name = "MEMBER_IDX")] public long member_idx { get; set; }
    [JsonAttrib(Name = "PASS_ID")] public int pass_id { get; set; }
    [JsonAttrib(Name = "PASS_LEVEL")] public int pass_level { get; set; }
    [JsonAttrib(Name = "IS_REWARDED_FREE")] public bool is_rewarded_free { get; set; }
    [JsonAttrib(Name = "IS_REWARDED_PAID")] public bool is_rewarded_paid { get; set; }
}

/// <summary>A step of a step pass that was bought.</summary>
public sealed class StepSeasonPassPurchase
{
    [JsonAttrib(Name = "MEMBER_IDX")] public long member_idx { get; set; }
    [JsonAttrib(Name = "PASS_GROUPID")] public int pass_groupuid { get; set; }
}

/// <summary>Experience of one step pass.</summary>
public sealed class StepSeasonPassStatus
{
    [JsonAttrib(Name = "MEMBER_IDX")] public long member_idx { get; set; }
    [JsonAttrib(Name = "PASS_UID")] public int pass_id { get; set; }

    /// <summary>Counted from the beginning of the first step.</summary>
    [JsonAttrib(Name = "PASS_EXP")] public long pass_exp { get; set; }
}

/// <summary>The rewards that were taken in one step: a bit for each level.</summary>
public sealed class StepSeasonPassRewardStatus
{
    [JsonAttrib(Name = "MEMBER_IDX")] public long member_idx { get; set; }
    [JsonAttrib(Name = "PASS_ID")] public int pass_id { get; set; }
    [JsonAttrib(Name = "STEP_ID")] public int step_id { get; set; }
    [JsonAttrib(Name = "FREE_STATUS")] public long free_rwd_status { get; set; }
    [JsonAttrib(Name = "PAID_STATUS")] public long paid_rwd_status { get; set; }
}

/// <summary>All of the player's progress in one step pass.</summary>
public sealed class StepSeasaonDec
{
    [JsonAttrib(Name = "PASS_STATUS")] public StepSeasonPassStatus? pass_status { get; set; }
    [JsonAttrib(Name = "PASS_REWAD_LIST")] public List<StepSeasonPassRewardStatus> reward_status { get; set; } = [];
}
