namespace Rules.Leagues.Records;

public enum eKnockOutSeasonType
{
    Bonus = 1, Challenge,
}

/// <summary>What a knockout challenge tests. The names are keys of the request that chooses one.</summary>
public enum eKnockOutSeasonSubType
{
    Character = 1, Gear, Skill, Mode, DmgDown, Unrecoverable, Update,
}

/// <summary>A challenge or bonus of the knockout season.</summary>
public sealed class KnockOutSeasonData
{
    [JsonAttrib(Name = "WEEK")] public int Week { get; set; }
    [JsonAttrib(Name = "TYPE")] public eKnockOutSeasonType Type { get; set; }
    [JsonAttrib(Name = "ORDER")] public int Order { get; set; }
    [JsonAttrib(Name = "SUB_TYPE")] public eKnockOutSeasonSubType SubType { get; set; }

    /// <summary>Boxers, gear or skills, by the kind of test; the percentage for less damage.</summary>
    [JsonAttrib(Name = "ID")] public List<int> IdList { get; set; } = [];
    [JsonAttrib(Name = "VALUE")] public int Value { get; set; }
    [JsonAttrib(Name = "IMAGE")] public string Image { get; set; } = "";
    [JsonAttrib(Name = "NAME")] public string Name { get; set; } = "";
    [JsonAttrib(Name = "DESC")] public string Desc { get; set; } = "";
    [JsonAttrib(Name = "SUBDESC")] public string SubDesc { get; set; } = "";
}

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
