namespace Rules.Matches.Knockout;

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
