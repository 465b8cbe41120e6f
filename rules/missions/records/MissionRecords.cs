namespace Rules.Missions.Records;

/// <summary>An achievement that the server follows.</summary>
public sealed class AchievementStatus
{
    [JsonAttrib] public int AchievementID { get; set; }
    [JsonAttrib] public bool isRewarded { get; set; }
}

/// <summary>A mission that can be done again and again.</summary>
public sealed class RepeatAchievementStatus
{
    [JsonAttrib] public int AchievementID { get; set; }

    /// <summary>The count so far.</summary>
    [JsonAttrib] public int StatusValue { get; set; }
}

/// <summary>How far the ten missions of the day are.</summary>
public sealed class DailyMissionStatus
{
    readonly int[] values = new int[10];

    [JsonAttrib] public int MissionValue1 { get => values[0]; set => values[0] = value; }
    [JsonAttrib] public int MissionValue2 { get => values[1]; set => values[1] = value; }
    [JsonAttrib] public int MissionValue3 { get => values[2]; set => values[2] = value; }
    [JsonAttrib] public int MissionValue4 { get => values[3]; set => values[3] = value; }
    [JsonAttrib] public int MissionValue5 { get => values[4]; set => values[4] = value; }
    [JsonAttrib] public int MissionValue6 { get => values[5]; set => values[5] = value; }
    [JsonAttrib] public int MissionValue7 { get => values[6]; set => values[6] = value; }
    [JsonAttrib] public int MissionValue8 { get => values[7]; set => values[7] = value; }
    [JsonAttrib] public int MissionValue9 { get => values[8]; set => values[8] = value; }
    [JsonAttrib] public int MissionValue10 { get => values[9]; set => values[9] = value; }

    /// <summary>By the place of the mission in its day, from 1; other places hold nothing.</summary>
    public int GetMissionValue(int missionIdx) => missionIdx >= 1 && missionIdx <= values.Length ? values[missionIdx - 1] : 0;

    public void SetMissionValue(int missionIdx, int value) => values[missionIdx - 1] = value;
}

/// <summary>When a player was led by a guide.</summary>
public sealed class PublicTargetGuideProcessData
{
    [JsonAttrib] public int guideprocsee_id { get; set; }
    [JsonAttrib] public DateTime submit_datetime { get; set; }
}

/// <summary>A target that the server set for the player.</summary>
public sealed class PublicTargetInfo
{
    /// <summary>1 for players who come back.</summary>
    [JsonAttrib] public int target_type { get; set; }
    [JsonAttrib] public int target_id { get; set; }

    /// <summary>The popup was shown.</summary>
    [JsonAttrib] public bool show_reward_popup { get; set; }
    [JsonAttrib] public DateTime expired_datetime { get; set; }

    /// <summary>The target counts from then on.</summary>
    [JsonAttrib] public DateTime submit_datetime { get; set; }
}

/// <summary>How the player stands with a mission of a target. The dates are those of all its missions.</summary>
public sealed class PublicTargetMissionData
{
    [JsonAttrib] public int mission_id { get; set; }
    [JsonAttrib] public int value { get; set; }

    /// <summary>Its group is open.</summary>
    [JsonAttrib] public bool open { get; set; }

    /// <summary>The player has the pass.</summary>
    [JsonAttrib] public bool purchased { get; set; }

    // Its reward, and that of the pass, were taken.
    [JsonAttrib] public bool benefit { get; set; }
    [JsonAttrib] public bool addbenefit { get; set; }

    /// <summary>Until then something counts.</summary>
    [JsonAttrib] public DateTime missionAchieve_expired_datetime { get; set; }

    /// <summary>Until then rewards can be taken.</summary>
    [JsonAttrib] public DateTime missionOperate_expired_datetime { get; set; }
    [JsonAttrib] public DateTime submit_datetime { get; set; }
}

/// <summary>How many days the player came.</summary>
public sealed class AttendInfo
{
    /// <summary>The plan of rewards.</summary>
    [JsonAttrib] public int id { get; set; }
    [JsonAttrib] public int continuous_day { get; set; }
    [JsonAttrib] public int cumulative_day { get; set; }
    [JsonAttrib] public DateTime update_date { get; set; }
}

/// <summary>Whether the player took the reward of an entry in the event guide.</summary>
public sealed class TractionDataInfo
{
    [JsonAttrib] public long member_idx { get; set; }

    /// <summary>The entry's key.</summary>
    [JsonAttrib] public int type { get; set; }
    [JsonAttrib] public bool reward { get; set; }
    [JsonAttrib] public DateTime submitdate { get; set; }
}

/// <summary>An opponent of the story whom the player has beaten.</summary>
public sealed class ArcadeClearProgress
{
    [JsonAttrib] public short NpcID { get; set; }

    /// <summary>1 once his extra task was done too.</summary>
    [JsonAttrib(Name = "ClearEntertainer")] public short clear_entertainer { get; set; }
    [JsonAttrib(Name = "MissionClearLevel")] public byte mission_clear_level { get; set; }

    public bool isMissionDone => clear_entertainer > 0;
}

/// <summary>The farthest opponent of the story whom a friend has beaten.</summary>
public sealed class FriendClearProgress
{
    [JsonAttrib] public long friend_member_idx { get; set; }
    [JsonAttrib] public short NpcID { get; set; }
}
