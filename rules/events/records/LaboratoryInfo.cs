namespace Rules.Events.Records;

/// <summary>A season of the battle laboratory: of tag matches, or of an event mode.</summary>
public sealed class LaboratoryInfo
{
    [JsonAttrib(Name = "SeasonID")] public int season_id { get; set; }
    [JsonAttrib(Name = "Season_Title")] public string season_title { get; set; } = "";

    /// <summary>"Character_TagMatch2", "Character_TagMatch3" or "EventMode".</summary>
    [JsonAttrib(Name = "ModeType")] public string mode_type { get; set; } = "";
    [JsonAttrib(Name = "ModeID")] public int mode_id { get; set; }
    [JsonAttrib(Name = "StartTime")] public DateTime start_time { get; set; }
    [JsonAttrib(Name = "EndTime")] public DateTime end_time { get; set; }
    [JsonAttrib] public DateTime rank_time { get; set; }
    [JsonAttrib] public DateTime reward_time { get; set; }

    // Buffs of the player's side and of the others.
    [JsonAttrib(Name = "PC_Buff")] public List<int> pc_buff_list { get; set; } = [];
    [JsonAttrib(Name = "PC_Buff_Desc")] public string pc_buff_desc { get; set; } = "";
    [JsonAttrib(Name = "NPC_Buff")] public List<int> npc_buff_list { get; set; } = [];
    [JsonAttrib(Name = "NPC_Buff_Desc")] public string npc_buff_desc { get; set; } = "";
    [JsonAttrib(Name = "UnlockID")] public int unlock_id { get; set; }
    [JsonAttrib(Name = "Ranking")] public bool ranking { get; set; }
    [JsonAttrib(Name = "PlayRewardCount")] public int play_reward_count { get; set; }
    [JsonAttrib] public string image_url { get; set; } = "";
    [JsonAttrib] public string UnlockStringID { get; set; } = "";
}
