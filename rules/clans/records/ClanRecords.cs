namespace Rules.Clans.Records;

/// <summary>What founding a clan cost, and what is left.</summary>
public sealed class ClanCreateResult
{
    [JsonAttrib] public long ClanIdx { get; set; }
    [JsonAttrib] public int ConsumeGold { get; set; }
    [JsonAttrib] public long ResultGold { get; set; }
    [JsonAttrib] public int ConsumeCash { get; set; }
    [JsonAttrib] public long ResultCash { get; set; }
}

/// <summary>The picture of a season.</summary>
public sealed class ClanBannerInfo
{
    [JsonAttrib] public int SeasonCycle { get; set; }
    [JsonAttrib] public string BannerImg { get; set; } = "";
}

/// <summary>Something that a clan has unlocked for its members.</summary>
public sealed class ClanOption
{
    [JsonAttrib(Name = "OPTION_ID")] public int option_id { get; set; }
    public DateTime submitDateTime { get; set; }
}

/// <summary>A message that waits for the devices of a clan.</summary>
public sealed class ClanPushQueue
{
    [JsonAttrib] public long clan_idx { get; set; }
    [JsonAttrib] public int type { get; set; }
}

/// <summary>What changes in a clan from day to day.</summary>
public sealed class ClanRefreshInfo
{
    [JsonAttrib(Name = "Matching_State")] public MatchingState MatchingState { get; set; }
    [JsonAttrib(Name = "War_Idx")] public long WarIdx { get; set; }
    [JsonAttrib] public byte Mode { get; set; }
    [JsonAttrib(Name = "Clan_Idx")] public long ClanIdx { get; set; }
    [JsonAttrib(Name = "Clan_Level")] public short ClanLevel { get; set; }
    [JsonAttrib(Name = "Clan_Exp")] public int ClanExp { get; set; }
    [JsonAttrib(Name = "Attend_Member_Count")] public short AttendMemberCount { get; set; }
    [JsonAttrib(Name = "Clan_Skill_List")] public List<ClanSkillItem> ClanSkillList { get; set; } = [];
    [JsonAttrib(Name = "Regist_Date")] public DateTime RegistDate { get; set; }
}
